using Clipcaster.Game.Channels;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Core;

public class WordingsTests
{
    [Fact]
    public void No_wording_comes_again_before_the_others_also_after_loading()
    {
        using var game = TestGame.Empty();
        SavedGame.Load();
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
        Assert.Equal("_ui_luck_1", Wordings.Of("_ui_luck_1")[0]);
        Assert.Equal(["_no_such_text"], Wordings.Of("_no_such_text"));
    }

    [Fact]
    public void A_stream_repeats_no_sentence_before_all_of_its_kind_were_written()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var audience = new StreamAudience(10, ChannelMode.Gaming);
        var lines = Enumerable.Range(0, 19).Select(_ => audience.DrawWords(ChatLogType.Neutral)).ToList();
        Assert.Equal(lines.Count, lines.Distinct().Count());
    }
}
