namespace Scenic;

/// <summary>Where a ray met a collider. The normal points against the ray; texture coordinate and triangle are known on mesh colliders.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance, Vector2 TextureCoordinate = default, int Triangle = -1);
