using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class DanceTests
{
    static readonly Key[] keys = [Key.Up, Key.Down, Key.Left, Key.Right];
    static readonly GamepadButton[] pad = [GamepadButton.Up, GamepadButton.Down, GamepadButton.Left, GamepadButton.Right];

    static List<DanceID> Known => [.. DataManager.get.db.DancesUnlocked.Fill().Select(row => row.dance_id)];

    static SceneObject BeginLesson(TestGame game)
    {
        var ziggy = TestGame.Person(ClipcasterID.Ziggy).Object;
        game.StandBefore(ziggy, 0.7f);
        GameStateUnlockDance.Teach(DanceID.Swish, ClipcasterID.Ziggy);
        game.Play(2);
        return ziggy;
    }

    static UIBeachDanceGame Challenge(TestGame game)
    {
        DataManager.get.db.Variable.SetVariable("Dancing_Challenge_tutorial_seen", 1);
        game.Use("Duel Ziggy");
        return game.WaitForScreen<UIBeachDanceGame>();
    }

    /// <summary>The arrows that light up until it is the player's turn.</summary>
    static List<ArrowType> Watch(TestGame game, UIBeachDanceGame screen)
    {
        var arrows = screen.Object.GetAllInChildren<UIDanceArrow>(includeInactive: true);
        List<ArrowType> seen = [];
        while (true)
        {
            game.PlayUntil(() => !arrows.Exists(arrow => arrow.IsLit));
            game.PlayUntil(() => screen.inputActivated || arrows.Exists(arrow => arrow.IsLit));
            if (screen.inputActivated)
                return seen;
            seen.Add(arrows.Single(arrow => arrow.IsLit).type);
        }
    }

    /// <summary>Plays a duel without a slip.</summary>
    internal static void Win(TestGame game)
    {
        var screen = Challenge(game);
        for (int round = 0; round < 3 + TimeManager.get.Time.Year; round++)
            Watch(game, screen).ForEach(arrow => game.Press(keys[(int)arrow]));
    }

    [Fact]
    public void Whoever_remembers_three_growing_rows_wins_and_is_taught_a_dance()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 17);
        var results = game.Hear("DanceDuelEnded");
        var screen = Challenge(game);
        Assert.Equal("GlitterBall", SoundManager.get.currentMusic);

        List<ArrowType> before = [];
        for (int round = 1; round <= 3; round++)
        {
            var row = Watch(game, screen);
            Assert.Equal(3 + round, row.Count);
            Assert.Equal(before, row.Take(before.Count));
            before = row;
            foreach (var arrow in row)
                if (round == 2)
                    game.Click(keys[(int)arrow].ToString());
                else if (round == 3)
                    game.Press(pad[(int)arrow]);
                else
                    game.Press(keys[(int)arrow]);
        }
        game.PlayUntil(() => game.IsTalking);
        Assert.True(((BoolEventData)Assert.Single(results)).value);
        Assert.Equal(1, DataManager.get.db.Variable.GetVariable("dance_duels_won"));
        game.ReadTalk();
        game.PlayUntil(() => TestGame.Person(ClipcasterID.Ziggy).CharBase.animator!.IsPlaying("DanceWave"));
        game.WaitForFreeRoam();
        Assert.Equal([DanceID.Wave], Known);
        Assert.NotEqual("GlitterBall", SoundManager.get.currentMusic);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_wrong_arrow_or_none_loses_and_still_brings_the_first_dance(bool presses)
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 17);
        var results = game.Hear("DanceDuelEnded");
        var row = Watch(game, Challenge(game));
        if (presses)
            game.Press(keys[((int)row[0] + 1) % 4]);

        game.PlayUntil(() => game.IsTalking, atMost: presses ? 3 : 8);
        Assert.False(((BoolEventData)Assert.Single(results)).value);
        game.ReadTalk();
        game.Play(0.3f);
        game.Press(Key.Escape);
        // Whoever is still hurrying on has not asked for another duel.
        game.Play(0.5f);
        game.Press(Key.Space);
        game.WaitForFreeRoam();
        Assert.Equal([DanceID.Wave], Known);
    }

    [Fact]
    public void Who_loses_again_and_again_still_makes_friends_with_Ziggy()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 17);
        var friendship = game.OpenMission("friend_ziggy");
        friendship.SetProgress(friendship.FindStep("first"));
        foreach (string step in new[] { "first", "first", "first", "second", "tell" })
        {
            GameStateDialogue.LaunchDialogue(game.Assets.Load<DialogueGraph>("duel_lost")!, ClipcasterID.Ziggy, forceSpeaker: true, applyTalk: true);
            game.PlayUntil(() => game.IsTalking);
            game.ReadTalk();
            game.ExpectStep(friendship.Name, step);
        }
    }

    [Fact]
    public void Walking_out_of_a_duel_counts_for_nothing_and_frees_Ziggy()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 17);
        var ziggy = TestGame.Person(ClipcasterID.Ziggy);
        Challenge(game);
        game.PlayUntil(() => ziggy.CharBase.IsDancing);
        game.Press(Key.Escape);

        game.WaitForFreeRoam();
        game.PlayUntil(() => !ziggy.Walk.IsLocked);
        Assert.Equal(0, DataManager.get.db.Variable.GetVariable("dance_duels_played"));
    }

    [Fact]
    public void In_a_lesson_the_player_does_not_hide_the_teacher()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 17);
        var ziggy = BeginLesson(game);
        Assert.False(TwoShotCamera.StandsBetween(PlayerManager.get.Player!.Position, ziggy.Position, Camera.Main!.Object.Position));
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
    }

    [Fact]
    public void The_crowd_of_a_festival_dissolves_before_the_camera_of_a_lesson()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 20, day: 33);
        BeginLesson(game);
        var view = game.Scenes.Find<TwoShotCamera>()!.Object.Get<ClearForeground>()!;
        var dancers = game
            .Scenes.FindAll<CharacterBase>()
            .FindAll(body => body.Name == "GeneratedNPC" && view.DepthOf(body) > 0 && view.DepthOf(body) < view.Depth);
        Assert.NotEmpty(dancers);
        Assert.All(dancers, body => Assert.True(body.playerVisibility!.IsVeiled));
    }

    [Fact]
    public void Without_Ziggy_there_is_neither_duel_nor_lesson_but_the_dance_can_be_danced()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 11);
        Assert.False(game.Scenes.FindAll<DanceFloor>().Single().CanEnter);
        DataManager.get.db.Variable.SetVariable(Gates.DanceKey, 1);
        Assert.False(GameStateIdleBase.IsOffered(MinigameStates.Dancing));
        GameStateUnlockDance.Teach(DanceID.Swish, ClipcasterID.Ziggy);
        game.WaitForFreeRoam();

        game.Press(Key.B);
        game.WaitForState(MinigameStates.Dancing);
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        game.Press(GamepadButton.RightShoulder);
        game.Play(0.5f);
        game.Click(game.Scenes.FindAll<RadialMenuOption>().Single().Get<Area>()!);
        game.Play(0.5f);
        Assert.True(PlayerManager.get.animator!.IsPlaying("DanceSwish"));
        game.Press(Key.D);
        game.WaitForFreeRoam();
    }
}
