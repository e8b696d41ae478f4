using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.World;

/// <summary>A stop of the tram on the drawn map.</summary>
public sealed class TramStop : MapSpotPin
{
    /// <summary>Where passengers get off.</summary>
    [Authored]
    public WalkPointName arrival = new();
}

/// <summary>The map in the tram: whoever chooses a stop rides there.</summary>
public sealed class UITramMap : UIScreen
{
    /// <summary>A ride twice as far takes less than twice as long.</summary>
    const float SecondsPerRoot = 0.07f;

    [Authored]
    List<TramStop> stops = [];

    [Authored]
    UIMapSpotInfo about = null!;

    /// <summary>The little tram that runs along the line.</summary>
    [Authored]
    Area tram = null!;

    /// <summary>The drawn line, as the shape of a picture.</summary>
    [Authored]
    string line = "";

    [Authored]
    SoundName departureSound = "tram_bell";

    [Authored]
    UICommonShortcuts shortcuts = null!;

    TramStop? shown;
    bool isRiding;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        foreach (var stop in stops)
            stop.Show(
                isNew: false,
                MissionsWorthTheWayTo(stop).FirstOrDefault(),
                UIMapSpotInfo.InvitationsTo(stop.spot).Any(),
                () => Focus(stop),
                () => Ride(stop)
            );
        if (stops.Find(stop => stop.IsHere) is { } here)
            tram.Position = PositionOf(here);
        if (stops.Where(stop => !stop.IsHere).MaxBy(stop => (IsOnTheWay(stop), Urgency(stop), IsAtHome(stop))) is not { } first)
            return;
        Focus(first);
        SetFirstSelected(first.button.Object, forceSelection_keyboard: true);
    }

    /// <summary>A click beside the stops lets go of the one that is told about, which the key of the hint still means.</summary>
    protected override void EachFrame()
    {
        if (isStartInputEnabled && !isRiding && shown != null && EventSystem.Current.Selected == null)
            EventSystem.Current.Select(shown.button.Object);
    }

    protected override void OnStartingInputEnabled() => shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", OnDoCancelAction);

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(Engine.Input.InputContext context) { }

    /// <summary>
    /// The map opens at the stop where something can go on now, before one where the player would have to wait: the story, or else some other
    /// mission, first of all one on the HUD; or else at home.
    /// </summary>
    static (bool, int) Urgency(TramStop stop) =>
        MissionsWorthTheWayTo(stop).Select(mission => (!MissionPlaces.HasToWait(mission), mission.Urgency)).DefaultIfEmpty().Max();

    /// <summary>Whether the arrow has led the player to the tram for this stop. The map opens there before all others.</summary>
    bool IsOnTheWay(TramStop stop) => Host.Scenes.Find<MissionSignpost>(includeInactive: true)?.Quarter == MissionPlaces.QuarterOf(stop.spot);

    /// <summary>The most urgent first.</summary>
    static IEnumerable<MissionLogic> MissionsWorthTheWayTo(TramStop stop) => UIMapSpotInfo.MissionsAt(stop.spot).Where(MissionPlaces.IsWorthTheWay);

    static bool IsAtHome(TramStop stop) => MissionPlaces.QuarterOf(stop.spot) == DataManager.get.saveGame.current_town;

    static Vector2 PositionOf(MapSpotPin pin) => pin.button.Get<Area>()!.Position;

    void Focus(TramStop stop)
    {
        if (isRiding || shown == stop)
            return;
        shown = stop;
        about.Show(stop.spot);
        // The press itself reaches the chosen stop; the hint only tells of it.
        if (stop.IsHere)
            shortcuts.HideShortcut(InputManager.inputs.UI.ButtonsSubmit);
        else
            shortcuts.ShowShortcut(InputManager.inputs.UI.ButtonsSubmit, "_ui_tram_ride", null);
    }

    void Ride(TramStop stop)
    {
        if (isRiding || stop.IsHere)
            return;
        isRiding = true;
        shortcuts.ClearAll();
        EnableScreenInteractive(false);
        stops.ForEach(other => other.Leave());
        SoundManager.get.PlaySound(departureSound);
        SoundManager.get.PlaySound("tram_ride", delay: 0.3f);

        using var path = SKPath.ParseSvgPathData(line);
        var way = new SKPathMeasure(path);
        float position = DistanceTo(tram.Position);
        float target = DistanceTo(PositionOf(stop));
        float seconds = MathF.Sqrt(MathF.Abs(target - position)) * SecondsPerRoot;
        Tween.Value(tram, () => position, Move, target, seconds).Eased(Ease.InOutCubic).WhenDone(Arrive);

        void Move(float distance)
        {
            position = distance;
            tram.Position = At(distance);
        }

        Vector2 At(float distance)
        {
            var point = way.GetPosition(distance);
            return new Vector2(point.X, point.Y);
        }

        // How far along the line the point lies.
        float DistanceTo(Vector2 point) => Enumerable.Range(0, (int)way.Length + 1).MinBy(distance => Vector2.Distance(At(distance), point));

        void Arrive()
        {
            DataManager.get.worldMap.AddMapSpot(stop.spot, sendNotification: false);
            GameStateChangeScene.TravelTo(stop.arrival);
        }
    }
}
