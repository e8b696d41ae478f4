using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Dialogues;

/// <summary>Replaces a thing of the place during a scene: the original is hidden until the scene ends.</summary>
public sealed class StandIn : Component
{
    /// <summary>The name of its object.</summary>
    [Authored]
    ObjectName original;

    ModelRenderer? hidden;

    protected override void WhenEnabled()
    {
        hidden = Host.Scenes.FindObject(original)!.Get<ModelRenderer>()!;
        hidden.Enabled = false;
    }

    protected override void WhenDisabled() => hidden.OrNull()?.Enabled = true;
}
