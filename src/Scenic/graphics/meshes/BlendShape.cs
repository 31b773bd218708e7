namespace Scenic;

/// <summary>How far each vertex of a mesh moves, and how its normal changes, when the shape has its full weight of 100.</summary>
public sealed record BlendShape(string Name, Vector3[] Positions, Vector3[] Normals);
