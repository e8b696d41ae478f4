using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Npcs;

/// <summary>How a person who is made up on the spot is dressed: by chance from the catalogue, within some styles.</summary>
public sealed class GeneratedOutfit
{
    /// <summary>About one in ten of the pieces that one can do without is worn.</summary>
    const float ChanceOfExtra = 0.1f;

    public static readonly IReadOnlyList<InventoryItemType> RequiredBodyPartTypes =
    [
        InventoryItemType.Skin,
        InventoryItemType.Hair,
        InventoryItemType.Eyes,
        InventoryItemType.Mouth,
        InventoryItemType.Torso,
        InventoryItemType.Legs,
        InventoryItemType.Shoes,
    ];

    public static readonly IReadOnlyList<InventoryItemType> OptBodyPartTypes =
    [
        InventoryItemType.Mask,
        InventoryItemType.Hat,
        InventoryItemType.Piercing,
        InventoryItemType.TattooHead,
        InventoryItemType.TattooTorso,
        InventoryItemType.TattooLegs,
        InventoryItemType.Headphones,
        InventoryItemType.Dress,
        InventoryItemType.FacialFeature,
        InventoryItemType.Beard,
        InventoryItemType.Glasses,
    ];

    /// <summary>The styles that the clothes may have; none allows all. With costumes alone, one is always worn.</summary>
    [Authored]
    List<TrendName> validTrends = [TrendName.casual, TrendName.formal, TrendName.sport];

    /// <summary>Pieces that are put on over what was drawn.</summary>
    [Authored]
    public List<ItemID> NPCBodyParts { get; private set; } = [];

    public List<ItemID> GenerateBodyParts(ESex sex)
    {
        // What every player begins in, they alone wear.
        var beginners = DataManager.get.GetStartupDressing(sex);
        var (random, catalogue) = (GameHost.Current.Random, DataManager.get.db.ItemData);
        bool allowsDress = !NPCBodyParts.Exists(part => catalogue.GetByID(part.ToString())?.type is InventoryItemType.Legs or InventoryItemType.Torso);
        var extras = OptBodyPartTypes.Where(type =>
            type switch
            {
                InventoryItemType.Dress => allowsDress && (validTrends is [TrendName.cosplay] || random.Chance(ChanceOfExtra)),
                InventoryItemType.Beard => random.Chance(ChanceOfExtra) && sex != ESex.Female,
                _ => random.Chance(ChanceOfExtra),
            }
        );
        List<ItemID> parts =
        [
            .. RequiredBodyPartTypes
                .Concat(extras)
                .Select(type =>
                    catalogue.All(item =>
                        item.valid_for_randoms
                        && item.type == type
                        && (item.sex & (int)sex) != 0
                        && HasValidStyle(item)
                        && !(type == InventoryItemType.Torso && beginners.Contains(item.ItemID))
                    )
                )
                .Where(candidates => candidates.Count > 0)
                .Select(candidates => random.Pick(candidates).ItemID),
        ];
        // The form of body and head follows from the clothes. Drawing it by chance would change every draw after this one.
        int number = parts.Sum(part => part.ToString().Length);
        foreach (var type in (ReadOnlySpan<InventoryItemType>)[InventoryItemType.Body, InventoryItemType.Head])
        {
            var forms = catalogue.All(item => item.type == type);
            parts.Add(forms[number % forms.Count].ItemID);
            number /= 3;
        }
        return parts;
    }

    bool HasValidStyle(ItemData item) =>
        item.type is not (InventoryItemType.Shoes or InventoryItemType.Legs or InventoryItemType.Torso or InventoryItemType.Dress)
        || validTrends.Count == 0
        || validTrends.Exists(style => style == item.trend_0 || style == item.trend_1 || style == item.trend_2);
}
