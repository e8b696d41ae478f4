using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Missions;

/// <summary>
/// Keeps the story's timetable and opens each mission when it is due. It is in no list; but while the story pauses, it
/// takes the story's place on the HUD and says until when.
/// </summary>
public sealed class StoryClerkLogic : MissionLogic
{
    /// <summary>Keeps a date on one line.</summary>
    const char NoBreak = '\u00a0';

    static readonly LocaleKey untilDay = LocaleKey.Parse("_story_waits_for_day"),
        untilTomorrow = LocaleKey.Parse("_story_waits_for_tomorrow"),
        untilFollowersOrDay = LocaleKey.Parse("_story_waits_for_followers");

    /// <summary>The missions of the story, opened one after the other.</summary>
    [Authored]
    public List<StoryDate> chain { get; private set; } = [];

    /// <summary>Missions that open at their time, wherever the story has got to.</summary>
    [Authored]
    public List<StoryDate> asides { get; private set; } = [];

    static MissionManager Missions => MissionManager.get;

    /// <summary>In the night before this day, when the clock has gone on to it: what one wants to know next morning. None where the day answers nothing.</summary>
    public string QuestionBefore(int day)
    {
        string own = $"_story_question_day_{day}";
        // Rain calls off what the town does on a Sunday.
        if (WeatherManager.get.WillBeWet && LocaleManager.HasText(own + "_rain"))
            own += "_rain";
        if (LocaleManager.HasText(own))
            return LocaleManager.getLiteral(own);
        // In the first week the question stays, even if the player should have reached the mission by now.
        return chain.Find(date => !date.WasOpened) is { } next && (next.day == day || (next.day < day && day <= TimeManager.get.DaysPerWeek))
            ? QuestionOf(next)
            : "";
    }

    StoryDate? Next => chain.Find(date => !Missions.IsCompletedMission(date.mission));

    /// <summary>The mission that the story waits to open.</summary>
    StoryDate? Awaited => Next is { WasOpened: false } next ? next : null;

    public void OpenWhatIsDue()
    {
        ShowOnHUD();
        if (Awaited is { CanOpen: true } next)
            Missions.AddMission(next.mission, sendNotif: true);
        // One a day, so that a player who has fallen behind is not buried in them.
        else if (!asides.Exists(date => date.WasOpenedToday) && asides.Find(date => !date.WasOpened && date.CanOpen) is { } aside)
            Missions.AddMission(aside.mission, sendNotif: true);
    }

    /// <summary>The question that the awaited mission will answer, and until when it stays open.</summary>
    public override string GetNextStep()
    {
        if (Awaited is not { } next)
            return "";
        var until =
            next.IsDue ? untilTomorrow
            : next.followers > 0 ? untilFollowersOrDay
            : TimeManager.get.Time.Value + 2 >= next.day ? untilTomorrow
            : untilDay;
        string date = new GameDateTime(next.day - 1.0).GetShortDateString().Replace(' ', NoBreak);
        return $"{QuestionOf(next)} {LocaleManager.getLiteral(until.key, date, LocaleManager.formatNumber(next.followers))}".TrimStart();
    }

    static string QuestionOf(StoryDate date)
    {
        string question = $"_story_question_{date.mission.Name}";
        return LocaleManager.HasText(question) ? LocaleManager.getLiteral(question) : "";
    }

    /// <summary>
    /// Shows on the HUD until when the story pauses, if there is room. It does not pause while any other mission of the story is open,
    /// such as that of the drowned drone.
    /// </summary>
    public void ShowOnHUD()
    {
        bool isShown =
            Awaited is { CanOpen: false }
            && !Missions.Opened.Any(mission => mission is { missionType: MissionType.Main, completed: false })
            && Missions.GetTrackedMissions().Count(mission => mission != this) < MissionManager.MAX_QUEST_TRACKING;
        if (missionState is not { } row || row.tracking == isShown)
            return;
        (row.tracking, row.mission_seen) = (isShown, true);
        Missions.newMissionStartedEvent.Broadcast(new MissionEventData { mission = this });
    }
}

/// <summary>When a mission of the story opens: on its day, or earlier for a channel that is large enough.</summary>
public sealed class StoryDate
{
    [Authored, Provides]
    public MissionLogic mission { get; private set; } = null!;

    /// <summary>The first day is 1.</summary>
    [Authored, NotNegative]
    public int day { get; private set; } = 1;

    /// <summary>0 if only the day counts.</summary>
    [Authored, NotNegative]
    public int followers { get; private set; }

    /// <summary>The mission that must be done first, whatever the day.</summary>
    [Authored]
    MissionLogic? after;

    public bool WasOpened => MissionManager.get.WasOpened(mission);

    public bool WasOpenedToday =>
        DataManager.get.db.MissionState.GetLatest(mission.Name) is { } row && (int)row.date_created == (int)TimeManager.get.Time.Value;

    /// <summary>Nobody asks the player to come and then goes home: who has no time left today writes in the morning.</summary>
    public bool CanOpen => IsDue && NPCManager.get.GetStoryNPCByID(mission.Steps is [var first, ..] ? first.npc : ClipcasterID.None)?.Walk.HasGoneIn != true;

    public bool IsDue =>
        (after == null || MissionManager.get.IsCompletedMission(after))
        && (TimeManager.get.Time.Value + 1 >= day || (followers > 0 && DataManager.get.vidoraChannel.followers >= followers));
}
