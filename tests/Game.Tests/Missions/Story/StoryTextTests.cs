using System.Xml.Linq;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Tests.Missions;

public class StoryTextTests
{
    const int LongestLine = 110;

    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void Every_line_is_short_and_fits_the_box_that_shows_it(string language)
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: language);
        LocaleManager.SetGameVar("player", "Maximiliana");
        LocaleManager.SetGameVar("drone", "Maximiliano");
        var nodes = Directory
            .EnumerateFiles(Path.Combine(GameFolders.FindContent(), "Missions"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => XDocument.Load(file).Descendants())
            .ToList();
        var misfits = new List<string>();

        game.OpenMission("onboarding_parcel");
        game.Play(1);
        var mission = game.Scenes.Find<UIHUDQuestsBox>()!.Object;
        Try(mission, "Title", Texts("StoryMissionLogic", "localeGoal"), rows: 2);
        Try(mission, "Step", Texts("MissionStep", "text"), rows: 4);
        // Edgar's message waits until the drone has spoken.
        var messages = game.Scenes.Find<UIHUDNotifications>()!.Object;
        game.PlayUntil(() => messages.Find("Words")!.ActiveInHierarchy, atMost: 20);
        Try(messages, "Words", Texts("PushNotification", "text"), rows: 3);

        foreach (var place in new Anchor?[] { Anchor.BottomRight, null })
        {
            bool isTried = false;
            UITalkingPopup.Show(
                new()
                {
                    speaker = ClipcasterID.Drone,
                    lines = [LocaleKey.Parse("_story_bedtime")],
                    place = place,
                    IsStale = () => isTried,
                },
                null
            );
            game.Play(0.5f);
            var hints = Texts("DroneHintAction", "text", node => node.Attribute("place") != null == (place != null));
            Try(game.Scenes.Find<UITalkingPopup>()!.Object, "Line", hints, rows: place == null ? 3 : 4);
            isTried = true;
        }

        GameStateDialogue.LaunchDialogue(game.Assets.Load<DialogueGraph>("premiere_edgar"), ClipcasterID.Edgar);
        var talk = game.WaitForScreen<UITalking>();
        Try(talk.Object, "Line", Texts("Line", language), rows: 2);
        talk.ForceNewAnswers([new("Yes", null)]);
        game.Play(0.5f);
        Try(talk.Object.Find("Answers")!.Children[0], "Text", Texts("Answer", language), rows: 2);

        Assert.True(misfits.Count == 0, string.Join('\n', misfits));

        List<string> Texts(string node, string attribute, Func<XElement, bool>? where = null) =>
            [
                .. nodes
                    .Where(element => element.Name == node && where?.Invoke(element) != false)
                    .Attributes(attribute)
                    .Select(text => attribute == language ? LocaleManager.Fill(text.Value) : LocaleManager.getLiteral(text.Value)),
            ];

        void Try(SceneObject box, string name, List<string> texts, int rows)
        {
            Assert.NotEmpty(texts);
            var label = box.Find(name)!.Get<Label>()!;
            float row = HeightOf("Row");
            foreach (string text in texts)
                if (MathF.Round(HeightOf(text) / row) > rows || label.IsCut || LocaleManager.StripTags(text).Length > LongestLine)
                    misfits.Add($"{box.Name}/{name}: {text}");

            float HeightOf(string text)
            {
                label.Text = text;
                game.Step(0.001f);
                Assert.True(label.Object.ActiveInHierarchy && label.Text == text, $"{box.Name} does not show '{text}'.");
                return label.Area.Height;
            }
        }
    }

    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void The_log_has_room_for_every_mission_at_each_of_its_steps(string language)
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: language);
        var missions = Directory
            .EnumerateFiles(Path.Combine(GameFolders.FindContent(), "Missions"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => XDocument.Load(file).Descendants())
            .Where(element => element.Name.LocalName is "StoryMissionLogic" or "NPCMissionLogic" && element.Attribute("localeDescription") != null)
            .ToList();
        Assert.NotEmpty(missions);
        game.OpenMission("side_gym");
        var details = game.OpenScreen<UIQuests>("GameStateUIQuests").Object.GetInChildren<UIQuestInformation>()!;

        Assert.All(
            missions,
            node =>
            {
                var mission = (MissionLogic)game.Assets.Load<MissionLogic>(node.Attribute("name")!.Value)!.Copy();
                for (int step = 0; step < Math.Max(1, node.Elements("MissionStep").Count()); step++)
                {
                    mission.missionState = new MissionState { mission_name = mission.Name, value = step };
                    details.UpdateInformation(mission);
                    game.Step(0.001f);
                    var box = details.Get<Area>()!.Bounds;
                    foreach (var label in details.Object.GetAllInChildren<Label>())
                        Assert.True(!label.IsCut && box.Contains(label.Area.Bounds), $"{mission.Name}: {label.Text}");
                }
            }
        );
    }
}
