/*
 * Decides for one fighter when to punch and when to raise the guard. UpdateAI counts down to the
 * planned guard or, while there is none, to the next CheckAttack. Guards are planned by
 * CheckDeffense, which runs when the rival starts a punch, so the fighter must have its Rival
 * before the constructor is called.
 */
namespace Clipcaster.Game.FreeRoam;

/// <summary>Plays a fighter for the machine. Its urge to attack grows until it does; each punch it meets with a guard, in time or too late.</summary>
public sealed class AIControllerFigtherAFK
{
    readonly FighterAFK ownFighter;
    readonly GameRandom random;
    readonly float updateTimeDuration,
        increaseAttack,
        chancesDeffense,
        chancesCounterattack;
    float updateTime,
        accumAttack;

    /// <summary>Seconds until the guard that it has planned.</summary>
    float? guardIn;

    /// <param name="level">From 0 to 1.</param>
    public AIControllerFigtherAFK(FighterAFK fighter, AIDataAFK data, float level, GameRandom random)
    {
        (ownFighter, this.random) = (fighter, random);
        level = Math.Clamp(level, 0, 1);
        updateTime = updateTimeDuration = data.updateTimeDuration;
        increaseAttack = float.Lerp(data.minIncreaseAttack, data.maxIncreaseAttack, level);
        chancesDeffense = float.Lerp(data.minChancesDeffense, data.maxChancesDeffense, level);
        chancesCounterattack = float.Lerp(data.minChancesCounterattack, data.maxChancesCounterattack, level);
        fighter.Rival.ActionAttack.onStartPerformAction += CheckDeffense;
        // A punch that lands before the guard is raised drops the plan, and decisions to attack go
        // on.
        fighter.onLifeChanged += _ => guardIn = null;
    }

    public void UpdateAI(float delta)
    {
        if (guardIn != null)
        {
            if ((guardIn -= delta) <= 0)
                DoDeffense();
        }
        else if ((updateTime -= delta) <= 0)
        {
            updateTime = updateTimeDuration;
            CheckAttack();
        }
    }

    void CheckDeffense()
    {
        if (guardIn != null || !ownFighter.ActionDefense.CanPerformAction())
            return;
        float punch = ownFighter.Rival.Data.attackData.delayDuration;
        var guard = ownFighter.Data.defenseData;
        float latest = MathF.Max(0, punch - guard.delayDuration);
        // Say a punch lands after 0.5 s, and a guard takes 0.1 s, lasts 0.4 s and blocks for half
        // of that. Then latest is 0.4 and earliest 0.2: begun at 0.2, the guard is up at 0.3 and
        // blocks until 0.5. One that is too late begins between 0.4 and 0.6.
        float earliest = MathF.Max(0, latest - guard.duration * guard.percentValid);
        guardIn = random.Chance(chancesDeffense) ? random.Range(earliest, latest) : random.Range(latest, punch + guard.delayDuration);
    }

    void DoDeffense()
    {
        guardIn = null;
        ownFighter.Defense();
        // The counterattack isn't thrown here: the urge of 1 carries over to the next CheckAttack
        // that finds the punch ready.
        if (random.Chance(chancesCounterattack))
            accumAttack = 1;
    }

    void CheckAttack()
    {
        // The urge grows in the last test, so only when the first two allow a punch. With steps of
        // 0.1 the chances are 0.1, 0.2, 0.3 and so on.
        if (ownFighter.IsDoingAction || !ownFighter.ActionAttack.CanPerformAction() || !random.Chance(accumAttack += increaseAttack))
            return;
        ownFighter.Attack();
        accumAttack = 0;
    }
}
