namespace Scenic;

/// <summary>A part of a mesh, drawn once for each of some objects that lie next to each other in the plan's list.</summary>
internal struct DrawCall(DrawKind kind, int alikeBefore)
{
    public readonly DrawKind Kind = kind;

    /// <summary>The next earlier call for the same kind; -1 for none.</summary>
    public readonly int AlikeBefore = alikeBefore;

    public int FirstObject, ObjectCount;
}
