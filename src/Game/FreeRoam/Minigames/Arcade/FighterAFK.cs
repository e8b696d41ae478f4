/*
 * Keeps the life, stun and guard of one fighter and settles the punches that reach it. Attack and
 * Defense start a move only if the fighter is free; UpdateFighter brings it to its effect, which
 * for a punch is OnReceiveAttack of the Rival and for a guard the start of guardLeft. The events
 * tell the match, the controller and the monitor what came of it.
 */
namespace Clipcaster.Game.FreeRoam;

/// <summary>One side of a match, with a punch and a guard.</summary>
public sealed class FighterAFK
{
    float stunLeft,
        guardLeft;

    public FighterAFK(FighterDataAFK data)
    {
        (Data, lifeAmount) = (data, data.lifeMaxAmount);
        // Rival is read when the punch lands, so it can be set after construction, but must be set
        // before the first hit.
        ActionAttack = new(data.attackData, () => Rival.OnReceiveAttack(data.attackData));
        ActionDefense = new(data.defenseData, () => guardLeft = data.defenseData.duration);
    }

    public event Action<float>? onLifeChanged;
    public event Action? onLifeEnded,
        onReceiveAttack,
        onDefenseSucceeded;

    public FighterDataAFK Data { get; }
    public ActionAFK ActionAttack { get; }
    public ActionAFK ActionDefense { get; }
    public FighterAFK Rival { get; set; } = null!;
    public float lifeAmount { get; private set; }
    public bool IsAlive => lifeAmount > 0;
    public bool IsDoingAction => ActionAttack.active || ActionDefense.active;
    public bool isStuned => stunLeft > 0;
    public bool isDefending => guardLeft > 0;

    public void Attack() => Begin(ActionAttack);

    public void Defense() => Begin(ActionDefense);

    public void UpdateFighter(float delta)
    {
        ActionDefense.UpdateAction(delta);
        ActionAttack.UpdateAction(delta);
        stunLeft = MathF.Max(0, stunLeft - delta);
        guardLeft = MathF.Max(0, guardLeft - delta);
    }

    void Begin(ActionAFK action)
    {
        if (!isStuned && !IsDoingAction && !isDefending)
            action.TryPerformAction();
    }

    void OnReceiveAttack(AttackDataAFK hit)
    {
        // With a duration of 0.4 and a percentValid of 0.25, this blocks while more than 0.3 s are
        // left, so in the first 0.1 s. Testing isDefending first also avoids a division by a
        // duration of zero.
        if (isDefending && guardLeft / Data.defenseData.duration > 1 - Data.defenseData.percentValid)
        {
            // After a block the punch is ready at once, so that one can hit back.
            ActionAttack.ResetColdDown();
            guardLeft = 0;
            onDefenseSucceeded?.Invoke();
            return;
        }
        lifeAmount = MathF.Max(0, lifeAmount - hit.damege);
        if (!IsAlive)
            onLifeEnded?.Invoke();
        onLifeChanged?.Invoke(lifeAmount);
        ActionAttack.TryCancelAction();
        ActionDefense.TryCancelAction();
        // A hit during a stun takes life but doesn't lengthen the stun.
        if (!isStuned)
            stunLeft = hit.stunDuration;
        onReceiveAttack?.Invoke();
    }
}
