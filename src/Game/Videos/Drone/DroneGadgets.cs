using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>What one sees of a drone's modules. They are made when worn, so that the picture of a skin shows none.</summary>
public sealed class DroneGadgets : Component
{
    [Authored]
    Dictionary<DroneFeature, Model> gadgets = [];

    public static DroneGadgets Of(Item skin) => skin.Object.GetInChildren<DroneGadgets>(includeInactive: true)!;

    public void Show(DroneFeature modules)
    {
        foreach (var gadget in Object.Children.ToList())
            gadget.DestroyNow();
        foreach (var (module, model) in gadgets)
            if (modules.HasFlag(module))
                new SceneObject(module.ToString(), Object) { Layer = Object.Layer }
                    .Add<ModelRenderer>()
                    .Model = model;
    }
}
