using System.Numerics;

namespace Clipcaster.Game.Characters;

/// <summary>What somebody eats or drinks, in their hand. Nothing is spilt, however the hand turns: a cup tips only with the head.</summary>
public sealed class HeldMeal(SceneObject mouth, Vector3 grip) : Component
{
    /// <summary>The body has its pose by then. A frame earlier, a plate would lie as the hand turns when it rises.</summary>
    protected override void EachFrameLate()
    {
        Object.Rotation = mouth.Rotation;
        Object.Position = Object.Parent!.Position - Vector3.Transform(grip, mouth.Rotation);
    }
}
