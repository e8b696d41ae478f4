using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>The map of the town, with the spots that the player knows and what goes on there.</summary>
public sealed class UIWorldMap : UIScreen
{
    [Authored]
    UIMapSpotInfo about = null!;

    [Authored]
    List<MapSpotPin> pins = [];

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>A row over a pin, and one face in it.</summary>
    [Authored]
    Template faces = null!,
        face = null!;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        var known = DataManager.get.worldMap.GetAllMapData(onlyNews: false, includeMissions: true);
        var shown = pins.FindAll(pin => known.Exists(row => row.map_spot == pin.spot));
        var wanted = MissionManager.get.Opened.Where(MissionPlaces.IsWorthTheWay).ToLookup(MissionPlaces.SpotOf);
        var invited = SocivaPostDBDAO.GetInvitationsForToday().Select(post => MissionPlaces.SpotIn(post.Destination)).ToHashSet();
        // Where most of the town is new, as on the first look, marks would tell nothing.
        bool marksNews = known.Count(row => !row.viewed) <= known.Count / 2;
        foreach (var pin in shown)
            pin.Show(
                isNew: marksNews && known.Exists(row => row.map_spot == pin.spot && !row.viewed),
                wanted[pin.spot].MaxBy(mission => mission.Urgency),
                invited.Contains(pin.spot),
                () => about.Show(pin.spot),
                () => about.Show(pin.spot)
            );
        shown.ForEach(ShowPeople);
        foreach (var row in known)
            row.viewed = true;
        if ((shown.Find(pin => pin.IsHere) ?? shown.FirstOrDefault()) is { } first)
        {
            about.Show(first.spot);
            SetFirstSelected(first.button.Object);
        }
    }

    protected override void OnStartingInputEnabled() => shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", OnDoCancelAction);

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(Engine.Input.InputContext context) { }

    void ShowPeople(MapSpotPin pin)
    {
        if (NPCManager.get.GetKnownAt(pin.spot) is not { Count: > 0 } people)
            return;
        var row = faces.Instantiate(pin.button.Object);
        // The player's own mark stands right over the pin.
        if (pin.IsHere)
            row.Get<Area>()!.Position -= new Vector2(0, 40);
        foreach (var person in people)
            IconsManager.get.GetClipcasterIcon(person.clipcasterID, face.Instantiate<Picture>(row));
    }
}
