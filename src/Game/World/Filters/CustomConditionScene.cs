using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.World.Filters;

public sealed class CustomConditionScene : CustomCondition
{
    [Authored] public SceneType Scene;

    public override bool IsValid(object[] context) =>
        Scene == (context.OfType<SceneType?>().FirstOrDefault() ?? SceneManager.get.OrNull()?.currentScene);
}
