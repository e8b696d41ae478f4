using System.Numerics;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Logic;

/// <summary>One character takes a small step towards another and faces them. When either is not here, the flow ends.</summary>
public sealed class RotateActionTo : WaitingNode
{
    const float Step = 0.3f;

    /// <summary>Seconds after which the player counts as turned, should something stand in the way.</summary>
    const float Timeout = 2;

    readonly InPort<ClipcasterID> which = new(),
        target = new();

    [Authored]
    bool pausePlayerInputs;

    /// <summary>Also waits until the player roams freely.</summary>
    [Authored]
    bool waitForIdle;

    /// <param name="onComplete">Never called when the turn cannot begin.</param>
    public static void RotateTo(ClipcasterID whichID, ClipcasterID targetID, Action onComplete, bool pausePlayerInputs)
    {
        if (whichID == targetID || CharacterBodies.Present(whichID) is not { } body || CharacterBodies.Present(targetID) is not { } other)
            return;
        var way = (other.Object.Position - body.Object.Position) with { Y = 0 };
        var facing = SceneObject.TurnAlong(way) ?? body.Object.Rotation;
        var place = body.Object.Position + Vector3.Transform(Vector3.UnitZ * Step, facing);
        if (pausePlayerInputs)
        {
            PlayerManager.get.DisableWalking();
            onComplete += PlayerManager.get.EnableWalking;
        }
        if (whichID == ClipcasterID.you)
            Start(TurnPlayer(place, facing, onComplete));
        else
            TurnOther(body, place, facing, onComplete);
    }

    public override void Execute() =>
        RotateTo(
            which.Value,
            target.Value,
            () =>
            {
                if (!waitForIdle || States.currentState is GameStateIdleBase)
                    GoOn();
                else
                    Start(Utils.DelayedFunctionWaitForIdle(GoOn, 0));
            },
            pausePlayerInputs
        );

    static IEnumerator<Wait?> TurnPlayer(Vector3 place, Quaternion facing, Action onComplete)
    {
        var control = PlayerManager.get.CustomThirdPersonUserControl!;
        InputManager.get.PauseInputs();
        PlayerManager.get.EnableWalking();
        PlayerManager.get.DespawnVehicle();
        bool hasArrived = false;
        control.SetTarget(place, facing, () => hasArrived = true);
        double end = GameHost.Current.Clock.Time + Timeout;
        yield return Wait.Until(() => hasArrived || GameHost.Current.Clock.Time >= end);
        UIManager.get.SetNavigationEvents(true);
        control.OrNull()?.SetControlledByPlayer();
        InputManager.get.RestoreInputs();
        onComplete();
    }

    static void TurnOther(CharacterBase body, Vector3 place, Quaternion facing, Action onComplete)
    {
        if (body.Get<StoryNPCController>() is not { } npc)
        {
            body.Object.Rotation = facing;
            onComplete();
            return;
        }
        long id = onComplete.GetHashCode();
        npc.LockStoryNPC(id, WalkManager.Scripted);
        npc.ForceMoveNPC(
            id,
            place,
            facing,
            () =>
            {
                npc.ReturnToPlayer(id);
                onComplete();
            }
        );
    }
}
