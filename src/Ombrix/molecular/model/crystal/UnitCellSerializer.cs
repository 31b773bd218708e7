/*
 * Stores a unit cell as a run of floats and rebuilds it through the constructor, which computes
 * the matrices and bounds again. Writing and reading must keep the same order and take the same
 * count from CountOf.
 */
using Ombrix.Serialization.CrossSerializer;

namespace Ombrix.Molecular.Crystal;

/// <summary>The edges, the angles and the origin, which version 108 leaves out.</summary>
public sealed class UnitCellSerializer() : LegacyTypeSerializer<UnitCell>("UnitCell", 116)
{
    public override void Serialize(byte version, UnitCell value, IContextSerialization context)
    {
        ReadOnlySpan<float> numbers = [value.A, value.B, value.C, value.Alpha, value.Beta, value.Gamma, value.Origin.X, value.Origin.Y, value.Origin.Z];
        foreach (float number in numbers[..CountOf(version)]) context.WriteFloat(number);
    }

    public override UnitCell Deserialize(byte version, IContextDeserialization context)
    {
        Span<float> numbers = stackalloc float[9];
        for (int i = 0; i < CountOf(version); i++) numbers[i] = context.ReadFloat();
        // The constructor throws when a stored angle is 0.
        return new(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5], numbers[6], numbers[7], numbers[8]);
    }

    /// <summary>
    /// A wrong count would put whatever is read next out of step.
    /// </summary>
    static int CountOf(byte version) => version == 108 ? 6 : 9;
}
