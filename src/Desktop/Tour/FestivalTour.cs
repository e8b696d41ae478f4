/*
 * Measures frames at each festival and again a week later in the same scene, so that the two lines
 * can be compared. Go finds the next day of each festival and travels there, WalkAbout runs the
 * rounds and sums them up, and WalkRound presses the keys and collects the cost of each frame. A
 * round in which the player hardly moves is reported as a miss, since its numbers would not be
 * those of a walk.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Core;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Desktop;

/// <summary>Walks about at every festival, and in the same place a week later; tells what the frames cost.</summary>
static class FestivalTour
{
    /// <summary>The clock strikes six during the rounds that are counted.</summary>
    const float Hour = 17.86f;
    const int FramesOneWay = 60;

    public static void Go(FrameMeter meter)
    {
        foreach (var festival in meter.Host.Assets.Load<HappnHandle>("Festivals")!.Happns)
        {
            int day = (int)TimeManager.get.Time.Value;
            // Searches from today on, and ends only if the festival does come round.
            while (!festival.HappensOn(day, festival.scene))
                day++;
            meter.Travel(festival.scene, day, Hour);
            Console.WriteLine($"{festival.Name, -22} {WalkAbout(meter)}");
            meter.Travel(festival.scene, day + TimeManager.get.DaysPerWeek, Hour);
            Console.WriteLine($"{"  a week later", -22} {WalkAbout(meter)}");
        }
    }

    static string WalkAbout(FrameMeter meter)
    {
        // The first round finds every hint and face once.
        WalkRound(meter);
        // Four rounds of 240 frames make 960, sorted by time; index 960 * 99 / 100 is 950, which
        // leaves nine slower ones.
        FrameCost[] frames = [.. Enumerable.Range(0, 4).SelectMany(_ => WalkRound(meter)).OrderBy(frame => frame.Milliseconds)];
        int people = meter.Host.Scenes.FindAll<Skeleton>().Count;
        return $"{people} people; {frames.Average(frame => frame.Milliseconds):0.0} ms a frame, 99 in 100 within {frames[frames.Length * 99 / 100].Milliseconds:0.0}, "
            + $"the worst {frames[^1].Milliseconds:0.0}; {frames.Count(frame => frame.Garbage > 0)} of {frames.Length} make garbage, "
            + $"{frames.Average(frame => frame.Garbage):0} bytes a frame";
    }

    static List<FrameCost> WalkRound(FrameMeter meter)
    {
        var frames = new List<FrameCost>();
        var player = PlayerManager.get.Player!;
        var (start, hasWalked) = (player.Position, false);
        foreach (var way in (Key[])[Key.W, Key.A, Key.S, Key.D])
        {
            meter.Host.Input.KeyDown(way);
            for (int i = 0; i < FramesOneWay; i++)
                frames.Add(meter.Frame());
            meter.Host.Input.KeyUp(way);
            // Looked at after each way, because the four cancel out and can end where they began.
            hasWalked |= Vector3.Distance(player.Position, start) > 0.5f;
        }
        if (!hasWalked)
            meter.Miss("the player stood still.");
        return frames;
    }
}
