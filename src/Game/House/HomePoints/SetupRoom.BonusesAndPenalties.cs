using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>A bonus or penalty as it stands in one room.</summary>
/// <param name="Modifier">Points or percent; 0 while it does not apply.</param>
public sealed record RoomBonus(HomeSetupBonuses Kind, int Modifier)
{
    public bool IsActive => Modifier != 0;
    public string Text => (Modifier > 0 ? "+" : "") + LocaleManager.formatNumber(Modifier) + (Kind.is_bonus_in_percentage ? " %" : "");
}

/// <summary>
/// The score of one room: the points of its pieces, changed by how they go together. What brings how much is in the table
/// HomeSetupGameBalance.
/// </summary>
public sealed class SetupRoom
{
    /// <summary>The number of different pieces from which on a collection counts as the style of a room.</summary>
    const int Crowd = 3;

    const int OnTable = 2;

    readonly List<(Inventory Row, ItemData Data)> pieces = [];
    readonly Dictionary<ItemCollection, int> collections;
    readonly GridArea area;

    public SetupRoom(IEnumerable<Inventory> rows, GridArea area)
    {
        this.area = area;
        foreach (var row in rows)
            if (Db.ItemData.GetByID(row.id_item) is { } data)
                pieces.Add((row, data));
        collections = pieces
            .Select(piece => piece.Data)
            .Distinct()
            .Where(data => !HomeSetupManager.IsCollectionNone(data.collection))
            .CountBy(data => data.collection)
            .ToDictionary();
        ItemPoints = pieces.Sum(piece => piece.Data.home_points + HomeSetupManager.GetWorkbenchPartsHomePoints(piece.Row));
        Bonuses = [.. Db.HomeSetupBonuses.Fill().Select(kind => new RoomBonus(kind, LookUp(kind.id, Measure(kind.id))))];
        Score = Apply(ItemPoints, Bonuses);
    }

    public int ItemPoints { get; }
    public List<RoomBonus> Bonuses { get; }
    public int Score { get; }

    static DAO Db => DataManager.get.db;

    /// <summary>Adds the fixed points first, then applies the percentages one after the other.</summary>
    public static int Apply(int points, List<RoomBonus> bonuses) =>
        bonuses
            .OrderBy(bonus => bonus.Kind.is_bonus_in_percentage)
            .Aggregate(points, (sum, bonus) => sum + (bonus.Kind.is_bonus_in_percentage ? sum * bonus.Modifier / 100 : bonus.Modifier));

    /// <summary>The bonuses and penalties that apply because of this piece, among others.</summary>
    public IEnumerable<RoomBonus> GetBonusesOf(ItemData item, Inventory row) =>
        Bonuses.Where(bonus =>
            bonus is { IsActive: true, Kind.shown_in_ui: true }
            && bonus.Kind.id switch
            {
                SetupBonusID.Collection => collections.OrderBy(entry => entry.Key).MaxBy(entry => entry.Value).Key == item.collection,
                SetupBonusID.DecoratedWalls => item.is_wall_item,
                SetupBonusID.Disorder => row.id != 0 && LiesAround((row, item)),
                SetupBonusID.DiffCollection => collections.GetValueOrDefault(item.collection) >= Crowd,
                _ => false,
            }
        );

    /// <summary>How to win the bonuses that the room lacks.</summary>
    public List<string> GetPositiveAdvices() =>
        [.. Bonuses.Where(bonus => bonus.Kind.positive_bonus && !bonus.IsActive).Select(bonus => bonus.Kind.bonus_advice)];

    /// <summary>How to be rid of the worst penalty, a percentage before any other; null without one.</summary>
    public string? GetWorstActivePenalty() =>
        Bonuses
            .Where(bonus => !bonus.Kind.positive_bonus && bonus.IsActive)
            .OrderByDescending(bonus => (bonus.Kind.is_bonus_in_percentage, Math.Abs(bonus.Modifier)))
            .FirstOrDefault()
            ?.Kind.bonus_advice;

    /// <summary>The bonus for a value: that of the last threshold that it reaches.</summary>
    static int LookUp(SetupBonusID kind, float value) =>
        (int)(
            Db.HomeSetupGameBalance.Last(level =>
                level.bonus_id == kind && level.min_amount <= value && (level.max_amount == -1 || value <= level.max_amount)
            )?.bonus_value
            ?? 0
        );

    static bool LiesAround((Inventory Row, ItemData Data) piece) =>
        piece.Data.is_decoration
        && piece.Row.level != OnTable
        && Db.HomeSetupGameBalance.First(level => level.bonus_id == SetupBonusID.Disorder) is { } first
        && first.target.Split(',', StringSplitOptions.TrimEntries).Contains(piece.Data.type.ToString());

    static int FloorTaken((Inventory Row, ItemData Data) piece) =>
        piece.Data.is_wall_item || piece.Data.sub_type == FurnitureItemType.Carpet || piece.Row.level == OnTable ? 0 : piece.Data.width * piece.Data.height;

    float Measure(SetupBonusID kind) =>
        kind switch
        {
            SetupBonusID.Collection => collections.Values.DefaultIfEmpty().Max(),
            SetupBonusID.DecoratedWalls => pieces.Count(piece => piece.Data.is_wall_item),
            SetupBonusID.Disorder => pieces.Count(LiesAround),
            SetupBonusID.Spacing => pieces.Sum(FloorTaken) * 100f / (area.width * area.height),
            SetupBonusID.NoLight => pieces.Count(piece => piece.Data.sub_type == FurnitureItemType.Illumination),
            SetupBonusID.DiffCollection => collections.Values.Count(count => count >= Crowd),
            _ => 0,
        };
}
