/*
 * Plays the game in a host window and prints what its parts cost, with a FrameMeter that plays the
 * frames and adds up their time. Go first gets into a game, either through Continue with copied
 * saves or straight into the home. It then runs the wanted stages in table order on that same
 * running game, so each begins where the one before left off. Continue and Sleep measure their
 * steps through Time. Travel puts a game that is already running at a set place and hour.
 */
using System.Diagnostics;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Platform;
using Clipcaster.Game;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Desktop;

/// <summary>
/// Measures the whole game in its window: how long Continue and a night take, the first opening of the screens, the frames of the festivals,
/// the doors and the memory. Each figure stands beside a baseline of the same run.
/// </summary>
static class Tour
{
    /// <param name="options">
    /// <c>saves=folder</c> goes on with a copy of the last game there, instead of a new one. <c>only=screens,night</c> leaves the rest out.
    /// </param>
    public static int Go(WindowHost host, ViewerOptions options)
    {
        var meter = new FrameMeter(host);
        host.Get<AudioMixer>().OpenWithoutDevice();
        Console.WriteLine($"Drawn by {host.Device.Graphics}. Times are processor time of the game's thread, unless they say otherwise.");
        if (options.Text("saves") is { } saves)
            Continue(meter, saves);
        else
        {
            ClipcasterGame.StartTool(host, new Visit(SceneType.Home_Basic));
            meter.PlayUntilLoaded();
        }
        (string Name, Action<FrameMeter> Go)[] stages =
        [
            ("screens", ScreenTour.Go),
            ("night", Sleep),
            ("festivals", FestivalTour.Go),
            ("places", _ => TownTour.Go(host)),
        ];
        string? wanted = options.Text("only");
        // Only an absent choice is replaced here; a written "only" stands even at quality 0.
        if (wanted == null && host.Device.UsualQuality == 0)
        {
            Console.WriteLine("The processor draws here, so only memory and doors are measured. Add \"undrawn\" to measure the rest.");
            wanted = "screens,places";
        }
        // Without a choice the test reads null != false, so each stage runs. Otherwise the stage's
        // name must occur in the text: "night,screens" runs both, but still screens first.
        foreach (var stage in stages.Where(stage => wanted?.Contains(stage.Name) != false))
        {
            Console.WriteLine($"\nNow the {stage.Name} ...");
            stage.Go(meter);
            // The driver that draws nothing never frees a texture.
            if (host.Device.Graphics != "NOOP")
                Console.WriteLine($"The game holds {Environment.WorkingSet >> 20} MB, and held {Process.GetCurrentProcess().PeakWorkingSet64 >> 20} at most.");
        }
        return meter.HasMissed ? 1 : 0;
    }

    /// <summary>Takes the player to a place at an hour of a fine day.</summary>
    public static void Travel(this FrameMeter meter, SceneType place, int day, float hour)
    {
        // The clock stands still while the place loads, so that loading does not eat into the hour
        // asked for.
        TimeManager.get.TimeScale = ETimeScale.X0;
        // Time counts in days, so the hour becomes a fraction of one, counted from UIHourOffset.
        // An hour equal to the offset gives exactly the day's whole number.
        TimeManager.get.CheatForceSetTime(day + (hour - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay);
        DataManager.get.saveGame.weather = Weather.SunnyInPhiladelphia;
        SceneManager.get.LoadScene(place);
        meter.PlayUntilLoaded();
        TimeManager.get.TimeScale = ETimeScale.X1;
    }

    static void Continue(FrameMeter meter, string saves)
    {
        var host = meter.Host;
        foreach (string file in Directory.GetFiles(saves, "*", SearchOption.AllDirectories))
        {
            // The relative path keeps subfolders as they were, and working on copies leaves the
            // given folder untouched.
            string copy = Path.Combine(host.Folders.Saves, Path.GetRelativePath(saves, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // Without an overwrite flag this throws when the file is already there, so an existing
            // save is not replaced.
            File.Copy(file, copy);
        }
        meter.KeepsPace = true;
        ClipcasterGame.Start(host);
        meter.PlayUntil(() => host.Scenes.Find<Splashscreen>() != null);
        meter.Play(1);
        meter.Press(Key.Enter);
        meter.PlayUntilLoaded();
        host.Scenes.Find<UIMainMenuVersionUpdatePanel>()?.ClosePanel();
        meter.Play(1);
        // Shifting by 20 divides bytes by 1,048,576 and drops the rest: 300,000,000 prints as 286.
        Console.WriteLine($"The menu holds {Environment.WorkingSet >> 20} MB.");
        GameManager.SetGameId(SaveGamedataManager.get.GetMostRecentMeta()?.GameId ?? throw new FileNotFoundException($"No game is saved in {saves}."));
        string loading = Time(meter, host.Scenes.Find<UIMainMenu>()!.OnClickLoadGame, () => !FrameMeter.IsLoading);
        // The baseline for Continue: the same home loaded again, with the game already in memory.
        string door = Time(meter, () => SceneManager.get.LoadScene(SceneType.Home_Basic), () => !FrameMeter.IsLoading);
        // The whole part of the time is the day counted from 0, so 3.4 prints as day 4.
        Console.WriteLine($"Continue on day {(int)TimeManager.get.Time.Value + 1}: {loading}\n  a door into the same home: {door}");
        meter.KeepsPace = false;
    }

    /// <summary>The night's work is what happens between falling asleep and the summary, and the save behind it.</summary>
    static void Sleep(FrameMeter meter)
    {
        meter.KeepsPace = true;
        foreach (string night in (string[])["The first night", "  the second"])
        {
            // The pattern also asks that the summary is not destroyed, so one left over from an
            // earlier night cannot end the wait.
            string work = Time(
                meter,
                () => GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds),
                () => UIManager.get.currentScreen is UIDailySummary { IsDestroyed: false }
            );
            // The save reports its end through the callback, so frames are played until the flag
            // turns.
            bool isSaved = false;
            string save = Time(meter, () => DataManager.get.DoAutoSaveGame(_ => isSaved = true), () => isSaved);
            double worst = 0;
            void Note(FrameCost frame) => worst = Math.Max(worst, frame.Milliseconds);
            // Note listens only while Enter is pressed through the summary, which keeps the frames
            // of the save and of the loading out of the worst figure.
            meter.Played += Note;
            meter.PlayUntil(() => FrameMeter.IsLoading, pressing: Key.Enter);
            meter.Played -= Note;
            Console.WriteLine($"{night}: {work}; its save {save}; the summary's worst frame {worst:0} ms");
            meter.PlayUntilLoaded();
        }
        meter.KeepsPace = false;
    }

    /// <summary>
    /// Takes the meter's running totals before and after, and prints the differences. The beginning
    /// runs inside a measured frame, so its own cost counts too. Wall time comes in milliseconds:
    /// 2500 prints as 2.50.
    /// </summary>
    static string Time(FrameMeter meter, Action begin, Func<bool> isDone)
    {
        var (seconds, worked, wall) = (meter.Seconds, meter.Worked, Environment.TickCount64);
        meter.Frame(begin);
        meter.PlayUntil(isDone);
        return $"{meter.Seconds - seconds:0.00} s ({meter.Worked - worked:0.00} of work; {(Environment.TickCount64 - wall) / 1000.0:0.00} on the wall)";
    }
}
