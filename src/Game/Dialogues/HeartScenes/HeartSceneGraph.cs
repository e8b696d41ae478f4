using System.Numerics;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>A scene between the player and a friend: a script that plays from its top to its <see cref="CurtainNode"/> while the clock stands.</summary>
public sealed class HeartSceneGraph : VisualLogic
{
    /// <summary>Followed by the name of the partner.</summary>
    const string DayOfDate = "day_of_date_";

    const Weather Dry = Weather.SunnyInPhiladelphia | Weather.Snow | Weather.Fog;

    /// <summary>Whose scene it can be.</summary>
    [Authored]
    List<ClipcasterID> npcs = [];

    [Authored]
    SocialRelationLevel level;

    [Authored]
    TimeFrame when = new();

    /// <summary>One of these, or any if none is named.</summary>
    [Authored]
    Weather weather;

    /// <summary>What the player has to have in their bag.</summary>
    [Authored]
    ItemID? needs;

    /// <summary>Between the two, who stand side by side with the player on the left.</summary>
    [Authored]
    public Vector3 at { get; private set; }

    [Authored]
    public NamedAudio? music { get; private set; }

    /// <summary>Lets the passers-by and the town's other people stay.</summary>
    [Authored]
    public bool inPublic { get; private set; }

    /// <summary>Added to the place while it plays.</summary>
    [Authored]
    public Template? set { get; private set; }

    /// <summary>
    /// With whom it would be played now: whoever's invitation was accepted, or else the first who waits. Nobody is married by
    /// chance, so of several who are ready for that, one has to be accepted.
    /// </summary>
    public ClipcasterID Partner
    {
        get
        {
            var (first, several) = (ClipcasterID.None, false);
            foreach (var npc in npcs)
            {
                if (!IsAwaitedBy(npc))
                    continue;
                if (SocivaPostDBDAO.HasAcceptedInvitation(npc))
                    return npc;
                (first, several) = (first == ClipcasterID.None ? npc : first, first != ClipcasterID.None);
            }
            return several && IsWedding ? ClipcasterID.None : first;
        }
    }

    protected override bool BeginsAtTop => true;

    static ShownHours AllDay => new(ShownHour.At(0), ShownHour.At(TimeManager.get.HourDayEnds));

    bool IsWedding => level == SocialRelationLevel.Mate;

    /// <summary>A scene of a place that can be played now: that to which the player said they were coming, or else the first.</summary>
    public static HeartSceneGraph? FindDue(SceneConfig? place)
    {
        if (!place.Exists())
            return null;
        HeartSceneGraph? first = null;
        foreach (var scene in place.heartScenes)
        {
            if (scene.Partner is not (not ClipcasterID.None and var partner) || !scene.CanPlayAt(place.sceneType))
                continue;
            if (SocivaPostDBDAO.HasAcceptedInvitation(partner))
                return scene;
            first ??= scene;
        }
        return first;
    }

    /// <summary>Whether somebody waits here for a scene with the player, but no scene can begin yet, such as before its hour.</summary>
    public static bool IsTooEarlyAt(SceneConfig? place) =>
        place.Exists() && FindDue(place) == null && place.heartScenes.Exists(static scene => scene.Partner != ClipcasterID.None);

    /// <summary>Whether hour, weather, place and the player's bag are as it needs them.</summary>
    public bool CanPlayAt(SceneType place) =>
        when.IsActiveIn(TimeManager.get.Time)
        && (needs is null || DataManager.get.inventory.HasItem(needs, InventorySpace.Bag))
        && !HappnManager.get.IsFestivalOn(place)
        && IsPossibleToday(place);

    /// <summary>Whether it could still be played today, at its hour, in this weather and beside a festival.</summary>
    public bool IsPossibleToday(SceneType place) =>
        FindTimeToday(place) != null
        && (weather == 0 || weather.HasFlag(HappnManager.get.FindWeather(place) ?? DataManager.get.saveGame.weather))
        && !(IsWedding && DataManager.get.db.Clipcaster.GetSpouse() != null);

    /// <summary>The hours that a festival leaves it, those of now or else the next of today.</summary>
    ShownHours? FindTimeToday(SceneType place)
    {
        var clock = TimeManager.get;
        var hours = when.hours ?? AllDay;
        int? start = null;
        for (int hour = hours.InternalStart; hour <= hours.InternalEnd; hour++)
            if (hour < hours.InternalEnd && !IsFestivalIn(hour))
                start ??= hour;
            else if (start != null && hour > clock.Time.Hour)
                return new(ShownHour.At(start.Value), ShownHour.At(hour));
            else
                start = null;
        return null;

        bool IsFestivalIn(int hour) =>
            HappnManager.get.IsFestivalOn(place, new GameDateTime(Math.Floor(clock.Time.realTimeValue) + (hour + 0.5) / clock.HoursPerDay));
    }

    /// <summary>What has to be as it needs it, in words, for the invitation.</summary>
    public string DescribeNeeds(SceneType place)
    {
        var parts = new List<string>();
        if ((FindTimeToday(place) ?? when.hours ?? AllDay) is var hours && hours != AllDay)
            parts.Add(
                LocaleManager.getLiteral(
                    "_ui_sociva_date_hours",
                    GameDateTime.GetHourString(hours.Start.Hour, 60),
                    GameDateTime.GetHourString(hours.End.Hour, 60)
                )
            );
        if (weather != 0)
            parts.Add(LocaleManager.getLiteral(weather == Dry ? "_ui_sociva_date_dry" : $"_common_weather_{weather}"));
        if (needs is not null)
            parts.Add(LocaleManager.getLiteral("_" + needs));
        if (IsWedding && DataManager.get.db.Clipcaster.GetSpouse() != null)
            parts.Add(LocaleManager.getLiteral("_ui_sociva_date_married"));
        else if (!IsPossibleToday(place))
            parts.Add(LocaleManager.getLiteral("_ui_sociva_date_not_today"));
        return string.Join(" · ", parts);
    }

    /// <summary>Where it can be played from which hour on, or else with what the player has to bring, for a day on which it is possible.</summary>
    public string DescribeFirstNeed(SceneType place)
    {
        string spot = MapSpotPin.NameOf(MissionPlaces.SpotIn(place)!.Value);
        return FindTimeToday(place) is { } hours && hours.InternalStart > TimeManager.get.Time.Hour
            ? LocaleManager.getLiteral("_ui_quest_elsewhere_later", GameDateTime.GetHourInText(hours.Start.Hour), spot)
            : $"{LocaleManager.getLiteral("_" + needs)} · {spot}";
    }

    public void PlayScene() => GameStateHeartScene.Instance.Play(this, Partner is ClipcasterID.None ? npcs.FirstOrDefault() : Partner);

    internal void Begin()
    {
        Init();
        Pass(Top);
    }

    /// <summary>The friendship goes a level further tonight, and the invitation is answered.</summary>
    internal void MarkViewed(ClipcasterID partner)
    {
        var db = DataManager.get.db;
        if (!IsAwaitedBy(partner))
            return;
        if (SocivaPostDBDAO.InvitationOf(partner) is { } invitation)
            (invitation.stay_on_top, invitation.date_teleport_scene) = (false, SceneType.None);
        db.ClipcasterHeartScene.HeartSceneViewed(partner, level);
        db.Variable.SetVariable(DayOfDate + partner, (int)TimeManager.get.Time.Value);
        db.SocivaPostDB.DeletePosibleDelayedPostFromClipcaster(partner);
        // Whoever looks at the hearts now finds them as they were.
        NotificationManager.get.AddDroneRemark("_heart_comes_overnight");
    }

    /// <summary>Whether the player has had this level's scene with somebody the day before.</summary>
    public static bool WasYesterday(ClipcasterID partner, SocialRelationLevel level)
    {
        var db = DataManager.get.db;
        return db.ClipcasterHeartScene.IsHeartSceneViewed(partner, level)
            && db.Variable.GetByID(DayOfDate + partner)?.value == (int)TimeManager.get.Time.Value - 1;
    }

    /// <summary>Whether somebody has invited the player, and not had the scene yet. Nobody waits for one of the story, which a graph starts.</summary>
    bool IsAwaitedBy(ClipcasterID npc)
    {
        var db = DataManager.get.db;
        return npcs.Contains(npc)
            && db.Clipcaster.GetRelationLevel(npc) == level
            && db.ClipcasterHeartScene.IsHeartSceneActive(npc, level)
            && !db.SocivaPostDB.IsInvitationOnItsWay(npc);
    }

    protected override string? FindProblem(Engine.Graphs.Node node) =>
        GetNodes<CurtainNode>().Count == 0 ? "A scene needs a <Curtain /> where it ends." : base.FindProblem(node);
}
