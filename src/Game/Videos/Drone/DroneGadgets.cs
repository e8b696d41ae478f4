using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>What one sees of a drone's modules.</summary>
public sealed class DroneGadgets : Component
{
    [Authored]
    Dictionary<DroneFeature, SceneObject> gadgets = [];

    public static DroneGadgets Of(Item skin) => skin.Object.GetInChildren<DroneGadgets>(includeInactive: true)!;

    public void Show(DroneFeature modules)
    {
        foreach (var (module, gadget) in gadgets)
            gadget.SetActive(modules.HasFlag(module));
    }
}
