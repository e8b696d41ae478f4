/*
 * Settles clashes between worn pieces by switching their scene objects on and off. Wear enters a
 * piece in EquippedParts before it calls ActiveBodyPart, because the rules in Show and Hide look
 * up objects and special cases there. Hiding leaves the entry in the map, so a piece can come back
 * until DeleteDisableBodyParts drops it.
 */
using Clipcaster.Game.Items;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>What hides what.</summary>
public sealed partial class PlayerCustomizer
{
    /// <summary>Shows or hides the piece of a type, and with it whatever does not go together.</summary>
    public void ActiveBodyPart(InventoryItemType type, bool active)
    {
        if (active)
            Show(type);
        else
            Hide(type);
    }

    /// <summary>Takes off those of these that are worn, and tells which.</summary>
    public List<InventoryItemType> TakeOff(params ReadOnlySpan<InventoryItemType> types)
    {
        var taken = new List<InventoryItemType>();
        // Order counts, as each Hide can uncover another type: with a dress over a torso, Dress
        // then Torso takes both, but Torso then Dress takes only the dress and leaves the torso
        // showing.
        foreach (var type in types)
            if (IsActive(type))
            {
                Hide(type);
                taken.Add(type);
            }
        return taken;
    }

    void Show(InventoryItemType type)
    {
        // Read before the switch, since the cases below may hide the mask.
        bool masked = IsActive(Mask),
            fullyMasked = masked && !IsSpecialCase(Mask);
        switch (type)
        {
            case Shoes when IsActive(Dress) && IsSpecialCase(Dress):
            case Legs or Torso when IsActive(Dress):
                TakeOffDress();
                break;
            case Dress:
                SetShown(false, Torso, Legs);
                SetShown(!IsSpecialCase(Dress), Shoes);
                SetShown(true, Dress);
                break;
            case Hair when IsActive(Hat):
                SetShown(false, Hat);
                SetShown(true, Hair);
                break;
            case Hair when fullyMasked:
                SetShown(false, Hat);
                Unmask(Hair);
                break;
            case Hat:
                SetShown(false, Hair);
                if (masked)
                    Unmask(Hat);
                else
                    SetShown(true, Hat);
                break;
            case Mask:
                SetShown(false, Hat, Piercing, Beard, Glasses);
                // A special-case mask brings back the hat hidden just above, or the hair if there
                // is no hat; any other hides the head too.
                ShowHead(IsSpecialCase(Mask));
                SetShown(true, Mask);
                break;
            case Piercing or Beard or Glasses when masked:
            case Headphones when fullyMasked:
                Unmask(IsActive(Hat) ? Hat : Hair);
                break;
            default:
                SetShown(true, type);
                break;
        }
    }

    void Hide(InventoryItemType type)
    {
        SetShown(false, type);
        if (type == Dress)
            TakeOffDress();
        else if (type == Hat)
            SetShown(true, Hair);
        else if (type == Mask)
        {
            SetShown(true, Hat, Piercing, Beard, Glasses);
            ShowHead(true);
        }
    }

    void TakeOffDress()
    {
        // The dress must be hidden first: LoadBodyPart comes back through Show, where a visible
        // dress would lead here again.
        SetShown(false, Dress);
        SetShown(true, Torso, Legs, Shoes);
        // What a dress hid was dropped when the outfit was saved; the bare body takes its place.
        foreach (var nude in nudeCharParts)
            if (Inventory.LoadItemData(nude)?.type is { } type && GetBodyPart(type) == null)
                LoadBodyPart(nude);
    }

    void Unmask(InventoryItemType shown)
    {
        SetShown(false, Mask);
        SetShown(true, Piercing, Beard, Glasses, Headphones, shown);
        // Not ShowHead, which picks the hat whenever one exists and would undo a caller's choice
        // of hair.
        ShowHeadMeshes(true);
    }

    /// <summary>What a full mask covers: headphones, hat or hair, and the head itself.</summary>
    void ShowHead(bool shown)
    {
        SetShown(shown, Headphones, HasGameObject(Hat) ? Hat : Hair);
        ShowHeadMeshes(shown);
    }

    void ShowHeadMeshes(bool shown)
    {
        headSkin.Visible = shown;
        faceSkin.OrNull()?.Object.SetActive(shown);
    }

    void SetShown(bool shown, params ReadOnlySpan<InventoryItemType> types)
    {
        // Types not worn, or worn without an object such as skin, are passed over.
        foreach (var type in types)
            GetBodyPart(type)?.GameObj.OrNull()?.SetActive(shown);
    }
}
