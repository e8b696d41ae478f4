namespace Clipcaster.Game.Videos;

/// <summary>
/// Draws the rounds of a take: a greeting, what comes between, a goodbye. How many there are is nReactEvts in
/// "Screenplays/Recordings.xml"; what may happen is in "ReactionEvents".
/// </summary>
public static class ReactionEventsController
{
    /// <summary>Where a save remembers what the last take asked between its greeting and its goodbye.</summary>
    const string LastAsked = "last_asked";

    /// <summary>No event comes twice; where there are too few, the take is shorter. What the last take had comes only after all others.</summary>
    public static List<ReactionEvent> GenReactionEvents(Screenplay screenplay, ScreenplayLevel level)
    {
        var variables = DataManager.get.db.VariableString;
        string[] asked = (variables.GetByID(LastAsked)?.value ?? "").Split(' ');
        var candidates = ReactionUnlockedDAO.GetReactionEvents(screenplay, DataManager.get.vidoraChannel.followers, level);
        candidates.Shuffle();
        var middle = candidates.FindAll(IsMiddle).OrderBy(candidate => asked.Contains(candidate.Name)).ToList();
        var drawn = new List<ReactionEvent>();
        for (int i = 0; i < level.nReactEvts; i++)
        {
            var type = GetReactionType(i, level.nReactEvts);
            if ((type == ReactionType.Mid ? middle.ElementAtOrDefault(i - 1) : Next(candidates, type)) is { } next)
                drawn.Add(next);
        }
        variables.SetVariable(LastAsked, string.Join(' ', drawn.Where(IsMiddle).Select(round => round.Name)));
        if (DataManager.get.DEBUG)
            Log.Info("BALANCE reactionEvents = " + string.Join(", ", drawn));
        return drawn;
    }

    static ReactionType GetReactionType(int index, int numReactionEvents) =>
        index == 0 ? ReactionType.Start
        : index == numReactionEvents - 1 ? ReactionType.End
        : ReactionType.Mid;

    static bool IsMiddle(ReactionEvent candidate) => candidate.reactionType == ReactionType.Mid;

    /// <summary>Greetings and goodbyes are few, so they take turns.</summary>
    static ReactionEvent? Next(List<ReactionEvent> candidates, ReactionType type) =>
        candidates.FindAll(candidate => candidate.reactionType == type) is { Count: > 0 } fitting
            ? Wordings.Next("round_" + type, fitting, candidate => candidate.Name)
            : null;
}
