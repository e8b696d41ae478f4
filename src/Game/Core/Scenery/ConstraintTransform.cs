using System.Numerics;

namespace Clipcaster.Game.Core;

/// <summary>Keeps its object where another one is, turned and sized like it, without being its child.</summary>
public sealed class ConstraintTransform : Component
{
    public enum ScaleMode
    {
        LocalScale = 0,

        /// <summary>Also takes the scale of everything above the target.</summary>
        HierarchyScale = 1,
    }

    [Authored]
    SceneObject? m_target;

    [Authored]
    ScaleMode scaleMode;

    /// <summary>For a target that comes into being later, such as the person of a spawner.</summary>
    public void Follow(SceneObject target) => m_target = target;

    protected override void EachFrameLate()
    {
        if (!m_target.Exists())
            return;
        (Object.Position, Object.Rotation) = (m_target.Position, m_target.Rotation);
        Object.LocalScale =
            scaleMode == ScaleMode.HierarchyScale && Matrix4x4.Decompose(m_target.World, out var scale, out _, out _) ? scale : m_target.LocalScale;
    }
}
