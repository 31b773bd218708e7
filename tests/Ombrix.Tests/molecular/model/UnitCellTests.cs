/*
 * Checks how a crystal's unit cell turns fractions of its edges into positions and back, how its
 * box lies in the scene, and how it is stored in older versions. A cell is built from three edge
 * lengths, three angles in degrees and an optional origin.
 */
using Ombrix.Molecular.Crystal;
using Ombrix.Serialization.CrossSerializer;

namespace Ombrix.Tests;

public class UnitCellTests
{
    /// <summary>
    /// The tolerance is an absolute distance, so it suits the small coordinates used here.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual} instead of {expected}");

    // Cartesian positions as gemmi gives them.
    [Theory]
    [InlineData(10, 10, 10, 90, 90, 90, 10, 10, 10)]
    [InlineData(5.917, 11.503, 12.063, 90, 98.153, 90, 4.20626, 11.503, 11.9411)]
    [InlineData(7, 8, 9, 70, 80, 110, 5.82667, 11.3621, 7.98605)]
    public void Fractions_become_positions_and_back(float a, float b, float c, float alpha, float beta, float gamma, float x, float y, float z)
    {
        var cell = new UnitCell(a, b, c, alpha, beta, gamma);
        Near(new(x, y, z), cell.Orthogonalize(Vector3.One));
        Near(new(0.2f, -3, 0.7f), cell.Fractionalize(cell.Orthogonalize(new(0.2f, -3, 0.7f))));
        // An extent takes the edge lengths alone; the angles don't enter, unlike in Orthogonalize.
        Near(new(a, b, c), cell.OrthogonalizeExtent(Vector3.One));
    }

    [Fact]
    public void The_scene_shows_the_cell_mirrored_around_its_origin()
    {
        var cell = new UnitCell(10, 10, 10, 90, 90, 90, 1, 2, 3);
        Near(new(1, 2, 3), cell.Orthogonalize(Vector3.Zero));
        // The middle is (1+5, 2+5, 3+5) = (6, 7, 8), and the scene negates x. Orthogonalize above
        // doesn't mirror.
        Near(new(-6, 7, 8), cell.ScenicBounds.Center);
        Near(new(10), cell.ScenicBounds.Size);
    }

    [Fact]
    public void A_cell_without_an_angle_is_refused()
    {
        Assert.Equal("Impossible unit cell with zero angle", Assert.Throws<ArgumentException>(() => new UnitCell(1, 1, 1, 90, 0, 90)).Message);
    }

    [Theory]
    [InlineData(116, 36, 3)]
    [InlineData(108, 24, 0)]
    public void The_first_stored_cells_have_no_origin(byte version, int bytes, float z)
    {
        var serializer = TypeSerializerBase.Create<UnitCellSerializer>();
        using var written = new ContextSerialization(null);
        serializer.Serialize(version, new UnitCell(7, 8, 9, 70, 80, 110, 1, 2, 3), written);
        Assert.Equal(bytes, written.ToArray().Length);

        var cell = serializer.Deserialize(version, new ContextDeserialization(written.ToArray(), null));
        Assert.Equal((9, 110, z), (cell.C, cell.Gamma, cell.Origin.Z));
    }
}
