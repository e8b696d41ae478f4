using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.FreeRoam;

/// <summary>What the last thief took, in a sentence.</summary>
public sealed class TheftReportNode : BaseVariableNode
{
    static readonly LocaleKey ofNothing = LocaleKey.Parse("_drone_dialogue_theft_asleep"),
        ofMoney = LocaleKey.Parse("_drone_dialogue_theft_money"),
        ofItem = LocaleKey.Parse("_drone_dialogue_theft_item");

    [Output]
    string text =>
        Data.db.ItemData.GetByID(Data.db.VariableString.GetVariable(Theft.LostItem)) is { } item ? LocaleManager.getLiteral(ofItem.key, item.NameLocale)
        : Data.db.Variable.GetVariable(Theft.LostMoney) is > 0 and var sum ? LocaleManager.getLiteral(ofMoney.key, LocaleManager.formatMoney(sum))
        : ofNothing.locale;
}
