namespace Clipcaster.Game.Videos;

/// <summary>
/// Draws the rounds of a take: a greeting, what comes between, a goodbye. How many there are is nReactEvts in
/// "Screenplays/Recordings.xml"; what may happen is in "ReactionEvents".
/// </summary>
public static class ReactionEventsController
{
    /// <summary>No event comes again before all others that fit have had their turn; where there are too few, the take is shorter.</summary>
    public static List<ReactionEvent> GenReactionEvents(Screenplay screenplay, ScreenplayLevel level)
    {
        var candidates = ReactionUnlockedDAO.GetReactionEvents(screenplay, DataManager.get.vidoraChannel.followers, level);
        var drawn = new List<ReactionEvent>();
        for (int i = 0; i < level.nReactEvts; i++)
        {
            var type = GetReactionType(i, level.nReactEvts);
            var fitting = candidates.FindAll(candidate => candidate.reactionType == type && !drawn.Contains(candidate));
            if (fitting is not [])
                drawn.Add(Wordings.Next("round_" + type, fitting, candidate => candidate.Name));
        }
        if (DataManager.get.DEBUG)
            Log.Info("BALANCE reactionEvents = " + string.Join(", ", drawn));
        return drawn;
    }

    static ReactionType GetReactionType(int index, int numReactionEvents) =>
        index == 0 ? ReactionType.Start
        : index == numReactionEvents - 1 ? ReactionType.End
        : ReactionType.Mid;
}
