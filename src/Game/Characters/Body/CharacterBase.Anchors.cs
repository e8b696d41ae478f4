using Clipcaster.Game.World;

namespace Clipcaster.Game.Characters;

/// <summary>Taking a place, such as a chair, and leaving it again.</summary>
public sealed partial class CharacterBase
{
    readonly Queue<(PositionAnchor? Anchor, Action? Done)> positionQueue = [];
    int lastLeave;

    /// <summary>Leaves the last place on the way to the next.</summary>
    bool isMoving;

    /// <summary>On its way to this place but not there yet.</summary>
    public PositionAnchor? desiredPositionAnchor { get; private set; }
    public PositionAnchor? currentPositionAnchor { get; private set; }
    public bool isAnchored { get; private set; }

    public bool IsOnOrMovingToAnchor => isAnchored || isMoving || desiredPositionAnchor.Exists();

    public bool IsOnAnchor(string nameAnchor) => currentPositionAnchor.Exists() && currentPositionAnchor.Name == nameAnchor;

    /// <summary>Leaves the present place and takes another. Requests made while leaving wait their turn.</summary>
    /// <param name="force">Takes the place anew even if the character has it.</param>
    public void MoveToPositionAnchor(PositionAnchor? positionAnchor, Action? _onComplete = null, bool force = false)
    {
        // currentPositionAnchor stays set after walking away, so isAnchored must hold too.
        if (!force && (positionAnchor == null || (positionAnchor == currentPositionAnchor && isAnchored)))
        {
            _onComplete?.Invoke();
            return;
        }
        if (isMoving)
        {
            positionQueue.Enqueue((positionAnchor, _onComplete));
            return;
        }
        isMoving = true;
        animator.OrNull()?.Object.ResetPose();
        Leave(() => Take(positionAnchor, _onComplete));
    }

    /// <summary>Leaves the place, standing up in its own time; requests that still wait are answered and forgotten.</summary>
    public void RestoreFromPositionAnchor(Action? _onComplete = null)
    {
        var waiting = positionQueue.ToArray();
        positionQueue.Clear();
        Leave(() =>
        {
            _onComplete?.Invoke();
            foreach (var (_, done) in waiting)
                done?.Invoke();
        });
    }

    /// <summary>Stands freely at once, also one who is only about to sit down.</summary>
    public void RestorePositionAnchorImmediate()
    {
        if (!IsOnOrMovingToAnchor)
            return;
        lastLeave++;
        positionQueue.Clear();
        TellExit();
        var anchor = isAnchored ? currentPositionAnchor : desiredPositionAnchor;
        ForgetAnchor();
        anchor.OrNull()?.GoAwayQuickly();
        StandFreely();
    }

    void Take(PositionAnchor? anchor, Action? done)
    {
        if (characterType == CharacterType.Player)
            PlayerManager.get.OrNull()?.playerMoveToPositionAnchor?.Broadcast();
        desiredPositionAnchor = anchor;
        animator.OrNull()?.Object.ResetPose();
        if (!anchor.Exists())
        {
            done?.Invoke();
            ServeNext();
            return;
        }
        DisableWalking(disableNavMesh: anchor.anchorPosition != null);
        aiCharacter.OrNull()?.SetActiveObstacleAI(anchor.anchorPosition == null);
        anchor.ApplyToGameObject(Object, Placed);

        void Placed()
        {
            (currentPositionAnchor, desiredPositionAnchor) = (anchor, null);
            (isMoving, isAnchored) = (false, true);
            animator.OrNull()?.Object.ResetPose();
            done?.Invoke();
            ServeNext();
        }
    }

    void ServeNext()
    {
        if (positionQueue.TryDequeue(out var next))
            MoveToPositionAnchor(next.Anchor, next.Done);
    }

    void Leave(Action done)
    {
        int leave = ++lastLeave;
        TellExit();
        var anchor = isAnchored ? currentPositionAnchor : desiredPositionAnchor;
        if (!anchor.Exists())
        {
            aiCharacter.OrNull()?.SetActiveObstacleAI(true);
            ForgetAnchor();
            done();
            return;
        }
        anchor.GoAway(() =>
        {
            // A later request has taken over.
            if (leave != lastLeave)
                return;
            ForgetAnchor();
            StandFreely();
            done();
        });
    }

    void TellExit()
    {
        if (characterType == CharacterType.Player)
            PlayerManager.get.OrNull()?.playerExitPositionAnchor?.Broadcast();
    }

    void ForgetAnchor()
    {
        (currentPositionAnchor, desiredPositionAnchor) = (null, null);
        isAnchored = isMoving = false;
    }

    void StandFreely()
    {
        EnableWalking(tired: false, 0, resumeMovement: true);
        aiCharacter.OrNull()?.SetActiveObstacleAI(true);
    }
}
