namespace Clipcaster.Game.Core;

/// <summary>Puts the object and all below it on its parent's layer.</summary>
public sealed class ApplyParentLayer : Component
{
    protected override void WhenStarted()
    {
        if (Object.Parent is { } parent && parent.Layer != Object.Layer)
            Object.SetLayerOfAll(parent.Layer);
    }
}
