using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Videos;

/// <summary>Two ways to choose a card.</summary>
static class CardPlayers
{
    public static ReactionState AtRandom(VODGame take) => GameHost.Current.Random.Pick(take.reactionOptions.reactionsOptions);

    /// <summary>The card whose preview fills most of the open goals; one who sees a goal run full takes that.</summary>
    public static ReactionState BestVisible(VODGame take) =>
        take.reactionOptions.reactionsOptions.MaxBy(card =>
            take.Preview(card)
                .Sum(change =>
                {
                    var goal = take.emojisScore.EmojisNeededState.First(goal => goal.Emoji == change.Emoji);
                    int missing = goal.GoalAmount - goal.CurrentAmount;
                    return missing == 0 ? 0
                        : change.Amount >= missing ? missing + 1
                        : change.Amount;
                })
        )!;

    /// <summary>Plays a take by its rules alone, and answers how many clips it made.</summary>
    public static int PlayOut(VODGame take, Func<VODGame, ReactionState> choose)
    {
        int clips = 0;
        for (int answers = 0; take.LoadNextReactionEvent(); answers++)
        {
            Assert.True(answers < 200, "The take does not end.");
            take.DealHand();
            var answer = take.reactionOptions.reactionsOptions.Count > 0 ? take.OnReactionSelected(choose(take), 1) : take.OnCountdownEnds();
            clips += answer.StaysInRound ? 0 : 1;
        }
        return clips;
    }

    /// <summary>The share of all stars that a way of choosing wins.</summary>
    public static float ShareOfStars(Screenplay screenplay, ScreenplayLevel level, Func<VODGame, ReactionState> choose, int takes)
    {
        int stars = 0;
        for (int seed = 0; seed < takes; seed++)
        {
            GameHost.Current.Random.Seed(seed);
            var take = new VODGame(screenplay, level);
            PlayOut(take, choose);
            stars += take.GoalsReached;
        }
        return (float)stars / takes / level.emojisAmount.Count;
    }
}
