/*
 * Hands out one loading screen per game host, created on first access in the persistent scene, and
 * runs completion callbacks at once without waiting for anything.
 */
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Core;

/// <summary>The screen that covers the game while managers and scenes come up.</summary>
public sealed class UILoading : Component
{
    sealed class Slot
    {
        public UILoading? Instance;
    }

    public static UILoading Get
    {
        get
        {
            var slot = GameHost.Current.Get<Slot>();
            // True for an empty slot and for a component that is gone; both get a replacement.
            if (!slot.Instance.Exists())
            {
                var made = new SceneObject("UILoading");
                made.MoveTo(GameHost.Current.Scenes.Persistent);
                slot.Instance = made.Add<UILoading>();
            }
            return slot.Instance;
        }
    }

    /// <summary>
    /// The callback has run before this returns, whatever autoStart says.
    /// </summary>
    public void Show(bool autoStart = true, Action? onComplete = null) => onComplete?.Invoke();

    public void SetMaxProgress(float progressValue) { }

    public void FinishAndHideLoading(Action? onComplete = null) => onComplete?.Invoke();
}
