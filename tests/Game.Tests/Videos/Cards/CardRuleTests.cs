/*
 * Checks the rules of the card game behind a take: how a card moves the goals, which questions
 * come up, what special cards do to the hand, and how many stars a way of playing wins. Small
 * helpers turn shorthand such as "L2 S1" into game objects and back into plain numbers; they load
 * assets from the current game, so a TestGame has to be running before they are called. Tests of
 * whole takes go through the rounds in a fixed order: load the next event, deal the hand, then
 * answer or let the countdown end. CardPlayers plays such takes to their end for the tests of
 * length and balance.
 */
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class CardRuleTests
{
    /// <summary>
    /// A letter other than the four named ones gives the wildcard, so a slip in the shorthand does
    /// not raise an error.
    /// </summary>
    static Emoji Mood(char letter) =>
        GameHost.Current.Assets.Load<Emoji>(
            letter switch
            {
                'L' => "EmojiLaugh",
                'S' => "EmojiSurprise",
                'V' => "EmojiLove",
                'C' => "EmojiCalm",
                _ => "EmojiWild",
            }
        )!;

    /// <summary>"L2 W1" is two of laughter and a wildcard.</summary>
    static List<EmojiAmount> Amounts(string text) => [.. text.Split(' ').Select(part => new EmojiAmount(Mood(part[0]), int.Parse(part[1..])))];

    /// <summary>"L*2 S-1" doubles laughter and punishes surprise.</summary>
    static List<EmojiAmountOp> Demands(string text) =>
        [
            .. text.Split(' ')
                .Select(part => new EmojiAmountOp
                {
                    emoji = Mood(part[0]),
                    amount = int.Parse(part[1..].TrimStart('*')),
                    isMultiplication = part[1] == '*',
                }),
        ];

    /// <summary>
    /// Takes one to four amounts, for goals of ten each in the order L, S, V, C. Goals(4, 4, 4) has
    /// no goal for calm, and a fifth amount would fail at the slice.
    /// </summary>
    static EmojisScoreController Goals(params int[] reached)
    {
        var goals = new EmojisScoreController(new ScreenplayLevel { emojisAmount = Amounts("L10 S10 V10 C10")[..reached.Length] });
        foreach (var (goal, amount) in goals.EmojisNeededState.Zip(reached))
            goal.AddEmoji(goal.Emoji, amount);
        return goals;
    }

    /// <summary>
    /// Keeps the order of Goals, so that results can be compared place by place.
    /// </summary>
    static int[] Reached(EmojisScoreController goals) => [.. goals.EmojisNeededState.Select(goal => goal.CurrentAmount)];

    [Fact]
    public void A_card_moves_the_goals_by_what_the_audience_makes_of_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        (string Card, string Demands, int Buff, float Soft, bool Losses, int[] Goals, int Script)[] cases =
        [
            ("L2 S1", "L+1 V+2", 0, 1, true, [7, 4, 4], 3),
            ("L2 S1", "L*2 S-2", 0, 1, true, [8, 2, 4], 2),
            ("L2 S1", "L*2 S-2", 0, 1, false, [8, 4, 4], 2),
            ("S3", "S-1", 0, 0.5f, true, [4, 3, 4], -3),
            ("S1", "S-1", 1, 1, true, [4, 2, 4], -1),
            ("S3", "S-3", 0, 1, true, [4, 0, 4], -9),
            ("L2", "L*0", 2, 1, true, [6, 4, 4], 0),
            ("W1", "L+3 S+2", 2, 1, true, [7, 4, 4], 1),
            ("L2 W1", "L+1 V+2", 0, 1, true, [7, 4, 6], 4),
            // Nine of ten is not past nine tenths.
            ("L4 S5", "L+1 S+1", 0, 1, true, [9, 10, 4], 11),
        ];
        // Row two: laughter gains 2 * 2 = 4 and reaches 8, surprise loses 1 * 2 and falls to 2, so
        // the script scores 4 - 2 = 2. With losses off surprise stays at 4, but the score is still
        // 2. In the first row surprise is not asked for and moves nothing.
        foreach (var (amounts, demands, buff, soft, losses, expected, script) in cases)
        {
            // The modifier softens losses at the goals alone: three surprises at -1 lose 1.5, cut
            // to 1, while the script still scores -3.
            var card = new ReactionState(new Reaction { emojis = Amounts(amounts) }) { negativeModifier = soft };
            // A buff counts for the goals but not for the script: one surprise with a buff of 1
            // loses 2 there and scores -1.
            card.BuffAmount(buff, onlyOneRound: true);
            var goals = Goals(4, 4, 4);
            goals.AddReactionScore(card, Demands(demands), losses);
            // The inputs stand on both sides so that a failure names its row.
            Assert.Equal(
                (amounts, demands, string.Join(' ', expected), script),
                (amounts, demands, string.Join(' ', Reached(goals)), ParametersScoreController.GetScoreScript(card, Demands(demands)).Score)
            );
        }
    }

    [Fact]
    public void Takes_greet_ask_and_take_leave_with_other_questions_than_the_last_ones_and_nobody_is_sent_to_bed_at_noon()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        // One who has just begun has the fewest questions, and one of the highest level the longest takes.
        foreach (var (followers, level) in new[] { (0, 0), (0, 2), (100_000, 2) })
        {
            DataManager.get.vidoraChannel.followers = followers;
            var screenplay = Screenplay.Load("JustChatting")!;
            // The list is made at once, because a lazy sequence would draw new questions each time
            // it is read.
            var takes = Enumerable.Range(0, 4).Select(_ => ReactionEventsController.GenReactionEvents(screenplay, screenplay.levels[level])).ToList();
            Assert.Distinct(takes.Select(rounds => rounds[0]));
            Assert.Distinct(takes.Select(rounds => rounds[^1]));
            // Neighbouring takes share no question, and none comes twice within a take. At level 0
            // the check below asks this of all four takes together.
            foreach (var (take, next) in takes.Zip(takes.Skip(1)))
                Assert.Distinct(take.Concat(next));
            if (level == 0)
                Assert.Distinct(takes.SelectMany(rounds => rounds));
            foreach (var take in takes)
            {
                // One greeting and one farewell are part of the number of rounds, which leaves two
                // fewer for the middle.
                var middle = Enumerable.Repeat(ReactionType.Mid, screenplay.levels[level].nReactEvts - 2);
                Assert.Equal([ReactionType.Start, .. middle, ReactionType.End], take.Select(round => round.reactionType));
            }
            Assert.DoesNotContain(takes, rounds => rounds[^1].Name == "LightsOut");
        }
    }

    [Fact]
    public void Effects_move_open_goals_and_never_one_that_is_reached()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        // The goal at 10 of 10 is left out, and the open ones share their sum evenly: (1 + 5) / 2
        // = 3.
        Assert.Equal([3, 3, 10], After(goals => goals.EffectEquality(), 1, 5, 10));
        Assert.Equal([4, 4, 4, 6], After(goals => goals.EffectLowEquality(), 0, 0, 4, 6));
        Assert.Equal([2, 1], After(goals => goals.EffectFillEmpty(2), 0, 1));
        Assert.Equal([0, 3], After(goals => goals.EffectFillNoEmpty(2), 0, 1));
        // Half is enough to be filled up: 5 of 10 becomes 10, while 4 stays.
        Assert.Equal([10, 4], After(goals => goals.EffectFillIf(0.5f), 5, 4));
        Assert.Equal([10], After(goals => goals.AddEmojiNeeded(Mood('L'), -3), 10));

        // Builds new goals for each call, so the effects do not add up across the checks.
        static int[] After(Action<EmojisScoreController> effect, params int[] before)
        {
            var goals = Goals(before);
            effect(goals);
            return Reached(goals);
        }
    }

    [Fact]
    public void A_card_that_would_spoil_its_clip_is_known_before_it_is_played()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var outcomes = new HashSet<bool>();
        for (int takes = 0; takes < 30; takes++)
        {
            var (take, card) = TakeHolding(game, "DeepBreath");
            // Asked before the card is played, since playing it changes the take.
            bool isWarned = take.SpoilsClip(card);
            Assert.Equal(isWarned, take.OnReactionSelected(card, 1).Score <= 0);
            outcomes.Add(isWarned);
        }
        // Both a spoiled and an unspoiled clip have to turn up among the 30 takes; otherwise the
        // comparison above would have tested one side alone.
        Assert.Equal(2, outcomes.Count);
    }

    [Fact]
    public void Rare_cards_are_spread_one_into_each_run_of_the_pile()
    {
        using var game = TestGame.Empty();
        for (int seed = 0; seed < 50; seed++)
        {
            game.Random.Seed(seed);
            var pile = Enumerable.Repeat('.', 10).ToList();
            CardPiles.Spread(['a', 'b', 'c'], pile);
            // Three letters and ten dots make 13 places. The ranges leave places 3 and 7 free, so
            // two rare cards are never neighbours, and a lost card fails too, as its index would
            // be -1.
            Assert.InRange(pile.IndexOf('a'), 0, 2);
            Assert.InRange(pile.IndexOf('b'), 4, 6);
            Assert.InRange(pile.IndexOf('c'), 8, 10);
        }
    }

    [Fact]
    public void Cards_that_change_the_hand_keep_their_word()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");

        // The round stays the same and the hand is what was left, without a new card for the one
        // played.
        var (take, before) = PlayInMiddle("SecondTake");
        Assert.Equal(before.Round, take.Round);
        Assert.Equal(before.Others, Hand(take));

        (take, before) = PlayInMiddle("PlotTwist");
        // The round stays here as well, but a legendary card takes the very place of the one
        // played.
        Assert.Equal(before.Round, take.Round);
        Assert.Equal(ReactionTier.Legendary, Hand(take)[before.Place].Tier);
        Assert.Equal(before.Others, Hand(take).Where((_, place) => place != before.Place));

        (take, before) = PlayInMiddle("ThirdView");
        Assert.Equal(ReactionTier.Epic, Hand(take)[^1].Tier);

        (take, before) = PlayInMiddle("CatCameo");
        Assert.All(take.reactionOptions.reactionsOptions, card => Assert.Equal(1, card.extraAmount));
        // The buff holds for one round, so letting this one run out has to leave the next hand
        // without it.
        take.OnCountdownEnds();
        take.LoadNextReactionEvent();
        take.DealHand();
        Assert.DoesNotContain(take.reactionOptions.reactionsOptions, card => card.hasAnyBuff);

        (take, before) = PlayInMiddle("Makeover");
        // The old count leaves out the card played, so the rise has to come from the cards that
        // remain or are dealt.
        Assert.True(Hand(take).Count(card => card.Tier == ReactionTier.Special) > before.Others.Count(card => card.Tier == ReactionTier.Special));
        Assert.Equal(Hand(take).Distinct(), Hand(take));

        (take, before) = PlayInMiddle("WetDrone");
        Assert.True(take.ignoreNextNegativeEvents);

        static List<Reaction> Hand(VODGame take) => [.. take.reactionOptions.reactionsOptions.Select(card => card.Reaction)];

        (VODGame, (int Round, int Place, List<Reaction> Others)) PlayInMiddle(string name)
        {
            var (take, card) = TakeHolding(game, name);
            // Round, place and the other cards are noted before playing, as copies that later
            // deals do not touch.
            var seen = (take.Round, Hand(take).IndexOf(card.Reaction), Hand(take).FindAll(other => other != card.Reaction));
            take.OnReactionSelected(card, 1);
            take.LoadNextReactionEvent();
            take.DealHand();
            return (take, seen);
        }
    }

    [Fact]
    public void A_second_answer_keeps_the_matches_of_the_first_but_a_timeout_loses_them()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (bool timesOut in new[] { false, true })
        {
            var (take, card) = TakeHolding(game, "SecondTake");
            // The demands drawn by chance are replaced, so that the first answer matches laughter
            // for certain.
            take.Demands.Clear();
            take.Demands.AddRange(Demands("L+1"));
            Assert.True(take.OnReactionSelected(card, 1).StaysInRound);
            take.LoadNextReactionEvent();
            if (timesOut)
            {
                take.OnCountdownEnds();
                take.LoadNextReactionEvent();
            }
            take.DealHand();
            // With no demands left the second card cannot match anything itself, so a laughter
            // match can come from the first answer alone.
            take.Demands.Clear();
            Assert.Equal(timesOut ? [] : [Mood('L')], take.OnReactionSelected(take.reactionOptions.reactionsOptions[0], 1).Matches);
        }
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(2, 5)]
    [InlineData(60, 0)]
    [InlineData(60, 1)]
    [InlineData(60, 40)]
    public void No_deck_and_no_number_of_rounds_leaves_a_take_without_an_end(int cards, int rounds)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var owned = DataManager.get.db.ReactionUnlocked;
        var screenplay = Screenplay.Load("JustChatting")!;
        for (int seed = 0; seed < 50; seed++)
        {
            game.Random.Seed(seed);
            owned.Clean();
            // Takes the given number of cards in a seeded random order; the deck may be empty, and
            // then PlayOut answers by letting the countdown end.
            foreach (var card in ReactionUnlockedDAO.Cards.OrderBy(_ => game.Random.Value).Take(cards))
                owned.UnlockReaction(card);
            var take = new VODGame(screenplay, new ScreenplayLevel { nReactEvts = rounds, emojisAmount = screenplay.levels[2].emojisAmount });
            // Each event has to yield exactly one clip, and PlayOut itself fails once a take needs
            // 200 answers.
            Assert.Equal(take.gameEvents.Count, CardPlayers.PlayOut(take, CardPlayers.AtRandom));
        }
    }

    /// <param name="gifts">Cards from story and friends, the plainer ones first.</param>
    /// <param name="attention">The share of the stars that an attentive player wins at least.</param>
    [Theory]
    [InlineData(10, 0, 0.85f)]
    [InlineData(1_000, 10, 0.8f)]
    [InlineData(15_000, 17, 0.85f)]
    [InlineData(150_000, 22, 0.8f)]
    [InlineData(1_000_000, 29, 0.8f)]
    public void With_any_deck_chance_wins_half_the_stars_and_attention_nearly_all(int followers, int gifts, float attention)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.vidoraChannel.followers = followers;
        var locked = ReactionUnlockedDAO.Cards.FindAll(card => card.availability == CardAvailability.Locked && !card.isTalentReaction);
        // Cards with a follower threshold are owned once it is met; those with a threshold of 0
        // come as gifts, added below from the lowest tier up.
        var earned = locked.FindAll(card => card.unlockSubs > 0 && card.unlockSubs <= followers);
        earned.AddRange(locked.FindAll(card => card.unlockSubs == 0).OrderBy(card => card.Tier).Take(gifts));
        earned.ForEach(card => DataManager.get.db.ReactionUnlocked.UnlockReaction(card));
        foreach (string name in new[] { "JustChatting", "FirstVlog", "Gameplay" })
        {
            var screenplay = Screenplay.Load(name)!;
            // ShareOfStars seeds each of its 300 takes with its own number, so the shares repeat
            // from run to run and the bounds do not flicker.
            Assert.InRange(CardPlayers.ShareOfStars(screenplay, screenplay.CurrentLevel!, CardPlayers.AtRandom, 300), 0.4f, 0.58f);
            // The upper bound matters too: even attentive play must not win everything.
            Assert.InRange(CardPlayers.ShareOfStars(screenplay, screenplay.CurrentLevel!, CardPlayers.BestVisible, 300), attention, 0.97f);
        }
    }

    /// <summary>A take in its second round, with this card in the hand beside a common one.</summary>
    static (VODGame, ReactionState) TakeHolding(TestGame game, string name)
    {
        // The card has to be owned before the loop, since otherwise it could not be dealt and the
        // search would not end.
        DataManager.get.db.ReactionUnlocked.UnlockReaction(game.Assets.Load<Reaction>(name)!);
        var screenplay = Screenplay.Load("JustChatting")!;
        while (true)
        {
            var take = new VODGame(screenplay, screenplay.levels[2]);
            // Loaded twice to reach the second round, which is past the greeting; hands are dealt
            // by chance, so whole takes are thrown away until one fits.
            take.LoadNextReactionEvent();
            take.LoadNextReactionEvent();
            take.DealHand();
            var hand = take.reactionOptions.reactionsOptions;
            if (
                hand.FirstOrDefault(card => card.Reaction.Name == name) is { } held
                && hand.Any(card => card != held && card.Reaction.Tier == ReactionTier.Common)
            )
                return (take, held);
        }
    }
}
