namespace Clipcaster.Engine.Rendering;

/// <summary>The bone that carries a corner, and another one with its share from 0 to 1.</summary>
public readonly record struct BoneWeight(int Bone, int Other = 0, float Share = 0);
