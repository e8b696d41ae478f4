using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>Lets garments that came with a skeleton of their own follow that of a character.</summary>
public sealed class Bones : Component
{
    [Authored]
    List<SkinnedRenderer> renderers = [];

    /// <summary>The body to follow.</summary>
    [Authored]
    SceneObject? originalBones;

    protected override void WhenStarted()
    {
        if (originalBones.OrNull()?.GetInParents<Skeleton>() is not { } body)
            return;
        foreach (var renderer in renderers)
        {
            var own = renderer.Body;
            renderer.Follow(body);
            if (own.Exists() && own != body)
                own.Destroy();
        }
    }
}
