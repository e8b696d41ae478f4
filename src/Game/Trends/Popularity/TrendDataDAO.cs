using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

public sealed class TrendDataDAO(DAO db) : DAOTable<TrendData, int>(db, isReadOnly: true)
{
    // The rows by trend, since every chip and every score asks for one.
    readonly Dictionary<TrendName, TrendData> byTrend = [];

    /// <summary>The first row of a trend, or none.</summary>
    public TrendData? GetByTrend(TrendName trend) => byTrend.GetValueOrDefault(trend);

    /// <summary>The trend that goes with how the player gets on with this character.</summary>
    public TrendData? GetByCharacter(ClipcasterID character) => First(row => row.character == character);

    /// <summary>The first of these trends that is of one of the sub types.</summary>
    public TrendName? FirstOfSubType(IEnumerable<TrendName>? trends, params TrendSubType[] subTypes) =>
        trends?.Select(GetByTrend).FirstOrDefault(row => row != null && subTypes.Contains(row.sub_type))?.trend;

    /// <summary>Who of the people that are about stands for this trend; nobody unless it is about a person.</summary>
    public ClipcasterID GetClipcasterID(TrendName trend) =>
        GetByTrend(trend) is { type: TrendType.People } ? TrendingPerson.All().FirstOrDefault(person => person.Trend == trend).Id : ClipcasterID.None;

    public override void Clean()
    {
        base.Clean();
        byTrend.Clear();
    }

    protected override void WhenStored(TrendData o) => byTrend.TryAdd(o.trend, o);
}
