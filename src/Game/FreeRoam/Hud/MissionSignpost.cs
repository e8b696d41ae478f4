using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Hangs an arrow over the door or tram stop that leads towards a tracked mission. People wear signs of their own.</summary>
public sealed class MissionSignpost : Component
{
    const float Height = 2.3f;

    /// <summary>Metres within which the arrow makes way for the door's hint.</summary>
    const float Near = 1.8f;

    static readonly Wait refresh = Wait.Seconds(0.4f);

    UIWorldTooltipsArrow? arrow;
    (SceneType From, SceneType To, WalkPointName? Way) known;

    /// <summary>What the arrow stands over now.</summary>
    public SceneObject? Marked { get; private set; }

    protected override void WhenEnabled() => Run(Watch());

    protected override void WhenDisabled()
    {
        StopTasks();
        // The player may move house meanwhile.
        known = default;
        Mark(null);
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
        if (QuorelController.IsLoading || GameStateManager.get.currentState is not GameStateIdleBase || PlayerManager.get.Player.OrNull() is not { } player)
            return null;
        var goal = FindGoal();
        var here = MissionPlaces.SceneOf(SceneManager.get.CurrentSpot);
        if (goal == SceneType.None || goal == here)
            return null;
        if ((known.From, known.To) != (here, goal))
            known = (here, goal, ScenePaths.get!.GetWayOut(here, goal));
        var way = ScenePaths.get!.GetWalkPoint(known.Way)?.Object;
        return way != null && Vector3.Distance(way.Position, player.Position) > Near ? way : null;
    }

    /// <summary>An order has a time limit and was taken on by choice, so it goes first; then the story. A door that is still shut can wait.</summary>
    static SceneType FindGoal()
    {
        var (goal, best) = (SceneType.None, int.MaxValue);
        var missions = MissionManager.get.Opened;
        for (int i = 0; i < missions.Count; i++)
        {
            var place = missions[i].missionState!.tracking ? MissionPlaces.SceneOf(MissionPlaces.SpotOf(missions[i])) : SceneType.None;
            if (place == SceneType.None || MissionPlaces.HasClosed(place))
                continue;
            int rank = missions[i].missionType switch
            {
                MissionType.Order => 0,
                MissionType.Main => 1,
                _ => 2,
            };
            if (MissionPlaces.OpensLater(place))
                rank += 3;
            if (rank < best)
                (goal, best) = (place, rank);
        }
        return goal;
    }

    void Mark(SceneObject? way)
    {
        if (way == Marked)
            return;
        arrow.OrNull()?.Hide();
        Marked = way;
        arrow = way == null ? null : UIManager.get.WorldTooltips?.GetWorldArrow(way.Id, way.Position);
        arrow?.SetTooltip(way);
        arrow?.SetTooltipOffset(Vector3.UnitY * Height);
    }
}
