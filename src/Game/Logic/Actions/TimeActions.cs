using Clipcaster.Engine.Graphs;

namespace Clipcaster.Game.Logic;

public sealed class SetTimeScale : ActionNode
{
    [Authored]
    ETimeScale timeScale;

    public override void ExecuteAction() => TimeManager.get.TimeScale = timeScale;
}

/// <summary>Moves the clock on to a later time of the same day. Does nothing if that time has passed.</summary>
public sealed class TimeLeapAction : ActionNode
{
    [Authored]
    int hour,
        minutes;

    public override void ExecuteAction()
    {
        var clock = TimeManager.get;
        double target = Today + ((double)minutes / clock.MinPerHour + hour - TimeManager.UIHourOffset) / clock.HoursPerDay;
        if (target > Now.realTimeValue)
            clock.TimeLeap((float)(target - Now.realTimeValue));
    }
}

/// <summary>Sets the weather. The sky follows when the place next updates its light.</summary>
public sealed class SetWeatherNode : ActionNode
{
    readonly InPort<Weather> weather = new();

    public override void ExecuteAction() => Data.saveGame.weather = weather.Value;
}
