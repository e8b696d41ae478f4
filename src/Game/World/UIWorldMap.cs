/*
 * Sets up the map once, when the screen starts: the pins whose spots are in the known rows get
 * live buttons, and one of them is chosen for the beginning. From then on hovering over or
 * clicking a button calls Show, which replaces the name, missions and trends with those of its
 * spot. The rows are marked as viewed in the same pass, so the marks for new spots reflect the
 * state before this opening.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.Input;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Ui.Shortcuts;
using Clipcaster.Game.Ui.Trends;

namespace Clipcaster.Game.World;

/// <summary>Where a spot lies on the drawn map.</summary>
public sealed class MapPin
{
    [Authored]
    public EMapSpot spot;

    [Authored]
    public UIButtonBase button = null!;
}

/// <summary>The map of the town, with the spots that the player knows and what goes on there.</summary>
public sealed class UIWorldMap : UIScreen
{
    [Authored]
    List<MapPin> pins = [];

    [Authored]
    Label spotName = null!;

    /// <summary>Tells that the player is there.</summary>
    [Authored]
    SceneObject? here;

    /// <summary>Names the open missions of the spot.</summary>
    [Authored]
    Label? missions;

    [Authored]
    UICommonTrendingPanel? trends;

    /// <summary>Shows when there is neither mission nor trend.</summary>
    [Authored]
    SceneObject? nothing;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    static EMapSpot Here => SceneManager.get.CurrentSpot;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        var known = DataManager.get.worldMap.GetAllMapData(onlyNews: false, includeMissions: true);
        // A pin without a known row is left untouched: its button is neither switched on nor given
        // listeners.
        var shown = pins.FindAll(pin => known.Exists(row => row.map_spot == pin.spot));
        foreach (var pin in shown)
        {
            var button = pin.button;
            button.Object.SetActive(true);
            button.Object.Find("New")?.SetActive(known.Exists(row => row.map_spot == pin.spot && !row.viewed));
            button.Object.Find("Here")?.SetActive(pin.spot == Here);
            button.onEnter.AddListener(() => Show(pin.spot));
            button.onClick.AddListener(() => Show(pin.spot));
        }
        // Only after the loop above has read the flags, or no pin would get its New mark.
        foreach (var row in known)
            row.viewed = true;
        // The player's own spot comes first, else the first shown pin in the list's order; with
        // none shown, Show is not called and nothing is selected here.
        if ((shown.Find(pin => pin.spot == Here) ?? shown.FirstOrDefault()) is { } first)
        {
            Show(first.spot);
            SetFirstSelected(first.button.Object);
        }
    }

    protected override void OnStartingInputEnabled() => shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", OnDoCancelAction);

    /// <summary>The hint answers for every device.</summary>
    protected override void OnCancel(Engine.Input.InputContext context) { }

    void Show(EMapSpot spot)
    {
        var tables = DataManager.get.db;
        spotName.Text = LocaleManager.getLiteral(tables.WorldMapSpot.GetByID(spot)?.locale_name ?? "");
        here.OrNull()?.SetActive(spot == Here);
        // Without a MissionManager the list is empty, which hides the label below.
        string[] open = [.. (MissionManager.get.OrNull()?.Opened ?? []).Where(mission => mission.worldMapSpot == spot).Select(mission => LocaleManager.getLiteral(mission.Name))];
        if (missions.Exists())
            missions.Text = string.Join('\n', open);
        missions.OrNull()?.Object.SetActive(open.Length > 0);
        if (trends.Exists())
            trends.UpdateTrends([.. tables.TrendData.All(row => row.enabled && row.map_spot == spot).Select(row => row.trend)]);
        // Asked after UpdateTrends, so that the count belongs to this spot; a missing panel counts
        // as 0 trends.
        nothing.OrNull()?.SetActive(open.Length == 0 && (trends.OrNull()?.GetNumTrends() ?? 0) == 0);
    }
}
