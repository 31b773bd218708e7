namespace Scenic;

/// <summary>What a hand controller has to press and to touch. One and Two lie under the right thumb, Three and Four under the left.</summary>
[Flags]
public enum HandButtons
{
    None = 0,
    One = 1, Two = 2, Three = 4, Four = 8,
    Start = 16,
    Trigger = 32,
    Grip = 64,
    Stick = 128,
    ThumbRest = 256,
}
