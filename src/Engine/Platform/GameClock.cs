namespace Clipcaster.Engine.Platform;

/// <summary>Time as the game sees it. Only the host advances it, so a test decides how fast time goes.</summary>
public sealed class GameClock
{
    /// <summary>Length of a fixed step in game seconds.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>A longer frame counts as this long, so a pause of the machine is no leap in the game.</summary>
    public const float LongestFrame = 0.25f;

    DateTime start = DateTime.UtcNow;
    double frameBegan;

    /// <summary>Game seconds since the start; stands still while <see cref="Scale"/> is 0.</summary>
    public double Time { get; private set; }

    /// <summary>Game seconds of this frame.</summary>
    public float Delta { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public double RealTime { get; private set; }

    /// <summary>Real seconds of this frame.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Game seconds per real second.</summary>
    public float Scale { get; set; } = 1;

    public long Frame { get; private set; }

    /// <summary>The wall clock: starts at the machine's time or at the one a test sets, then runs with the frames.</summary>
    public DateTime UtcNow => start.AddSeconds(RealTime);

    /// <summary>
    /// Seconds that also pass within a frame, by which long work tells that it is time to hand the frame back. Only a
    /// window has such a watch; elsewhere work takes no time, unless a test says so.
    /// </summary>
    public Func<double> Stopwatch { get; set; } = () => 0;

    /// <summary>Seconds of real time since this frame began, by <see cref="Stopwatch"/>.</summary>
    public double WorkedInFrame => Stopwatch() - frameBegan;

    public void SetUtcNow(DateTime now) => start = now.AddSeconds(-RealTime);

    internal void Advance(float seconds)
    {
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        RealTime += RealDelta;
        Delta = RealDelta * Scale;
        Time += Delta;
        Frame++;
        frameBegan = Stopwatch();
    }
}
