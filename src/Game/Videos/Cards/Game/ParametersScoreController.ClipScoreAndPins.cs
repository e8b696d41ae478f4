namespace Clipcaster.Game.Videos;

/// <summary>
/// The score of a clip, and its pins for the editor. Unlike the goals it knows no buffs, and losses always count. The scale is
/// VideoClipScoreMax in "tables/GameBalance/videos.tsv".
/// </summary>
public sealed class ParametersScoreController(ScreenplayLevel level)
{
    const int FewestPins = 2;
    const int MostPins = 6;

    public VODParameterScore ScriptScore { get; } = new(level);

    /// <summary>How many links a clip offers in the editor.</summary>
    /// <param name="matches">The moods that were hit since the last clip.</param>
    public static int GetPins(int matches) => Math.Clamp((int)MathF.Round(matches * 1.5f), FewestPins, MostPins);

    /// <summary>An answer's score on the scale of clips, where only an answer without any worth is 0.</summary>
    public static int GetClipScore(int score)
    {
        var balance = DataManager.get.db.GameBalance;
        return score <= 0
            ? 0
            : Math.Min((int)MathHelpers.SetRange(score, 0, balance.VideoClipScoreMaxInput, 1, balance.VideoClipScoreMax), balance.VideoClipScoreMax);
    }

    public static (int Score, List<Emoji> Matched) GetScoreScript(ReactionState card, IReadOnlyList<EmojiAmountOp> demands)
    {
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
        score += left.Where(own => own.emoji.isWildCard).Take(demands.Count - matched.Count).Sum(own => own.amount);
        return (score, matched);
    }

    public (int Score, List<Emoji> Matched) AddScore(ReactionState card, IReadOnlyList<EmojiAmountOp> demands)
    {
        var answer = GetScoreScript(card, demands);
        ScriptScore.AddScore(answer.Score);
        return answer;
    }
}
