namespace Scenic;

/// <summary>A headset with its two hand controllers. Read once a frame, on the main thread.</summary>
public interface IHeadset
{
    /// <summary>The runtime that drives it: "Oculus", "OpenVR" or "WindowsMR".</summary>
    string Runtime { get; }

    /// <summary>What the runtime calls the device.</summary>
    string Model { get; }

    /// <summary>The user wears it.</summary>
    bool IsWorn { get; }

    /// <summary>Input is meant for this program, not for the system's own menu.</summary>
    bool HasFocus { get; }

    Pose Head { get; }

    HandState Hand(HandSide side);

    /// <summary>Vibrates a controller; frequency and amplitude run from 0 to 1. A new vibration replaces the last one.</summary>
    void Vibrate(HandSide side, float frequency, float amplitude, float seconds);
}
