using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>Takes a new game straight to a place, at any time and in any weather, and to what a writer wants to try there.</summary>
public sealed class Visit(SceneType place) : QuorelInitializer
{
    public int Day { get; init; } = 1;
    public float Hour { get; init; } = 12;
    public Weather Weather { get; init; } = Weather.SunnyInPhiladelphia;

    /// <summary>A name for the player's channel, such as the testers' code.</summary>
    public string? Channel { get; init; }

    /// <summary>The player arrives beside this person.</summary>
    public ClipcasterID? Meet { get; init; }

    /// <summary>Begins on arrival, spoken by whoever is met, or else by the drone.</summary>
    public AssetName<DialogueGraph> Talk { get; init; }

    /// <summary>Is opened on arrival.</summary>
    public AssetName<MissionLogic> Mission { get; init; }

    /// <summary>Is given on arrival.</summary>
    public AssetName<Reaction> Card { get; init; }

    protected override void InitImpl() => Run(Go());

    IEnumerator<Wait?> Go()
    {
        while (QuorelController.IsLoading)
            yield return null;
        // The last week's nights, so that the town has something to talk about.
        var trends = DataManager.get.trends;
        for (int past = Math.Max(3, Day - 7); past < Day; past++)
        {
            TimeManager.get.CheatForceSetTime(past);
            trends.UpdateVariations();
            yield return Run(trends.cCheckDailyVariations(past, isFirstTime: false));
            trends.ResetDailyTrends();
        }
        TimeManager.get.CheatForceSetTime(Day - 1 + (Hour - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay);
        DataManager.get.saveGame.weather = Weather;
        if (Channel != null)
            DataManager.get.vidoraChannel.name = Channel;
        // The root runs it, since this object stays behind.
        QuorelController.Instance.Run(Travel());
    }

    IEnumerator<Wait?> Travel()
    {
        var leaving = SpawnerManager.get.Player;
        SceneManager.get.LoadScene(place);
        while (leaving.Exists() || QuorelController.IsLoading)
            yield return null;
        if (Meet is { } person && !PlayerWarp.Beside(person))
            Log.Warning($"{person} is not in {place} at this hour.");
        if (Load(Card) is { } card)
            DataManager.get.db.ReactionUnlocked.UnlockAndAnnounce(card, badgeExpiry: TimeManager.get.Time.Value + 1);
        Open(Load(Mission));
        GameStateDialogue.LaunchDialogue(Load(Talk), Meet ?? ClipcasterID.Drone);
    }

    static void Open(MissionLogic? mission)
    {
        if (mission is OrderLogic)
            TakeOn((OrderLogic)MissionManager.get.GetMissionByName(mission.Name)!);
        else if (mission != null)
            MissionManager.get.AddMission(mission, sendNotif: true);
    }

    /// <summary>Draws an odd job and accepts it. The town is made busy and known first, or nobody might ask for it.</summary>
    static void TakeOn(OrderLogic job)
    {
        var (missions, db) = (MissionManager.get, DataManager.get.db);
        db.TrendData.All(row => row.type == TrendType.Location).ForEach(row => row.GetVariation().forced_quality = 3);
        db.Clipcaster.All(person => person.isStoryNPC && !person.IsKnown).ForEach(person => person.ModifyRelationLevel(SocialRelationLevel.Acquaintance));
        if (missions.Offer(job))
            missions.AcceptOrder(job);
        else
            Log.Warning($"Nobody asks for {job.Name} on this day.");
    }

    static T? Load<T>(AssetName<T> name)
        where T : class
    {
        if (name.FindProblem() is not { } problem)
            return name.IsEmpty ? null : GameHost.Current.Assets.Load<T>(name);
        Log.Warning(problem);
        return null;
    }
}
