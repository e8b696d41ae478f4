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
        // An order has a time limit and was taken on by choice, so it goes first; then the story. A door that is still shut can wait.
        var goal = MissionManager
            .get.GetTrackedMissions()
            .OrderBy(mission => (mission.missionType != MissionType.Order, mission.missionType != MissionType.Main))
            .Select(mission => MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission)))
            .Where(scene => scene != SceneType.None && !MissionPlaces.HasClosed(scene))
            .OrderBy(MissionPlaces.OpensLater)
            .FirstOrDefault();
        var here = MissionPlaces.SceneOf(SceneManager.get.CurrentSpot);
        if (goal == SceneType.None || goal == here)
            return null;
        if ((known.From, known.To) != (here, goal))
            known = (here, goal, ScenePaths.get!.GetWayOut(here, goal));
        var way = ScenePaths.get!.GetWalkPoint(known.Way)?.Object;
        return way != null && Vector3.Distance(way.Position, player.Position) > Near ? way : null;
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
