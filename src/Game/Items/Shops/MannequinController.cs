using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Items;

/// <summary>A shop's dummy, which puts on an outfit by chance.</summary>
public sealed class MannequinController : Component
{
    [Authored]
    PlayerCustomizer customizer = null!;

    /// <summary>The body of the dummy, seen wherever the clothes leave it bare.</summary>
    [Authored]
    SkinnedRenderer skinRend = null!;

    [Authored]
    Animator animator = null!;

    /// <summary>One thing of each kind that is not sold out, and either a dress or a top with trousers.</summary>
    public static List<ItemID> PickOutfit(List<CatalogueItem> catalogueItems)
    {
        var offered = catalogueItems.Where(entry => entry.Stock != 0 && !entry.Item.ToString().Contains("none", StringComparison.Ordinal)).ToList();
        offered.Shuffle();
        var outfit = offered
            .Select(entry => DataManager.get.db.ItemData.GetByID(entry.Item.ToString()))
            .OfType<ItemData>()
            .Where(item => BodyPart.MannequinParts.Contains(item.type))
            .DistinctBy(item => item.type)
            .ToDictionary(item => item.type, item => item.ItemID);
        bool hasSeparates = outfit.ContainsKey(InventoryItemType.Torso) && outfit.ContainsKey(InventoryItemType.Legs);
        if (outfit.ContainsKey(InventoryItemType.Dress) && (!hasSeparates || GameHost.Current.Random.Chance(0.5f)))
        {
            outfit.Remove(InventoryItemType.Torso);
            outfit.Remove(InventoryItemType.Legs);
        }
        else
            outfit.Remove(InventoryItemType.Dress);
        return [.. outfit.Values];
    }

    public void Setup(List<CatalogueItem> catalogueItems, string animationPoseName)
    {
        customizer.ApplySkinRend(skinRend);
        customizer.LoadCustomization(PickOutfit(catalogueItems), initEquippedParts: false);
        SetPose(animationPoseName);
    }

    /// <summary>Holds one moment of the animation.</summary>
    public void SetPose(string animationPoseName)
    {
        if (animationPoseName != "")
            animator.Play(animationPoseName);
        animator.Speed = 0;
    }
}
