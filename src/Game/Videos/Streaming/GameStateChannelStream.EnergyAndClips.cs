using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// What a stream takes and gives as it goes on: energy each second, a clip now and then, and other streamers who come and go.
/// The figures are in "Videos/StreamPayAndViewers.xml"; a stream's own energyCost is in "Screenplays/Streams.xml".
/// </summary>
public sealed partial class GameStateChannelStream
{
    const float LongestViewerRefresh = 2;
    const int MostClips = 6;
    const float MinutesOfRivals = 30;
    const int LastHalfHour = 30;

    float timeToUpdateViewers;
    float unpaidSeconds;
    bool isWarned;

    /// <summary>When the next clip and the next change among the rivals are due, by the game's clock.</summary>
    float nextClip,
        nextRivals;

    static float Now => TimeManager.get.Time.Value;

    static float InMinutes(float minutes) => Now + minutes / TimeManager.get.MinPerHour / TimeManager.get.HoursPerDay;

    void ResetEnergyAndClips()
    {
        (timeToUpdateViewers, unpaidSeconds, isWarned) = (0, 0, false);
        (nextClip, nextRivals) = (InMinutes(Streams.timeBetweenClipsInMinutes), InMinutes(MinutesOfRivals));
    }

    /// <summary>Only answers change the viewers; the counter follows at odd moments, as a real one does.</summary>
    void UpdateViewers(float seconds)
    {
        if (Now >= nextRivals)
        {
            nextRivals = InMinutes(MinutesOfRivals);
            Streams.UpdateStreamersWhileStreaming();
        }
        timeToUpdateViewers -= seconds;
        if (timeToUpdateViewers > 0)
            return;
        timeToUpdateViewers = GameHost.Current.Random.Range(0, LongestViewerRefresh);
        Streams.OnUpdateViewersEvent.Broadcast();
    }

    void UpdateClips()
    {
        int capturedClips = videoData.clips.Count;
        if (Now < nextClip || capturedClips >= MostClips)
            return;
        nextClip = InMinutes(Streams.timeBetweenClipsInMinutes);
        Streams.videoCreator.CaptureClip(Audience.GetClipScore(), isEnter: capturedClips == 0, isExit: false);
    }

    /// <summary>Whoever falls asleep on air isn't paid for the goals they have filled.</summary>
    void WarnBeforeNight()
    {
        var clock = TimeManager.get;
        if (isWarned || clock.Time.Hour < clock.HourDayEnds - 1 || clock.Time.Minute < LastHalfHour || uiStreaming.CompletedGoals == 0)
            return;
        isWarned = true;
        UIManager.get.popups.Confirm("_ui_streaming_nodding_off", () => EndStreaming(allcomplete: false));
    }

    /// <summary>Taken once a second, since every change of energy is announced.</summary>
    void UpdateEnergy(float seconds)
    {
        var energy = DataManager.get.energy;
        float perSecond = videoData.screenplaySelectedLevel!.GetEnergyCost() / 100f * Streams.EnergyConsumedPerSecond;
        for (unpaidSeconds += seconds; unpaidSeconds >= 1; unpaidSeconds--)
            energy.ModifyEnergy(-perSecond, forceExpense: true);
        FlagIfExhausted();
        if (energy.CurrentEnergy < perSecond)
            EndStreaming(allcomplete: false);
    }
}
