namespace Clipcaster.Game.Videos;

/// <summary>How a round was answered.</summary>
/// <param name="Card">None when the time ran out.</param>
/// <param name="Matches">The moods that were hit since the last clip.</param>
/// <param name="StaysInRound">The same event is answered again, so no clip is made yet.</param>
public sealed record CardAnswer(Reaction? Card, ReactionEvent Event, int Score, List<Emoji> Matches, bool StaysInRound = false)
{
    public int Pins => ParametersScoreController.GetPins(Matches.Count);

    public int ClipScore => ParametersScoreController.GetClipScore(Score);
}
