/*
 * Shows the Depot's level and the actions that are possible now, and carries them out on the
 * network data. Each action ends in RefreshPanelUI, which asks the network again what is allowed
 * and rebuilds the upgrade buttons. Instant building works by saving a record whose start and
 * finish are both the present moment, while OrderRoom goes through the regular upgrade call.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>Builds the Depot without waiting for the builders, and fills its desks and sofas. It shows at the next visit.</summary>
public sealed class UICheatsNetwork : Component
{
    /// <summary>
    /// Holds the buttons made by the last refresh, so that the next one can destroy them.
    /// </summary>
    readonly List<UIButtonBase> _buttonsUpgrade = [];

    [Authored]
    Label _textRoomLevel = null!;

    [Authored]
    SceneObject _buttonImproveRoomLevel = null!,
        _buttonHireCollaborator = null!,
        _buttonAddBrandDealer = null!,
        _panelUpgrades = null!,
        _anchorButtonUpgrade = null!;

    [Authored]
    Template _prefabButtonUpgrade = null!;

    static NetworkManager Network => DataManager.get.network;
    static DAO Db => DataManager.get.db;
    static float Now => TimeManager.get.Time.Value;

    /// <summary>Builds the next room at once, even if it has been ordered already.</summary>
    public void BuildRoom()
    {
        if (Db.NetworkRoomUnlocked.NextRoom is not { } room)
            return;
        // An order for the same room may exist already; it is removed first so that the finished
        // record replaces it instead of standing beside it.
        Db.NetworkRoomUnlocked.DeleteData(order => order.room_level == room.room_level);
        Db.NetworkRoomUnlocked.Save(
            new NetworkRoomUnlocked
            {
                room_level = room.room_level,
                start_building_time = Now,
                finish_building_time = Now,
            }
        );
        RefreshPanelUI();
    }

    /// <summary>Orders the next room for free; the builders take their time.</summary>
    public void OrderRoom()
    {
        // Unlike BuildRoom, this leaves the building times to the network manager.
        Network.UpgradeNetworkLevel();
        RefreshPanelUI();
    }

    /// <summary>Hires anybody who could work there, friend or not.</summary>
    public void HireCollaborator()
    {
        // A collaborator value below 1 means the person has no desk yet; from 1 up it is the desk
        // number.
        var candidates = Db.Clipcaster.All(person => person is { can_be_collaborator: true, collaborator: < 1 });
        // Both a candidate and a desk are needed. A desk id of 0 or less means none is free, and
        // then nobody is hired.
        if (candidates.Count == 0 || Network.GetValidCollaboratorId() is not (> 0 and var desk))
            return;
        var hired = Host.Random.Pick(candidates);
        // The pick is random, and writing the desk number on that person's row is what hires them.
        hired.collaborator = desk;
        Log.Info($"{hired.id} is now collaborator in position {desk}");
        RefreshPanelUI();
    }

    public void AddBrandDealer()
    {
        Log.Info($"{Network.AddBrandDealer()} has been added");
        RefreshPanelUI();
    }

    /// <summary>
    /// Refreshing on every enable picks up changes made while the panel was hidden.
    /// </summary>
    protected override void WhenEnabled() => RefreshPanelUI();

    /// <summary>
    /// Saves the level above the current one as already finished: an upgrade at level 2 gets a
    /// record for level 3.
    /// </summary>
    void UnlockUpgrade(NetworkUpgradeId id)
    {
        Db.NetworkUpgradeUnlocked.Save(
            new NetworkUpgradeUnlocked
            {
                upgrade_id = id,
                level_id = Network.GetNetworkUpgradeLevel(id) + 1,
                start_building_time = Now,
                finish_building_time = Now,
            }
        );
        RefreshPanelUI();
    }

    void RefreshPanelUI()
    {
        // Focus has to be read before the buttons are destroyed, since the selected one may be
        // among them.
        bool hadFocus = EventSystem.Current.Selected?.IsWithin(Object) == true;
        _textRoomLevel.Text = FormattableString.Invariant($"Network Level: {Network.NetworkRoomLevel}");
        _buttonImproveRoomLevel.SetActive(Network.CanUpgradeNetworkLevel());
        _buttonHireCollaborator.SetActive(Network.CanAddCollaborator());
        _buttonAddBrandDealer.SetActive(Network.CanAddBrandDealer());

        // The objects are destroyed before the list is cleared, as the list is what leads to them.
        _buttonsUpgrade.ForEach(button => button.Object.Destroy());
        _buttonsUpgrade.Clear();
        foreach (var id in Network.GetAvailableUpgrades())
        {
            var button = _prefabButtonUpgrade.Instantiate<UIButtonBase>(_anchorButtonUpgrade)!;
            button.Get<Caption>()!.Text = NetworkManager.GetLocaleUpgrade(id);
            // Each pass of the loop has its own id, so each button unlocks its own upgrade.
            button.onClick.AddListener(() => UnlockUpgrade(id));
            _buttonsUpgrade.Add(button);
        }
        _panelUpgrades.SetActive(_buttonsUpgrade.Count > 0);
        // The button that was pressed may have gone, and keys need a place to go on from.
        if (hadFocus && EventSystem.Current.Selected.OrNull() is not { ActiveInHierarchy: true })
            Object.GetInParents<UICheats>()!.FocusFirst();
    }
}
