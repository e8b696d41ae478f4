using System.Runtime.InteropServices;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Core;

namespace Clipcaster.Desktop;

/// <summary>What one frame cost the game's thread.</summary>
readonly record struct FrameCost(double Milliseconds, long Garbage);

/// <summary>
/// Plays frames and tells what each cost. It counts the processor time of the game's own thread, which other programs
/// on the machine hardly change, and the game's clock goes by that time too.
/// </summary>
sealed class FrameMeter
{
    const double ShortestFrame = 1.0 / 60;
    const int ThreadClock = 3;

    double lastFrame = ShortestFrame;

    public FrameMeter(WindowHost host)
    {
        Host = host;
        host.Clock.Stopwatch = ThreadSeconds;
        host.Log.Written += line => HasMissed |= line.Level >= LogLevel.Error;
    }

    public event Action<FrameCost>? Played;

    public WindowHost Host { get; }

    /// <summary>How long the frames so far would have lasted at 60 a second, with the machine to themselves.</summary>
    public double Seconds { get; private set; }

    /// <summary>Processor seconds of the frames so far.</summary>
    public double Worked { get; private set; }

    /// <summary>Frames last their time, so that other threads get as far as they would in play. Otherwise they follow each other at once.</summary>
    public bool KeepsPace { get; set; }

    /// <summary>Something that the tour wanted to measure did not happen, or went wrong.</summary>
    public bool HasMissed { get; private set; }

    public static bool IsLoading => QuorelController.IsLoading || UILoading.IsActive;

    /// <param name="act">Counts as part of the frame, as a press of the player's would.</param>
    public FrameCost Frame(Action? act = null)
    {
        // The window's own way of waiting keeps the processor busy.
        Host.Device.TargetFrameRate = 0;
        var (began, allocated) = (ThreadSeconds(), GC.GetAllocatedBytesForCurrentThread());
        act?.Invoke();
        Host.PlayFrame((float)lastFrame);
        double worked = ThreadSeconds() - began;
        var cost = new FrameCost(worked * 1000, GC.GetAllocatedBytesForCurrentThread() - allocated);
        lastFrame = Math.Max(worked, ShortestFrame);
        Seconds += lastFrame;
        Worked += worked;
        Played?.Invoke(cost);
        if (KeepsPace)
            Thread.Sleep(TimeSpan.FromSeconds(lastFrame - worked));
        return cost;
    }

    public void Play(double seconds)
    {
        for (double end = Seconds + seconds; Seconds < end; )
            Frame();
    }

    /// <param name="pressing">Pressed twice a second meanwhile.</param>
    public void PlayUntil(Func<bool> isDone, Key? pressing = null)
    {
        double end = Seconds + 90;
        for (int frame = 1; !isDone(); frame++)
        {
            if (Seconds > end)
                throw new TimeoutException($"The tour is stuck in {GameStateManager.get?.currentState?.Name}.");
            if (pressing is { } key && frame % 30 == 0)
                Press(key);
            else
                Frame();
        }
    }

    public void PlayUntilLoaded() => PlayUntil(() => !IsLoading);

    public void Press(Key key)
    {
        Host.Input.KeyDown(key);
        Frame();
        Host.Input.KeyUp(key);
        Frame();
    }

    public void Miss(string why)
    {
        HasMissed = true;
        Console.WriteLine("Not measured: " + why);
    }

    static double ThreadSeconds()
    {
        _ = clock_gettime(ThreadClock, out var time);
        return time.Seconds + time.Nanoseconds / 1e9;
    }

    readonly record struct TimeSpec(long Seconds, long Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);
}
