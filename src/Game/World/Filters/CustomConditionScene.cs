/*
 * Compares its scene with the context's; the nullable type makes a missing one null, so the
 * current scene steps in.
 */
namespace Clipcaster.Game.World;

public sealed class CustomConditionScene : CustomCondition
{
    [Authored]
    public SceneType Scene;

    public override bool IsValid(object[] context) => Scene == (context.OfType<SceneType?>().FirstOrDefault() ?? SceneManager.get.currentScene);
}
