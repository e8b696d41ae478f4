using System.Numerics;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>Moods side by side, each with a number: on a card, or in a demand of the audience.</summary>
public sealed class UIMoodRow : Component
{
    const float Faded = 0.3f;

    readonly List<PoolMember> shown = [];

    /// <summary>Has a picture and a label.</summary>
    [Authored]
    Template mood = null!;

    /// <summary>From this many on they shrink to fit.</summary>
    [Authored]
    int roomFor = 5;

    /// <summary>Shows what a card is worth by itself.</summary>
    public void ShowAmounts(IReadOnlyList<EmojiAmount> amounts) =>
        Show([.. amounts.Select(own => (own.emoji, LocaleManager.formatNumber(own.amount), (SKColor?)null))]);

    public void ShowMoods(IEnumerable<Emoji> moods) => Show([.. moods.Select(emoji => (emoji, "", (SKColor?)null))]);

    public void ShowDemands(IReadOnlyList<EmojiAmountOp> demands) =>
        Show([
            .. demands.Select(demand =>
                (demand.emoji, demand.isMultiplication ? "×" + demand.amount : Signed(demand.amount), demand.amount < 0 ? Theme.CoralDeep : (SKColor?)null)
            ),
        ]);

    /// <summary>Shows what a card would give now. Moods that nobody asks for fade and lose their number.</summary>
    public void ShowChanges(IReadOnlyList<EmojiAmount> amounts, List<GoalChange> changes)
    {
        var own = amounts.Select(amount => changes.Find(change => change.Source == amount)).ToList();
        Show([.. amounts.Zip(own, (amount, change) => (change.Emoji ?? amount.emoji, Signed(change.Amount), (SKColor?)ColourOf(change)))]);
        for (int i = 0; i < own.Count; i++)
            shown[i].Get<CanvasGroup>()!.Alpha = own[i].Amount == 0 ? Faded : 1;
    }

    /// <summary>A number with its sign, such as "+2" or "−1"; empty for 0.</summary>
    public static string Signed(int amount) => amount == 0 ? "" : (amount > 0 ? "+" : "−") + Math.Abs(amount);

    static SKColor ColourOf(GoalChange change) =>
        change.Amount < 0 ? Theme.CoralDeep
        : change.IsGoalReached ? Theme.Faded
        : Theme.TealDeep;

    void Show(List<(Emoji Emoji, string Text, SKColor? Colour)> entries)
    {
        SimplePool.Fill(shown, mood, Object, entries.Count);
        for (int i = 0; i < entries.Count; i++)
        {
            var entry = shown[i].Object;
            var number = entry.GetInChildren<Label>(includeInactive: true)!;
            (number.Text, number.Colour) = (entries[i].Text, entries[i].Colour);
            number.Object.SetActive(number.Text != "");
            entry.GetInChildren<Picture>(includeInactive: true)!.Sprite = entries[i].Emoji.icon;
            entry.Get<CanvasGroup>()!.Alpha = 1;
        }
        Object.LocalScale = new Vector3(MathF.Min(1, (roomFor + 0.2f) / Math.Max(1, entries.Count)));
    }
}
