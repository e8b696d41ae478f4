using Clipcaster.Engine.Input;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Videos;

/// <summary>
/// Decides what each line of a stream asks for. Runs of lines are parted by a breather of three; within them a few lines by chance
/// alternate with a pattern. The patterns are in the table StreammingInputPatterns.
/// </summary>
/// <param name="goals">One for each lane that is in play.</param>
public sealed class StreamComposer(IReadOnlyList<EmojiScoreState> goals, List<InputsPattern> patterns)
{
    const int ShortestRun = 5;
    const int LongestRun = 14;
    const int Breather = 3;
    const int MostRepeats = 2;

    readonly Queue<InputAction> NextActions = [];

    /// <summary>Lines left of the run; below 1 it counts through the breather.</summary>
    int showNextComment = -Breather;
    int nextPatternCountdown;
    int patternInputsLeft;
    int lastPatternIndex;
    int oldIndex;
    int indexRepeated;

    static StreamingManager Tuning => DataManager.get.streaming;
    static GameRandom Chance => GameHost.Current.Random;

    public ChatComment Compose(ChatComment comment)
    {
        if (showNextComment <= -Breather)
            showNextComment = Chance.Inclusive(ShortestRun, LongestRun);
        int place = showNextComment--;
        if (place <= 0)
            return comment with { IsBlank = place != -1 };
        return patternInputsLeft > 0 ? FromPattern(comment) : ByChance(comment);
    }

    ChatComment FromPattern(ChatComment comment)
    {
        patternInputsLeft--;
        if (NextActions.Count == 0)
            AddNewPattern();
        int lane = Array.IndexOf(InputsPattern.Directions, NextActions.Dequeue());
        if (lane >= goals.Count)
            lane = GetNextInputIndex();
        return comment with { Asks = InputsPattern.Directions[lane], Lane = lane, IsOfPattern = true };
    }

    ChatComment ByChance(ChatComment comment)
    {
        if (nextPatternCountdown < 1)
            nextPatternCountdown = Chance.Range(Tuning.MinRandomInputBeforeNextPattern, Tuning.MaxRandomInputBeforeNextPattern);
        if (--nextPatternCountdown < 1 && patterns.Count > 0)
            patternInputsLeft = Tuning.numberOfInputsInAPattern;
        int lane = GetNextInputIndex();
        return comment with { Asks = comment.Row.type == ChatLogType.Good ? InputManager.inputs.UI.TouchCircle : InputsPattern.Directions[lane], Lane = lane };
    }

    /// <summary>Draws a lane that still has a goal to fill, and not the same one too often.</summary>
    int GetNextInputIndex()
    {
        var open = Enumerable.Range(0, goals.Count).Where(lane => !goals[lane].IsComplete()).ToList();
        if (open.Count == 0)
            return oldIndex;
        int next = Chance.Pick(open);
        if (next == oldIndex && ++indexRepeated > MostRepeats && open.Count > 1)
        {
            open.Remove(oldIndex);
            (next, indexRepeated) = (Chance.Pick(open), 0);
        }
        return oldIndex = next;
    }

    /// <summary>Adds a pattern: never the same twice in a row if there is another.</summary>
    void AddNewPattern()
    {
        var others = Enumerable.Range(0, patterns.Count).Where(index => index != lastPatternIndex).ToList();
        lastPatternIndex = others.Count > 0 ? Chance.Pick(others) : 0;
        patterns[lastPatternIndex].inputs.ForEach(NextActions.Enqueue);
    }
}
