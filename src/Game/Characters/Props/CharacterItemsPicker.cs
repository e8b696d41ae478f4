using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Characters;

/// <summary>Shows what a character picks up, gives or is given, until it vanishes with a puff.</summary>
public sealed class CharacterItemsPicker : Component
{
    const float VanishTime = 0.25f;

    /// <summary>A puff switches itself off when it is over, and is used again.</summary>
    readonly List<SceneObject> _effects = [];
    Item? _thisItem;
    bool holdsGift;

    [Authored]
    Template PickEffect = null!;

    /// <summary>Answers what a gift hands over.</summary>
    public Func<Item?>? GiftItemGetter { get; set; }

    /// <summary>Who gets the gift.</summary>
    public CharacterBase? Receiver { get; set; }

    public SceneObject? AnchorItem { get; private set; }

    /// <summary>The shown copy. Setting an item shows a copy of it where it lies.</summary>
    public Item? Item
    {
        get => _thisItem.OrNull();
        set
        {
            if (value == _thisItem)
                return;
            _thisItem.OrNull()?.Object.Destroy();
            AnchorItem.OrNull()?.Destroy();
            (_thisItem, AnchorItem) = (null, null);
            if (value == null)
                return;
            AnchorItem = new SceneObject("AnchorItem")
            {
                Position = value.Object.Position + value.GetCenterOffset(),
                Rotation = value.Object.Rotation,
                LocalScale = WorldScale(value.Object),
            };
            _thisItem = value.Instantiate(AnchorItem);
            _thisItem.Object.Position = value.Object.Position;
            (_thisItem.Object.LocalRotation, _thisItem.Object.LocalScale) = (Quaternion.Identity, Vector3.One);
        }
    }

    /// <summary>Clips call this, like the next two, at the moment at which the hand arrives.</summary>
    public void PickItem() => ApplyItemAnimation();

    public void GiftItem()
    {
        if (Receiver.OrNull() is not { itemsPicker: { } picker } other)
            return;
        if (GiftItemGetter?.Invoke() is { } item)
            picker.Take(item, other, Get<HooksManager>()!.itemEquippedTransform.Position);
        PlayerManager.get.UnEquipItem();
    }

    /// <summary>Whoever was given something has looked at it.</summary>
    public void ReceiveGiftedItem()
    {
        if (!holdsGift)
            return;
        holdsGift = false;
        var hands = Get<HooksManager>()!;
        Item = hands.EquippedItemInstance.OrNull()?.GetInChildren<Item>();
        hands.UnequipItem();
        Object.GetInParents<Attention>()?.FixOn(null);
        ApplyItemAnimation();
    }

    /// <summary>Takes it out of the giver's hands and looks at it.</summary>
    void Take(Item item, CharacterBase self, Vector3 from)
    {
        holdsGift = true;
        var hands = Get<HooksManager>()!;
        hands.EquipItem(item);
        Get<IkControl>()!.TakeFrom(from);
        self.Get<Attention>()?.FixOn(hands.EquippedItemInstance);
    }

    void ApplyItemAnimation()
    {
        if (!Item.Exists() || AnchorItem is not { } anchor)
            return;
        ShowEffect(PickEffect, anchor);
        anchor
            .ScaleTo(0, VanishTime)
            .Eased(Ease.InBack)
            .WhenDone(() =>
            {
                if (AnchorItem == anchor)
                    Item = null;
            });
    }

    static Vector3 WorldScale(SceneObject item)
    {
        var world = item.World;
        return new(
            new Vector3(world.M11, world.M12, world.M13).Length(),
            new Vector3(world.M21, world.M22, world.M23).Length(),
            new Vector3(world.M31, world.M32, world.M33).Length()
        );
    }

    void ShowEffect(Template template, SceneObject at)
    {
        if (_effects.Find(effect => effect is { IsDestroyed: false, ActiveSelf: false }) is { } free)
        {
            (free.Position, free.Rotation) = (at.Position, at.Rotation);
            free.SetActive(true);
            return;
        }
        _effects.Add(template.Instantiate(null, at.Position, at.Rotation));
    }
}
