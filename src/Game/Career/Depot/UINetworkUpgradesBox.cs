/*
 * Shows one upgrade and answers for its texts, icon and place in the list. Apart from Upgrade,
 * nothing is remembered: Obstacle and Shown are worked out from the tables, money and fame at each
 * reading. The labels and pictures, however, keep their old content until Refresh runs.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>One upgrade in the plans: its next level, or its last when it has them all. Those that can be ordered come first.</summary>
public sealed class UINetworkUpgradesBox : Component, IComparable<UINetworkUpgradesBox>
{
    [Authored]
    Label _textName = null!,
        _textPrice = null!,
        _textRoom = null!;

    [Authored]
    Picture _imageUpgrade = null!;

    [Authored]
    SceneObject priceTag = null!,
        completedImage = null!,
        buildingImage = null!;

    /// <summary>Marks the one whose details show.</summary>
    [Authored]
    SceneObject chosen = null!;

    public NetworkUpgradeId Upgrade { get; private set; }

    public Sprite? Icon => IconsManager.get.GetNetworkIcon(Upgrade, Shown.level_id);

    /// <summary>What keeps the player from ordering it, or when it would be ready.</summary>
    public string State =>
        LocaleManager.getLiteral(
            $"_depot_upgrade_{Obstacle}",
            LocaleManager.getLiteral(Shown.location),
            LocaleManager.formatMoney(Shown.currency),
            LocaleManager.formatMoney(DataManager.get.db.NetworkRoom.First(room => room.room_level == Shown.room_level)!.currency)
        );

    public string Question =>
        PurchaseQuestion.Order(LocaleManager.getLiteral(NetworkManager.GetLocaleUpgrade(Upgrade)), PurchaseQuestion.Coins(Shown.currency));

    static NetworkUpgradeUnlockedDAO Upgrades => DataManager.get.db.NetworkUpgradeUnlocked;

    UpgradeObstacle Obstacle => Upgrades.GetObstacle(Upgrade);

    /// <summary>
    /// With level 1 finished and level 2 of 3 ordered, this gives 2; once 2 is finished, it gives
    /// 3. GetNextLevel finds nothing for a complete upgrade, which is why that case takes the last
    /// ordered level instead.
    /// </summary>
    NetworkUpgradeLevel Shown =>
        Obstacle is UpgradeObstacle.Complete or UpgradeObstacle.BeingBuilt
            ? Upgrades.GetLevel(Upgrade, Upgrades.GetMaxUpgradeLevel(Upgrade, completed: false))!
            : Upgrades.GetNextLevel(Upgrade)!;

    /// <summary>
    /// Has to run before the box is compared or refreshed, because Upgrade is None until then and
    /// all lookups go by it.
    /// </summary>
    public void Initialize(NetworkUpgradeId id, Action onSelect, Action onPress)
    {
        (Upgrade, Object.Name) = (id, id.ToString());
        Get<UIButtonBase>()!.onEnter.AddListener(onSelect);
        Get<UIButtonBase>()!.onClick.AddListener(onPress);
    }

    public int CompareTo(UINetworkUpgradesBox? other)
    {
        if (other == null)
            return 1;
        var network = DataManager.get.network;
        // False sorts before true, so the operands are swapped: if only this box can be ordered,
        // false compared with true gives -1 and puts it first. Ties fall back to the enum's
        // numbers.
        int byState = network.CanBeUpgraded(other.Upgrade).CompareTo(network.CanBeUpgraded(Upgrade));
        return byState != 0 ? byState : Upgrade.CompareTo(other.Upgrade);
    }

    public void MarkChosen(bool isChosen) => chosen.SetActive(isChosen);

    public void Refresh()
    {
        var (level, obstacle) = (Shown, Obstacle);
        int levels = DataManager.get.db.NetworkUpgrade.GetByID(Upgrade)!.max_level;
        // Level 2 of 3 adds " 2/3"; an upgrade with a single level shows its name alone.
        _textName.Text = LocaleManager.getLiteral(NetworkManager.GetLocaleUpgrade(Upgrade)) + (levels > 1 ? $" {level.level_id}/{levels}" : "");
        _textName.Quiet = obstacle == UpgradeObstacle.Room;
        _textRoom.Text = LocaleManager.getLiteral(level.location);
        _textPrice.Text = LocaleManager.formatMoney(level.currency);
        // Looks at money only, so the price can be coloured even when the room is what stands in
        // the way.
        _textPrice.Colour = DataManager.get.money.CanSpendMoney(level.currency) ? null : Theme.CoralDeep;
        _imageUpgrade.Sprite = Icon;
        // Exactly one of these three objects is on, whatever the obstacle.
        priceTag.SetActive(obstacle is not (UpgradeObstacle.Complete or UpgradeObstacle.BeingBuilt));
        completedImage.SetActive(obstacle == UpgradeObstacle.Complete);
        buildingImage.SetActive(obstacle == UpgradeObstacle.BeingBuilt);
    }
}
