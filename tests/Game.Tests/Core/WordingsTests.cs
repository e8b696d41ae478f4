using Clipcaster.Game.Channels;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Core;

public class WordingsTests
{
    [Fact]
    public void No_wording_comes_again_before_the_others_also_after_loading()
    {
        using var game = TestGame.WithoutScene();
        string[] choices = ["a", "b", "c", "d"];
        var first = Draw(3).ToList();
        // What the memory holds is all in the tables that a save holds.
        Assert.Equal(choices.Except(first), Draw(1));
        Assert.Equal(first, Draw(3));
        Assert.Equal("e", Wordings.Next("test", [.. choices, "e"], name => name));
        Assert.Equal(0, Wordings.DaysSince("test", "e"));
        Assert.Null(Wordings.DaysSince("test", "f"));

        IEnumerable<string> Draw(int times) => Enumerable.Range(0, times).Select(_ => Wordings.Next("test", choices, name => name)).ToList();
    }

    [Fact]
    public void The_wordings_of_a_text_are_found_by_their_numbers()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Assert.Equal(["_chat_gaming_bad_1", "_chat_gaming_bad_2", "_chat_gaming_bad_3"], Wordings.Of("_chat_gaming_bad_").Take(3));
        var cards = Wordings.Of("_ui_luck_1");
        Assert.Equal("_ui_luck_1", cards[0]);
        cards.ForEach(_ => Wordings.Next("_ui_luck_1"));
        Assert.All(cards, card => Assert.True(Wordings.IsOfToday(card), card));
        Assert.Equal(["_no_such_text"], Wordings.Of("_no_such_text"));
    }

    [Fact]
    public void A_stream_repeats_no_sentence()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var mode in new[] { ChannelMode.Gaming, ChannelMode.Cooking, ChannelMode.JustChatting, ChannelMode.Review })
        {
            var audience = new StreamAudience(10, mode);
            // It has 72 lines; of these the breathers leave some blank.
            AssertFresh($"The chat of {mode}", Enumerable.Range(0, 62).Select(_ => (0, audience.DrawWords(audience.GetNextChatLog()!.type))));
        }
    }

    [Fact]
    public void Two_presents_a_week_are_thanked_for_with_new_words_for_two_weeks()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var friends = DataManager.get.db.Clipcaster.All(row => row.isStoryNPC).Select(row => row.initial_name);
        foreach (string thanks in friends.SelectMany(friend => new[] { "love", "like", "fine" }.Select(taste => $"{friend}_gift_{taste}")))
            AssertFresh(thanks, Month.Where(day => day % 7 < 2).Select(day => (day, Wordings.Next(thanks))));
    }

    [Theory]
    [InlineData(false, "xavier alcaldesa runa teo noor iker paloma ziggy reme edgar balta dimitri kathia")]
    [InlineData(true, "xavier runa noor iker")]
    public void Whoever_is_met_daily_repeats_no_line_within_two_weeks(bool atHome, string people)
    {
        // The hardest case: always by day and dry, before the story has given anybody anything to talk about.
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        TimeManager.get.TimeScale = ETimeScale.X0;
        DataManager.get.db.MissionState.DeleteData();
        foreach (string name in people.Split(' '))
        {
            var person = Enum.Parse<ClipcasterID>(name, ignoreCase: true);
            var row = DataManager.get.db.Clipcaster.GetByID(person)!;
            row.ModifyRelationLevel(atHome ? SocialRelationLevel.Married : SocialRelationLevel.Buddy);
            row.living_with_player = atHome;
            AssertFresh(name, Month.Select(day => (day, TalkOn(day))));

            string TalkOn(int day)
            {
                TimeManager.get.CheatForceSetTime(day + 0.3f);
                GameStateDialogue.LaunchDialogue(game.Assets.Load<DialogueGraph>("talk_" + name), person);
                return game.ReadTalk()[0];
            }
        }
    }

    static IEnumerable<int> Month => Enumerable.Range(0, 28);

    static void AssertFresh(string occasion, IEnumerable<(int Day, string Words)> said)
    {
        var last = new Dictionary<string, int>();
        foreach (var (day, words) in said)
        {
            Assert.False(last.TryGetValue(words, out int before) && day - before < 14, $"{occasion}: “{words}” on day {before} and on day {day}.");
            last[words] = day;
        }
    }
}
