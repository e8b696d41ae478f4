using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Reminds the player below the missions of a friend whose invitation they could follow today.</summary>
public sealed class UIHUDInvitation : Component
{
    [Authored]
    SceneObject box = null!;

    [Authored]
    Picture face = null!;

    [Authored]
    Label title = null!,
        needs = null!;

    string whoWaits = "",
        brief = "";

    /// <summary>Where somebody is waiting for the player at this hour.</summary>
    public SceneType Place { get; private set; }

    /// <summary>Stands below the missions. In a full column it takes one line, so that it ends above the messages.</summary>
    public void PutLast(bool isFull)
    {
        box.SiblingIndex = Object.Children.Count - 1;
        needs.Object.SetActive(!isFull);
        title.Text = isFull ? brief : whoWaits;
    }

    /// <summary>Opens the app with the invitation.</summary>
    public void OnClick()
    {
        if (FreeRoamWays.AreHandsFree)
            GameStateManager.get.ChangeGameState(SocivaStates.App);
    }

    /// <summary>Content binds this to the hours of the day.</summary>
    public void Refresh()
    {
        // The HUD is made before a game is loaded, and also in the main menu, where there is none.
        var invitation = DataManager.get.db == null ? null : SocivaPostDBDAO.GetInvitationsForToday().FirstOrDefault();
        box.SetActive(invitation != null);
        Place = invitation is { CanTakePlaceNow: true } ? invitation.Destination : SceneType.None;
        if (invitation == null)
            return;
        IconsManager.get.GetClipcasterIcon(invitation.clipcaster, face);
        string place = MapSpotPin.NameOf(MissionPlaces.SpotIn(invitation.Destination)!.Value);
        needs.Text = Place == SceneType.None ? $"{place} · {invitation.Needs}" : place;
        whoWaits = invitation.WhoWaits;
        // The face tells who it is. Until its hour comes, even a single line names it, or the player goes to a closed door.
        brief = Place == SceneType.None ? invitation.FirstNeed : LocaleManager.getLiteral("_ui_date_waiting_at", place);
        title.Text = needs.Object.ActiveSelf ? whoWaits : brief;
    }

    protected override void WhenEnabled() => Refresh();
}
