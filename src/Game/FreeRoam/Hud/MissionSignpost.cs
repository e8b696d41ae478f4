using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// Hangs an arrow over the door or tram stop that leads towards a tracked mission, and in its place over the thing that its
/// step is about. There the thing also goes before whoever stands beside it. People wear signs of their own.
/// </summary>
public sealed class MissionSignpost : Component
{
    const float Height = 2.3f;
    const float OverHint = 0.4f;

    /// <summary>Above the sign with a sight's trend.</summary>
    const float OverSight = 1.9f;

    /// <summary>The arrow makes way for the hint of whatever offers itself within so many metres of it.</summary>
    const float Near = 1.2f;

    static readonly Wait refresh = Wait.Seconds(0.4f);

    /// <summary>Whoever has no mission to go to is led to the friend who waits.</summary>
    [Authored]
    UIHUDInvitation invitation = null!;

    UIWorldTooltipsArrow? arrow;
    SceneObject? thing,
        sought;
    InteractiveSpot? soughtSpot;

    /// <summary>A tram has two: its doors, and its sign.</summary>
    readonly List<InteractiveSpot> waySpots = [];
    SceneObject? wayOn;
    (SceneType From, SceneType To, WalkPointName? Way) known;

    /// <summary>The mission to which the arrow leads.</summary>
    public MissionLogic? Followed { get; private set; }

    /// <summary>The part of town to which it leads.</summary>
    public Town? Quarter { get; private set; }

    /// <summary>What the arrow stands over now.</summary>
    public SceneObject? Marked { get; private set; }

    protected override void WhenEnabled() => Run(Watch());

    protected override void WhenDisabled()
    {
        StopTasks();
        // Looked up again, since the player may have moved house.
        known = default;
        Mark(null);
        Seek(null);
        LeadThrough(null);
    }

    IEnumerator<Wait?> Watch()
    {
        while (true)
        {
            yield return refresh;
            Mark(FindWay());
        }
    }

    SceneObject? FindWay()
    {
        if (QuorelController.IsLoading || GameStateManager.get.currentState is not GameStateIdleBase || !PlayerManager.get.Player.Exists())
            return null;
        (Followed, var goal) = FindGoal();
        if (Followed == null)
            goal = invitation.Place;
        Quarter = TownOf(goal);
        var here = MissionPlaces.SceneOf(SceneManager.get.CurrentSpot);
        // What another mission needs here goes before its neighbours, too, though the arrow leads elsewhere.
        Seek(FindThing((goal == here ? Followed : FindMissionAt(here))?.CurrentStep?.thing));
        var way =
            goal == here ? sought
            : goal == SceneType.None ? null
            : FindDoor(here, goal);
        LeadThrough(goal == here ? null : way);
        if (way != null && HouseEditor.Instance is { isInitialize: true } home)
            way = home.WayTo(way, PlayerManager.get.Player!.Position);
        if (way == null || PlayerManager.get.Interactor?.CurrentIteractive is not { } offered)
            return way;
        return ((way.Position - offered.Position) with { Y = 0 }).Length() > Near ? way : null;
    }

    SceneObject? FindDoor(SceneType here, SceneType goal)
    {
        if ((known.From, known.To) != (here, goal))
            known = (here, goal, ScenePaths.get!.GetWayOut(here, goal));
        return ScenePaths.get!.GetWalkPoint(known.Way)?.Object;
    }

    SceneObject? FindThing(string? name)
    {
        if (thing.OrNull()?.Name != name)
            thing = name == null ? null : Host.Scenes.FindObject(name);
        // Of several alike, such as the stands with scooters, the one to which the way is clearly shorter.
        if (thing != null)
            foreach (var spot in Host.Get<InteractiveSpots>().Spots)
                if (spot.Object.Name == name && AwayFromPlayer(spot.Object) < AwayFromPlayer(thing) - Near)
                    thing = spot.Object;
        return thing.OrNull();

        static float AwayFromPlayer(SceneObject thing) => Vector3.Distance(thing.Position, PlayerManager.get.Player!.Position);
    }

    /// <summary>
    /// What is in this part of town goes first, the story before the rest, and before all else where a door soon shuts. Of what lies farther off, an order does, which has a time limit and
    /// was taken on by choice. What can be done at home on any evening can wait, and so can a door that is still shut, or whoever is not about yet. After dark nothing leads to what takes daylight.
    /// </summary>
    static (MissionLogic? Mission, SceneType Place) FindGoal()
    {
        (MissionLogic?, SceneType) goal = (null, SceneType.None);
        int best = int.MaxValue;
        bool isBusyHere = false;
        var missions = MissionManager.get.Opened;
        for (int i = 0; i < missions.Count; i++)
        {
            var place = missions[i].missionState!.tracking ? MissionPlaces.SceneOf(MissionPlaces.SpotOf(missions[i])) : SceneType.None;
            if (place == SceneType.None || !MissionPlaces.IsWorthTheWay(missions[i]))
                continue;
            // Whoever is to film or stream here needs no way, so the arrow is free for another.
            if (missions[i] is OrderLogic { CurrentPerson: ClipcasterID.None } && place == SceneManager.get.currentScene)
            {
                isBusyHere = true;
                continue;
            }
            bool isFar = TownOf(place) != TownOf(SceneManager.get.currentScene);
            // Whoever comes into a room for one of them is not led out again by an order next door.
            bool isHere = place == SceneManager.get.currentScene && place != SceneType.Home_Basic;
            int rank = missions[i].missionType switch
            {
                MissionType.Main => isFar && !MissionPlaces.ClosesSoon(place) ? 4 : 0,
                MissionType.Order => isFar ? 3 : 1,
                _ => isHere ? 1
                : isFar || place == SceneType.Home_Basic ? 5
                : 2,
            };
            if (MissionPlaces.HasToWait(missions[i]))
                rank += 6;
            int way =
                isHere ? 0
                : isFar ? 2
                : 1;
            rank = 3 * rank + way;
            if (rank < best)
                (goal, best) = ((missions[i], place), rank);
        }
        // Nobody is sent off to wait elsewhere while there is something to do here.
        return isBusyHere && goal.Item1 != null && MissionPlaces.HasToWait(goal.Item1) ? (null, SceneType.None) : goal;
    }

    static Town? TownOf(SceneType place) =>
        place == SceneType.Home_Basic ? DataManager.get.saveGame.current_town : DataManager.get.db.Scene.GetByID(place)?.town;

    static MissionLogic? FindMissionAt(SceneType place)
    {
        var missions = MissionManager.get.Opened;
        for (int i = 0; i < missions.Count; i++)
            if (
                missions[i].CurrentStep?.thing != null
                && missions[i].missionState!.tracking
                && MissionPlaces.SceneOf(MissionPlaces.SpotOf(missions[i])) == place
            )
                return missions[i];
        return null;
    }

    void Seek(SceneObject? goal)
    {
        if (goal == sought)
            return;
        soughtSpot.OrNull()?.IsSought = false;
        sought = goal;
        // What is to be found appears only now, within its object.
        soughtSpot = goal?.Get<InteractiveSpot>() ?? goal?.GetInChildren<MissionFind>()?.Object.GetInChildren<InteractiveSpot>(includeInactive: true);
        soughtSpot?.IsSought = true;
    }

    void LeadThrough(SceneObject? way)
    {
        if (way == wayOn)
            return;
        wayOn = way;
        foreach (var spot in waySpots)
            spot.LeadsOn = false;
        waySpots.Clear();
        way?.GetAllInChildren(into: waySpots);
        foreach (var spot in waySpots)
            spot.LeadsOn = true;
    }

    void Mark(SceneObject? way)
    {
        if (way == Marked)
            return;
        arrow.OrNull()?.Hide();
        Marked = way;
        arrow = way == null ? null : UIManager.get.WorldTooltips?.GetWorldArrow(way.Id, way.Position);
        arrow?.SetTooltip(way);
        arrow?.SetTooltipOffset(Vector3.UnitY * (way == thing ? HeightOver(way!) : Height));
    }

    /// <summary>Seen from above, an arrow high over a bed would seem to mean whatever stands behind it.</summary>
    static float HeightOver(SceneObject thing) =>
        thing.Get<InterestObject>() != null
            ? OverSight
            : MathF.Max(0, MathF.Min(Height - thing.Position.Y, (thing.GetInChildren<InteractiveSpot>()?.hintHeight ?? Height) + OverHint));
}
