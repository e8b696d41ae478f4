/*
 * Sets two fighters with the same data against each other and names the winner. An Init method
 * gives one or both a controller, StartCombat lets time count, and UpdateGame then advances each
 * fighter and its controller until a life ends or EndGame is called from outside. Without a human,
 * ai1 is set as well and PlayerMode stays false, so the buttons do nothing.
 */
namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// One match on the arcade machine: rules alone, advanced from outside. A side that cheats freezes the other. How strong punches are,
/// and how well the machine blocks, is in "Activities/Cabinet.xml".
/// </summary>
public sealed class FightGameAFK
{
    readonly AIDataAFK aiData;
    readonly GameRandom random;
    AIControllerFigtherAFK? ai1,
        ai2;
    bool player1Cheatting,
        player2Cheatting;

    public FightGameAFK(FighterDataAFK fighterData, AIDataAFK aiData, GameRandom random)
    {
        (this.aiData, this.random) = (aiData, random);
        (Player1, Player2) = (new(fighterData), new(fighterData));
        (Player1.Rival, Player2.Rival) = (Player2, Player1);
        Player1.onLifeEnded += () => EndGame(player1Won: false);
        Player2.onLifeEnded += () => EndGame(player1Won: true);
    }

    /// <summary>Tells once whether player 1 has won.</summary>
    public event Action<bool>? onGameEnded;

    public FighterAFK Player1 { get; }
    public FighterAFK Player2 { get; }

    /// <summary>Player 1 is the human.</summary>
    public bool PlayerMode { get; private set; }
    public bool IsActive { get; private set; }

    bool HearsButtons => PlayerMode && IsActive && !player2Cheatting;

    public void InitPlayervsAI(float level, bool player2Cheats, bool player1Cheats)
    {
        ai2 = new(Player2, aiData, level, random);
        (PlayerMode, player1Cheatting, player2Cheatting) = (true, player1Cheats, player2Cheats);
    }

    public void InitAIvsAI(float level1, float level2, bool player2Cheats)
    {
        (ai1, ai2) = (new(Player1, aiData, level1, random), new(Player2, aiData, level2, random));
        player2Cheatting = player2Cheats;
    }

    public void StartCombat() => IsActive = true;

    public void UpdateGame(float delta)
    {
        if (!IsActive)
            return;
        // A frozen side keeps its wind-up, cooldown and stun as they are, and its controller
        // decides nothing.
        if (!player2Cheatting)
        {
            // Player 1 goes first: if both punches are due in the same frame, its hit cancels the
            // other one before that can land.
            Player1.UpdateFighter(delta);
            ai1?.UpdateAI(delta);
        }
        if (!player1Cheatting)
        {
            Player2.UpdateFighter(delta);
            ai2?.UpdateAI(delta);
        }
    }

    public void Attack()
    {
        if (HearsButtons)
            Player1.Attack();
    }

    public void Deffense()
    {
        if (HearsButtons)
            Player1.Defense();
    }

    public void EndGame(bool player1Won)
    {
        // This ignores calls before StartCombat and after the first end, so a match has one
        // result.
        if (!IsActive)
            return;
        // Cleared before the event, so that a listener that calls EndGame finds the match over.
        IsActive = false;
        onGameEnded?.Invoke(player1Won);
    }
}
