using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

/// <summary>Switches a part of the scene on while its conditions hold. Content says when to look again.</summary>
public sealed class TimeFrameEventListener : QuorelInitializer
{
    [Authored]
    CustomFilter filters = new();

    [Authored]
    AuthoredEvent onActivate = new();

    [Authored]
    AuthoredEvent onDeactivate = new();

    bool wasActive;

    /// <summary>Looks again and switches if the answer has changed.</summary>
    public void EvaluateTime()
    {
        bool isActive = IsActiveNow();
        if (isActive == wasActive)
            return;
        wasActive = isActive;
        (isActive ? onActivate : onDeactivate).Invoke();
    }

    protected override void WhenCreated() => onDeactivate.Invoke();

    protected override void InitImpl()
    {
        wasActive = IsActiveNow();
        (wasActive ? onActivate : onDeactivate).Invoke();
    }

    bool IsActiveNow() => filters.IsValid(SceneManager.get.currentScene, Object, TimeManager.get.Time);
}
