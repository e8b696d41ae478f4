namespace Clipcaster.Game.World;

/// <summary>Scenery that comes and goes with any condition while one is there, such as washing that is taken in when it rains.</summary>
public sealed class TimeFrameEventListener : QuorelInitializer
{
    [Authored]
    CustomFilter filters = new();

    [Authored]
    AuthoredEvent onActivate = new(),
        onDeactivate = new();

    bool wasActive;

    bool IsActiveNow => filters.IsValid(SceneManager.get.currentScene, Object, TimeManager.get.Time);

    /// <summary>Looks again; an event calls it.</summary>
    public void EvaluateTime()
    {
        if (IsActiveNow != wasActive)
            Switch();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        onDeactivate.Invoke();
    }

    protected override void InitImpl()
    {
        wasActive = !IsActiveNow;
        Switch();
    }

    void Switch()
    {
        wasActive = !wasActive;
        (wasActive ? onActivate : onDeactivate).Invoke();
    }
}
