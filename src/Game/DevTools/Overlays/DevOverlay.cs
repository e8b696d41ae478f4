using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.DevTools;

/// <summary>A text over everything else, which stays from place to place until a tester switches it off.</summary>
public abstract class DevOverlay : Component
{
    [Authored]
    protected Label text = null!;

    public static bool IsShown<T>()
        where T : DevOverlay => GameHost.Current.Scenes.Find<T>().Exists();

    /// <summary>The overlay's template has the name of its class.</summary>
    public static void Show<T>(bool shown)
        where T : DevOverlay
    {
        var host = GameHost.Current;
        if (!shown)
            host.Scenes.Find<T>()?.Object.DestroyNow();
        else if (!IsShown<T>())
            host.Assets.Load<Template>(typeof(T).Name)!.Instantiate().MoveTo(host.Scenes.Persistent);
    }
}
