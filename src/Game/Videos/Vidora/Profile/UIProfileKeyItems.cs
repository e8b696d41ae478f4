using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What the player keeps in their wallet, with a few words on the thing in focus.</summary>
public sealed class UIProfileKeyItems : Component
{
    [Authored]
    Template _prefabKeyItem = null!,
        freePlace = null!;

    [Authored]
    SceneObject _anchorKeyItems = null!;

    [Authored]
    int slots = 9;

    [Authored]
    Label details = null!;

    /// <summary>Answers the first box, if there is one.</summary>
    public SceneObject? Init()
    {
        var db = DataManager.get.db;
        var items = db
            .Inventory.All(row => row.space == InventorySpace.Wallet && db.ItemData.GetByID(row.id_item) != null)
            .Select(row => new ItemID(row.id_item))
            .Take(slots)
            .ToList();
        foreach (var item in items)
        {
            var box = _prefabKeyItem.Instantiate<UIButtonBase>(_anchorKeyItems)!;
            box.Object.Find("Picture")!.Get<Picture>()!.Sprite = Inventory.LoadItemPrefab(item)?.icon;
            box.onEnter.AddListener(() => Describe(item));
        }
        for (int place = items.Count; place < slots; place++)
            freePlace.Instantiate(_anchorKeyItems);
        if (items.Count == 0)
        {
            details.Text = LocaleManager.getLiteral("_ui_profile_wallet_empty");
            return null;
        }
        Describe(items[0]);
        return _anchorKeyItems.Children[0];
    }

    void Describe(ItemID item) => details.Text = $"<b>{item.Locale}</b>  {item.LocaleDesc}";
}
