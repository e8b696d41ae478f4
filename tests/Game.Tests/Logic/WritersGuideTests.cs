/*
 * Keeps the writers' guide, the README.md in the content folder, true to the game, and tries the
 * visits with which a writer tests new content. Regular expressions pull scripts and recipe steps
 * out of the guide. The recipes are applied to a copy of the content, checked, and then played
 * from the first meeting to the completed mission. The visit tests start the game through
 * ClipcasterGame.StartTool and look at the talk, mission and card that result.
 */
using System.Text.RegularExpressions;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Characters;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Logic;

public class WritersGuideTests
{
    [Fact]
    public void The_scripts_that_the_guide_shows_read_without_a_slip()
    {
        using var game = TestGame.Empty();
        // One of them names itself.
        game.Author<MissionLogic>("<MissionLogic name='side_parcel' />");
        string guide = File.ReadAllText(Path.Combine(GameFolders.FindContent(), "README.md"));
        // Takes the xml blocks whose first tag has a name ending in Graph or Logic followed by a
        // space, and passes over other snippets. Multiline lets ^ find the fences, and Singleline
        // lets the lazy match run across lines.
        var scripts = Regex.Matches(guide, @"^```xml\n(<\w*(Graph|Logic) .*?)^```", RegexOptions.Singleline | RegexOptions.Multiline);
        // Assert.All passes on an empty list, so a guide whose blocks no longer match would
        // otherwise go unnoticed.
        Assert.NotEmpty(scripts);
        Assert.All(scripts, script => Assert.IsAssignableFrom<NodeGraph>(game.Assets.ReadText(script.Groups[1].Value)));
    }

    [Fact]
    public void The_recipes_give_a_card_a_conversation_and_a_mission_that_can_be_played()
    {
        using var content = new ContentCopy();
        string guide = File.ReadAllText(Path.Combine(content.Folder, "README.md"));
        // A step is either a new file with its full text, or text to add below a quoted line of an
        // existing file. The heading, an empty line and the code block must follow each other
        // exactly, or the step is not found.
        const string Step = @"(New file `(?<file>[^`]+)`|In `(?<file>[^`]+)`, below `(?<line>[^`]+)`):\n\n```\w*\n(?<text>.*?)^```";
        // Steps are applied in the guide's order, so a later one can add to a file that an earlier
        // one wrote. For an addition the quoted line is kept and the text is put behind it.
        foreach (var step in Regex.Matches(guide, Step, RegexOptions.Singleline | RegexOptions.Multiline).Select(match => match.Groups))
            if (step["line"].Success)
                content.Replace(step["file"].Value, step["line"].Value, step["line"].Value + step["text"].Value);
            else
                content.Write(step["file"].Value, step["text"].Value);
        // Checks the changed content in a game of its own, which is closed before the play begins.
        // A slip in a recipe then shows up here and not as a wait that never ends.
        using (TestGame.Empty(content: content.Folder))
            Assert.Empty(ContentCheck.Run());

        using var game = TestGame.Empty(content: content.Folder);
        ClipcasterGame.StartTool(game, new Visit(SceneType.Street_CityPort) { Hour = 11, Meet = ClipcasterID.Edgar });
        game.PlayUntil(() => PlayerManager.get?.Interactor.OrNull()?.CurrentIteractive is { Name: "StoryNPC_Edgar" });
        game.WaitForFreeRoam();
        var you = new Newcomer(game);
        // He introduces himself first.
        you.TalkTo(ClipcasterID.Edgar);
        game.WaitForFreeRoam();
        // Stops at the question, leaving the answer to the test. It is the answer that brings the
        // mission whose first step the HUD shows below.
        Assert.Equal(["Know your knots?"], you.TalkTo(ClipcasterID.Edgar, untilAsked: true));
        game.Answer("Only shoelaces.");
        Assert.Equal(["A start."], game.ReadTalk());
        game.WaitForFreeRoam();

        game.ExpectOnHUD("Ask Edgar about knots");
        you.TalkTo(ClipcasterID.Edgar);
        // The second talk moves the mission on to 'record' and unlocks the card. Recording a video
        // at home then completes it.
        game.ExpectStep("side_knot", "record");
        Assert.True(DataManager.get.db.ReactionUnlocked.IsUnlocked("SailorsKnot"));
        game.Travel(SceneType.Home_Basic);
        game.RecordVideo();
        game.PlayUntil(() => MissionManager.get.IsCompletedMission("side_knot"));
    }

    [Fact]
    public void A_visit_brings_the_card_the_mission_and_the_talk_that_a_writer_wants_to_try()
    {
        using var game = TestGame.Empty();
        var visit = new Visit(SceneType.Street_CityPort)
        {
            Meet = ClipcasterID.Edgar,
            Talk = "meet_edgar",
            Mission = "friend_edgar",
            Card = "FriendEdgar",
        };
        ClipcasterGame.StartTool(game, visit);
        // The visit starts the talk by itself, so the test waits for the talking screen and does
        // not approach Edgar.
        game.PlayUntil(() => UIManager.get?.currentScreen is UITalking);
        Assert.Equal(["Edgar. Sails. Bags.", "You'll do."], game.ReadTalk());
        Assert.NotNull(MissionManager.get.GetOpenMissionByName("friend_edgar"));
        Assert.True(DataManager.get.db.ReactionUnlocked.IsUnlocked("FriendEdgar"));
    }

    [Theory]
    [InlineData("order_vidora_small")]
    [InlineData("order_delivery_small")]
    public void A_visit_draws_who_asks_for_the_odd_job_that_is_to_be_tried(string name)
    {
        using var game = TestGame.Empty();
        ClipcasterGame.StartTool(game, new Visit(SceneType.Home_Basic) { Mission = name });
        game.PlayUntil(() => game.Scenes.Find<UIHUDQuestsBox>()?.mission.Name == name);
        // A brace or an underscore in the step shown to the player would mean that a placeholder
        // or a text key was left unfilled.
        Assert.DoesNotMatch("[{_]", MissionManager.get.GetOpenMissionByName(name)!.GetNextStep());
    }
}
