using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class CabinetTests
{
    static readonly FighterDataAFK fighters = new()
    {
        lifeMaxAmount = 20,
        attackData = new()
        {
            delayDuration = 0.5f,
            coldDownDuration = 2,
            damege = 10,
            stunDuration = 0.3f,
        },
        defenseData = new()
        {
            delayDuration = 0.1f,
            coldDownDuration = 1,
            duration = 0.6f,
            percentValid = 0.5f,
        },
    };

    /// <summary>A match in which only the test moves.</summary>
    static FightGameAFK Sparring()
    {
        var match = new FightGameAFK(fighters, new AIDataAFK(), new GameRandom(1));
        match.StartCombat();
        return match;
    }

    static void Advance(FightGameAFK match, float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 100); i++)
            match.UpdateGame(0.01f);
    }

    [Theory]
    [InlineData(0.02f, 10)]
    [InlineData(0.25f, 20)]
    [InlineData(0.45f, 10)]
    public void A_guard_blocks_only_in_its_first_part(float raisedAfter, float life)
    {
        var match = Sparring();
        match.Player2.Attack();
        Advance(match, raisedAfter);
        match.Player1.Defense();
        Advance(match, 1);
        Assert.Equal(life, match.Player1.lifeAmount);
    }

    [Fact]
    public void A_hit_spoils_a_wind_up_and_a_block_ends_the_cooldown()
    {
        var match = Sparring();
        match.Player1.Attack();
        Advance(match, 0.2f);
        match.Player2.Attack();
        Advance(match, 1);
        Assert.Equal((20, 10), (match.Player1.lifeAmount, match.Player2.lifeAmount));
        Assert.False(match.Player1.ActionAttack.CanPerformAction());

        match.Player2.ActionAttack.ResetColdDown();
        match.Player2.Attack();
        Advance(match, 0.25f);
        match.Player1.Defense();
        Advance(match, 0.3f);
        Assert.True(match.Player1.ActionAttack.CanPerformAction());
    }

    [Fact]
    public void A_side_that_cheats_freezes_the_other()
    {
        var match = Sparring();
        List<bool> ends = [];
        match.onGameEnded += ends.Add;
        match.InitAIvsAI(1, 0, player2Cheats: true);
        Advance(match, 30);
        Assert.Equal([false], ends);
        Assert.Equal(20, match.Player2.lifeAmount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Guarding_and_hitting_back_wins_and_standing_still_loses(bool plays)
    {
        using var game = TestGame.StartAt(SceneType.Shop_Arcadia, 12);
        var results = game.Hear("CabinetMatchEnded");
        game.Use("Play Chip Fight");
        var match = FightGameAFKController.Instance!.fightGame!;
        game.PlayUntil(() => match.IsActive);
        Assert.NotNull(game.Scenes.FindAll<WorldPicture>().Single(glass => glass.Name == "Glass").Canvas);

        for (int turn = 0; plays && match.IsActive && turn < 60; turn++)
            game.GuardAndHitBack(match);
        game.PlayUntil(() => !match.IsActive);
        Assert.Equal(plays, ((BoolEventData)Assert.Single(results)).value);
        game.WaitForFreeRoam();
        Assert.Null(UIManager.get.monitorScreens.Picture);
    }

    [Theory]
    [InlineData(false, 0, 12)]
    [InlineData(true, 24, 30)]
    public void Hammering_the_punch_mostly_loses_and_guarding_mostly_wins(bool guards, int leastWins, int mostWins)
    {
        const float Step = 1 / 30f;
        using var game = TestGame.StartAt(SceneType.Shop_Arcadia, 12);
        var machine = FightGameAFKController.Instance!;
        int wins = 0;
        for (int played = 0; played < 30; played++)
        {
            machine.InitGame();
            var match = machine.fightGame!;
            float? guardIn = null;
            // A person's reaction, now and then too slow.
            if (guards)
                match.Player2.ActionAttack.onStartPerformAction += () => guardIn = GameHost.Current.Random.Range(0.25f, 0.55f);
            match.StartCombat();
            for (float seconds = 0; match.IsActive && seconds < 120; seconds += Step)
            {
                if (guardIn == null)
                    match.Attack();
                else if ((guardIn -= Step) <= 0)
                {
                    match.Deffense();
                    guardIn = null;
                }
                match.UpdateGame(Step);
            }
            wins += match.Player2.IsAlive ? 0 : 1;
        }
        Assert.InRange(wins, leastWins, mostWins);
    }

    [Fact]
    public void Giving_up_a_single_match_is_a_defeat_after_which_the_machine_plays_itself()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Arcadia, 12);
        var results = game.Hear("CabinetMatchEnded");
        var machine = FightGameAFKController.Instance!;
        game.RunSteps("""<ConfigAFKGameAction playervsAI="true" canCancel="true" />""");
        game.Use("Play Chip Fight");
        game.PlayUntil(() => machine.fightGame!.IsActive);
        game.Press(Key.Escape);
        game.WaitForFreeRoam();

        var show = machine.fightGame!;
        Assert.False(show.PlayerMode);
        Assert.False(machine.Get<InteractiveContextual>()!.CanEnter);
        game.PlayUntil(() => show.IsActive);
        show.EndGame(player1Won: true);
        game.PlayUntil(() => machine.fightGame != show);
        Assert.False(((BoolEventData)Assert.Single(results)).value);
    }

    [Fact]
    public void Seen_from_afar_the_glass_is_painted_more_seldom_than_the_frames()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Arcadia, 12);
        FightGameAFKController.Instance!.InitAIVsBotLoop();
        game.PlayUntil(() => FightGameAFKController.Instance.fightGame!.IsActive);
        int before = Painted();
        game.Play(3);
        Assert.InRange(Painted() - before, 5, 35);

        int Painted() => game.Get<InterfaceStage>().DrawPicture(UIManager.get.monitorScreens.Picture!)!.Value.Version;
    }
}
