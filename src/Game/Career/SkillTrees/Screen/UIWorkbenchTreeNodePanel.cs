/*
 * Fills the detail panel for whatever is selected in a workbench's skill tree. Setup hides the
 * sections, then takes one of two paths, for the whole workbench or for one tier. Both set a
 * header, pass lines to Describe by section, and end with SetOffer, which gets a price or null and
 * a line of text. Nothing is kept between calls, so a purchase shows only after another Setup.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Career;

/// <summary>Tells what the selected workbench, or tier of one, gives.</summary>
public sealed class UIWorkbenchTreeNodePanel : UITreeNodePanel
{
    [Authored]
    List<UIHorizontalBonusPanel> unlockTypePanels = [];

    public override void Setup(DataAsset data)
    {
        // Describe skips a section without lines, so its panel must be hidden here or the previous
        // selection's text would stay.
        unlockTypePanels.ForEach(panel => panel.Object.SetActive(false));
        if (data is WorkbenchTreeData tree)
            SetAsTreeData(tree);
        else
            SetAsNodeData((WorkbenchNodeData)data);
    }

    void SetAsTreeData(WorkbenchTreeData tree)
    {
        SetHeader(tree.icon, tree.Title, tree.IsBought ? LevelShown(tree.Level) : null);
        Describe(WorkbencUnlockType.WORKBENCH, [tree.Description]);
        Describe(WorkbencUnlockType.UPGRADE, [.. tree.PresentRoom.Select(room => RoomIn(room, isOffer: false))]);
        // The price is passed on only if the workbench is unowned, unlockable and not free. "Free"
        // is tested before the requirements, so a free workbench never names its missing
        // screenplay.
        var price = tree.unlockCondition.Price;
        SetOffer(
            !tree.IsBought && tree.CanBeUnlocked && !price.IsNothing ? price : null,
            tree.IsBought ? LocaleManager.getLiteral(tree.IsPlaced ? "_skills_placed" : "_skills_not_placed")
                : price.IsNothing ? LocaleManager.getLiteral("_skills_free")
                : Needs(tree.unlockCondition.GetRequirements())
        );
    }

    void SetAsNodeData(WorkbenchNodeData node)
    {
        SetHeader(node.Icon, node.Title, LevelShown(node.GetTierLevel()));
        // A lookup gives an empty sequence for a missing key, so a tier with only one sort of
        // effect needs no check.
        var effects = node.bonusEffectsPerLvl.ToLookup(effect => effect is UnlockItemsEffectData, effect => effect.Description);
        Describe(WorkbencUnlockType.BOOST, [.. effects[false]]);
        Describe(WorkbencUnlockType.COMPONENTS, [.. effects[true]]);
        Describe(WorkbencUnlockType.UPGRADE, [.. node.parameters.Select(room => RoomIn(room, isOffer: !node.IsUnlocked))]);
        bool isForSale = node.CanPurchase && !UISkills.IsTutorial;
        // Purchasable but not for sale means the tutorial is running. Otherwise the text names
        // what is missing: the workbench itself, or else the parent tier.
        SetOffer(
            isForSale ? node.NextPrice : null,
            node.IsUnlocked ? LocaleManager.getLiteral("_skills_yours")
                : node.CanPurchase ? LocaleManager.getLiteral("_skills_after_lesson")
                : Needs(node.Tree.IsBought ? node.Parent?.Title ?? "" : node.Tree.Title)
        );
    }

    void Describe(WorkbencUnlockType type, List<string> lines)
    {
        // A type that has lines must have a panel in the authored list, or this throws.
        if (lines.Count > 0)
            unlockTypePanels.Find(panel => panel.unlockType == type)!.SetDescription(string.Join('\n', lines));
    }

    /// <summary>The bare workbench is level 1.</summary>
    static string LevelShown(int tier) => $"{LocaleManager.getLiteral("_common_level")} {tier + 2}";

    /// <summary>How much room a tier gives, in words. An offer says so if the player has that much already, bought for the home.</summary>
    static string RoomIn(KeyValuePair<WorkbenchParamKey, int> room, bool isOffer)
    {
        // The enum member's name is part of the text key, so renaming one breaks the lookup.
        string text = LocaleManager.getLiteral(
            $"_skills_room_{room.Key}",
            [.. SlotsOf(room.Key, room.Value).Select(slots => LocaleManager.formatNumber(slots))]
        );
        return isOffer && WorkbenchTreeData.IsGranted(room) ? LocaleManager.getLiteral("_skills_room_reached", text) : text;
    }

    static int[] SlotsOf(WorkbenchParamKey key, int value) =>
        key switch
        {
            // Counted in levels.
            WorkbenchParamKey.ComputerStorageSpace => [DataManager.get.inventory.GetHardwareMaxStorage(value)],
            WorkbenchParamKey.CookingStorageSpace => [InventoryDAO.GetFridgeSize(value), value],
            _ => [value],
        };
}
