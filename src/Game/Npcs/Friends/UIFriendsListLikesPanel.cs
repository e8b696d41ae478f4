using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Npcs;

/// <summary>The presents that the player has found out somebody's taste for, in a row for each taste.</summary>
public sealed class UIFriendsListLikesPanel : Component
{
    /// <summary>Each holds its slots.</summary>
    [Authored]
    SceneObject awesomeGifts = null!,
        likeGifts = null!,
        dislikeGifts = null!,
        detestGifts = null!;

    public void Init(ClipcasterRow contact, List<ClipcastersGift> tastes)
    {
        Fill(awesomeGifts, GiftLevel.Awesome);
        Fill(likeGifts, GiftLevel.Like);
        Fill(dislikeGifts, GiftLevel.Dislike);
        Fill(detestGifts, GiftLevel.Detest);

        void Fill(SceneObject row, GiftLevel level)
        {
            var known = tastes.FindAll(taste => taste.id_clipcaster == contact.id && taste.level == level && taste.discovered);
            foreach (var (index, slot) in row.GetAllInChildren<UIFriendListItemLike>().Index())
                slot.Init(known.ElementAtOrDefault(index)?.item);
        }
    }
}

/// <summary>A present, or a question mark for one that is still to be found.</summary>
public sealed class UIFriendListItemLike : Component
{
    [Authored]
    SceneObject backgroundImage = null!;

    [Authored]
    Picture iconImage = null!;

    public string? Item { get; private set; }

    public void Init(string? item)
    {
        Item = item;
        iconImage.Sprite = item == null ? null : Inventory.LoadItemPrefab(new ItemID(item))?.icon;
        iconImage.Enabled = iconImage.Sprite != null;
        backgroundImage.SetActive(!iconImage.Enabled);
    }
}
