namespace Clipcaster.Game.Videos;

/// <summary>
/// Draws the rounds of a take: a greeting, what comes between, a goodbye. How many there are is nReactEvts in
/// "Screenplays/Recordings.xml"; what may happen is in "ReactionEvents".
/// </summary>
public static class ReactionEventsController
{
    /// <summary>No event comes twice; where there are too few, the take is shorter.</summary>
    public static List<ReactionEvent> GenReactionEvents(Screenplay screenplay, ScreenplayLevel level)
    {
        var candidates = ReactionUnlockedDAO.GetReactionEvents(screenplay, DataManager.get.vidoraChannel.followers, level);
        candidates.Shuffle();
        var drawn = new List<ReactionEvent>();
        for (int i = 0; i < level.nReactEvts; i++)
            if (GetReactionEvent(candidates, GetReactionType(i, level.nReactEvts), i) is { } next)
                drawn.Add(next);
        if (DataManager.get.DEBUG)
            Log.Info("BALANCE reactionEvents = " + string.Join(", ", drawn));
        return drawn;
    }

    static ReactionType GetReactionType(int index, int numReactionEvents) =>
        index == 0 ? ReactionType.Start
        : index == numReactionEvents - 1 ? ReactionType.End
        : ReactionType.Mid;

    /// <summary>One take after another begins and ends with another question; those between are many.</summary>
    static ReactionEvent? GetReactionEvent(List<ReactionEvent> reactions, ReactionType type, int index)
    {
        var fitting = reactions.FindAll(candidate => candidate.reactionType == type);
        return type == ReactionType.Mid ? fitting.ElementAtOrDefault(index)
            : fitting is [] ? null
            : Wordings.Next("round_" + type, fitting, candidate => candidate.Name);
    }
}
