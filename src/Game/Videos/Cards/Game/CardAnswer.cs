namespace Clipcaster.Game.Videos;

/// <summary>How a round was answered.</summary>
/// <param name="Card">None when the time ran out.</param>
/// <param name="Matches">The moods that were hit since the last clip.</param>
/// <param name="StaysInRound">The same event is answered again, so no clip is made yet.</param>
public sealed record CardAnswer(Reaction? Card, ReactionEvent Event, int Score, List<Emoji> Matches, bool StaysInRound = false)
{
    const int FewestPins = 2;
    const int MostPins = 6;

    /// <summary>How many links its clip offers in the editor.</summary>
    public int Pins => Math.Clamp((int)MathF.Round(Matches.Count * 1.5f), FewestPins, MostPins);

    /// <summary>The score on the scale of clips, where only an answer without any worth is 0.</summary>
    public int ClipScore
    {
        get
        {
            var balance = DataManager.get.db.GameBalance;
            return Score <= 0
                ? 0
                : Math.Min((int)MathHelpers.SetRange(Score, 0, balance.VideoClipScoreMaxInput, 1, balance.VideoClipScoreMax), balance.VideoClipScoreMax);
        }
    }
}
