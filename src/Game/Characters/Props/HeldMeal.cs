using System.Numerics;

namespace Clipcaster.Game.Characters;

/// <summary>What somebody eats or drinks, in their hand. Nothing is spilt, however the hand turns: a cup tips only with the head.</summary>
public sealed class HeldMeal(SceneObject mouth, Vector3 grip) : Component
{
    /// <summary>Only now the body has this frame's pose. With that of the last one, a plate would tip over while the hand rises.</summary>
    protected override void EachFrameLate()
    {
        Object.Rotation = mouth.Rotation;
        Object.Position = Object.Parent!.Position - Vector3.Transform(grip, mouth.Rotation);
    }
}
