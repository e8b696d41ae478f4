using Clipcaster.Game.Channels;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Data;

/// <summary>
/// Until the hackers' story is over, an attack may upset the player's channel for a day. How often they come, and what ends it, is in
/// "Managers/Data/Hackers.xml"; how long an attack lasts, in the table HackingEffectsGameBalance.
/// </summary>
public sealed class HackersLeagueEffectsManager : IGameEventListener
{
    /// <summary>The mission whose completion ends all attacks.</summary>
    [Authored]
    MissionLogic finalMission = null!;

    [Authored]
    TimeEvent hourEvent = null!;

    [Authored]
    GenericEvent hackingEndedEvent = null!;

    [Authored]
    List<ClipcasterLevelHackerProbability> hackerProbabilities = [];

    public HackerEffect currentHackerEffect { get; set; }

    public void Enable() => hourEvent.AddListener(this);

    public void Disable() => hourEvent.RemoveListener(this);

    /// <summary>Draws the effect of the new day.</summary>
    public void RecalculateHackerEffect()
    {
        var game = DataManager.get;
        Set(HackerEffect.None);
        if (game.db.MissionState.GetLatest(finalMission.Name) is { complete: true })
            return;
        var level = game.vidoraChannel?.clipcaster_level;
        if (
            hackerProbabilities.Find(entry => entry.level == level) is { } odds
            && GameHost.Current.Random.Range(0, Math.Max(odds.hackOcurrenceEachDays, 1)) == 0
        )
        {
            Set((HackerEffect)GameHost.Current.Random.Inclusive(1, 6));
            game.db.SocivaPostDB.PostSelfie("_glimmo_publication_hacker_attack", [], ClipcasterID.Alcaldesa, [], false);
        }
        Log.Info("HackerEffect = " + currentHackerEffect);
    }

    public void OnBroadcast(GameEventData data)
    {
        if (data is not TimeEventData hour || data.GetEvent() != hourEvent || currentHackerEffect == HackerEffect.None)
            return;
        int lasts = DataManager.get.db.HackingEffectsGameBalance.GetByID(currentHackerEffect)?.hours_hacking_lasts ?? -1;
        var clock = TimeManager.get;
        if (lasts == -1 || hour.Time.Hour < lasts + clock.HourDayStarts || hour.Time.Hour == clock.HourDayEnds)
            return;
        Set(HackerEffect.None);
        hackingEndedEvent.Broadcast();
    }

    void Set(HackerEffect effect)
    {
        currentHackerEffect = effect;
        if (DataManager.get.saveGame is { } row)
            row.hacker_effect = effect;
    }
}

/// <summary>How many days there are between two attacks at a level of the channel.</summary>
public sealed class ClipcasterLevelHackerProbability
{
    [Authored]
    public ClipcasterLevel level;

    [Authored]
    public int hackOcurrenceEachDays;
}
