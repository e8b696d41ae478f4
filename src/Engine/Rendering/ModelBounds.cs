using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Rendering;

public static class ModelBounds
{
    /// <summary>The upright box around everything visible on an object and below it, hidden objects included; empty without anything.</summary>
    public static Bounds MeasureModels(this SceneObject item)
    {
        var all = Bounds.Empty;
        foreach (var model in item.GetAllInChildren<ModelRenderer>(includeInactive: true))
            all = all.Including(model.Bounds);
        foreach (var body in item.GetAllInChildren<Skeleton>(includeInactive: true))
            all = all.Including(body.Bounds);
        return all;
    }
}
