using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.House;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

public class TenMinutesTests
{
    const float WordsPerSecond = 3;
    const float SecondsPerChoice = 5;

    [Fact]
    public void Who_reads_every_word_and_weighs_every_choice_has_published_within_ten_minutes()
    {
        using var game = TestGame.Start();
        SkippedStory.IsWanted = false;
        var you = new Newcomer(game);
        HashSet<string> read = [],
            heard = [];
        double start = game.Clock.RealTime;

        game.Click("New game");
        game.WaitForScreen<UICharCreation>();
        // Twelve parts of the body and the outfit, and a colour for each.
        Ponder(choices: 24);
        Choose("Done");
        Choose("Yes");
        game.WaitForScreen<UICharRegister>();
        Choose("NameDice");
        Choose("ChannelDice");
        // Day and season of the birthday.
        Ponder(choices: 2);
        Choose("Done");
        game.WaitForScreen<UIHomeSelection>();
        Choose("Move in");
        game.WaitForPlace(SceneType.Home_Basic);
        game.PlayUntilLoaded();

        game.PlayUntil(() => game.IsTalking || PlayerManager.get.Interactor?.CurrentIteractive != null, atMost: 5, what: "The drone's greeting");
        Assert.True(game.IsTalking, "A hint comes before the drone's greeting.");
        game.Play(1);
        var drone = DataManager.get.drone.GetDrone()!.GetDroneItem()!.Object.Position;
        Assert.InRange(PlayerManager.get.Player!.Position.X - drone.X, 0.8f, 2);
        // The player looks at it, and not at the floor.
        var gaze = Vector3.Transform(Vector3.UnitZ, PlayerManager.get.Player.GetInChildren<Skeleton>()!.TurnOf(Bone.Head));
        Assert.InRange(gaze.Y, -0.2f, 0.4f);
        while (game.IsTalking)
            Confirm(Key.Space, choices: 0);
        Ponder(choices: 1);
        game.Type("Pip");
        game.Click("That's your name");
        Ponder(choices: 1);

        you.UseComputer(Key.Space);
        game.WaitForState(RecordingStates.Prepare);
        Ponder(choices: 1);
        var take = game.ChooseScreenplay("JustChatting");
        for (int round = 0; round < 5; round++)
        {
            var hand = game.WaitForCards();
            Ponder(choices: 1);
            Assert.True(game.Scenes.Find<UIReactionEvent>()!.TimeLeft > 10, "The first audience waits.");
            game.Click(hand.Cards.Single(card => card.ReactionState == Videos.CardPlayers.BestVisible(take)).Area);
            game.Play(0.5f);
        }
        game.WaitForState(RecordingStates.Results);
        Ponder(choices: 1);
        game.SaveTake();

        Ponder(choices: 1);
        you.UseComputer(Key.Digit2);
        game.WaitForScreen<UIDron>();
        Confirm(Key.Enter);
        // Which clip, and where.
        for (int clip = 0; clip < 5; clip++)
            Confirm(Key.Enter, choices: 2);
        Confirm(Key.Y);
        Confirm(Key.Enter);
        Confirm(Key.Y);
        game.PlayUntil(() => MissionManager.get.IsCompletedMission("onboarding_home_publish_justchatting"));
        game.ExpectOnHUD("Continue");
        Ponder(choices: 1);

        TestContext.Current.TestOutputHelper!.WriteLine($"{game.Clock.RealTime - start:0} seconds, {heard.Count} lines");
        Assert.InRange(game.Clock.RealTime - start, 0, 600);
        // The mayor's card and the question for a name stand in boxes of their own.
        Assert.InRange(heard.Count + 2, 5, 8);

        // Reads whatever is new in the window, and thinks.
        void Ponder(int choices)
        {
            game.Play(0.5f);
            heard.UnionWith(game.Scenes.FindAll<SpeechBox>().Select(box => box.Object.Find("Line")!.Get<Label>()!.Text));
            int words = game
                .Scenes.FindAll<Label>()
                .Select(label => label.Text)
                .Where(read.Add)
                .SelectMany(text => text.Split(' '))
                .Count(word => word.Any(char.IsLetter));
            for (float left = words / WordsPerSecond + choices * SecondsPerChoice; left > 0; left -= 0.1f)
                game.Step(0.1f);
        }

        void Choose(string button)
        {
            Ponder(choices: 1);
            game.Click(button);
        }

        void Confirm(Key key, int choices = 1)
        {
            Ponder(choices);
            you.PressAll(key);
        }
    }
}
