using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Dialogues;

/// <summary>Part of a scene's set that plays a thing of the place, which is not seen meanwhile.</summary>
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
