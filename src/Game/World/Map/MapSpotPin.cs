using Clipcaster.Engine.Interface;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>Where a spot lies on the drawn map.</summary>
public class MapSpotPin
{
    [Authored]
    public EMapSpot spot;

    [Authored]
    public UIButtonBase button = null!;

    public bool IsHere => spot == SceneManager.get.CurrentSpot;

    public static string NameOf(EMapSpot spot) => LocaleManager.getLiteral(DataManager.get.db.WorldMapSpot.GetByID(spot)?.locale_name ?? "");

    /// <param name="isNew">The player has not seen it on a map yet.</param>
    /// <param name="onFocus">Called when the player points at it.</param>
    /// <param name="mission">The most urgent one that sends the player there.</param>
    /// <param name="isInvited">A friend waits for the player there.</param>
    public void Show(bool isNew, MissionLogic? mission, bool isInvited, Action onFocus, Action onClick)
    {
        button.Object.SetActive(true);
        if (button.Object.Find("Name")?.GetInChildren<Label>(includeInactive: true) is { } name)
            name.Text = NameOf(spot);
        button.Object.Find("New")?.SetActive(isNew && mission == null);
        button.Object.Find("Mission")?.SetActive(mission != null);
        if (mission != null)
            button.Object.Find("Mission")?.Get<MissionLook>()!.Show(mission.missionType);
        button.Object.Find("Invitation")?.SetActive(isInvited);
        button.Object.Find("Here")?.SetActive(IsHere);
        button.onEnter.AddListener(onFocus);
        button.onClick.AddListener(onClick);
    }

    /// <summary>Removes the mark that the player is here.</summary>
    public void Leave() => button.Object.Find("Here")?.SetActive(false);
}
