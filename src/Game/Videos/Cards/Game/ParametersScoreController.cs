/*
 * Matches a card's moods to an event's demands without changing any state, so a card can be judged
 * before it is played; AddScore also adds the result to the take's total.
 */
namespace Clipcaster.Game.Videos;

/// <summary>Scores an answer as the clip will show it. Unlike the goals it knows no buffs, and losses always count.</summary>
public sealed class ParametersScoreController(ScreenplayLevel level)
{
    public VODParameterScore ScriptScore { get; } = new(level);

    public static (int Score, List<Emoji> Matched) GetScoreScript(ReactionState card, IReadOnlyList<EmojiAmountOp> demands)
    {
        // A copy, since each matched mood is removed to serve one demand only.
        var left = card.Emojies.ToList();
        var matched = new List<Emoji>();
        int score = 0;
        foreach (var demand in demands)
        {
            if (left.Find(own => own.emoji == demand.emoji) is not { } own)
                continue;
            left.Remove(own);
            score += demand.GetScore(own);
            matched.Add(demand.emoji);
        }
        // Wildcards fill only demands left unmatched, at their own amount: with three demands and
        // one match, at most two count. They don't enter matched.
        score += left.Where(own => own.emoji.isWildCard).Take(demands.Count - matched.Count).Sum(own => own.amount);
        return (score, matched);
    }

    public (int Score, List<Emoji> Matched) AddScore(ReactionState card, IReadOnlyList<EmojiAmountOp> demands)
    {
        var answer = GetScoreScript(card, demands);
        // The total is clamped here, but the caller gets the unclamped score.
        ScriptScore.AddScore(answer.Score);
        return answer;
    }
}
