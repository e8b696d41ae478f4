using Clipcaster.Game.World;

namespace Clipcaster.Game.Characters;

/// <summary>Taking a place, such as a chair, and leaving it again.</summary>
public sealed partial class CharacterBase
{
    readonly Queue<(PositionAnchor? Anchor, Action? Done)> positionQueue = [];

    /// <summary>The latest request to take a place.</summary>
    Move move;

    /// <summary>Whether the character is leaving one place for another.</summary>
    bool isMoving;

    /// <summary>The place that the character is walking to.</summary>
    public PositionAnchor? desiredPositionAnchor { get; private set; }
    public PositionAnchor? currentPositionAnchor { get; private set; }
    public bool isAnchored { get; private set; }

    /// <summary>Whether the character is on their feet, be it at a place of their own.</summary>
    public bool IsStanding => !isAnchored || currentPositionAnchor.OrNull()?.animation.animation == animGrounded;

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
        // Its end would make them get up again.
        if (DropEmotion())
            onEmotionCanceled?.Invoke();
        animator.OrNull()?.Object.ResetPose();
        NewMove().Begin(takesPlace: true, positionAnchor, _onComplete);
    }

    /// <summary>Leaves the place, standing up in its own time; requests that still wait are answered and forgotten.</summary>
    public void RestoreFromPositionAnchor(Action? _onComplete = null)
    {
        while (positionQueue.TryDequeue(out var waiting))
            _onComplete += waiting.Done;
        NewMove().Begin(takesPlace: false, null, _onComplete);
    }

    /// <summary>Stands freely at once, also one who is only about to sit down.</summary>
    public void RestorePositionAnchorImmediate()
    {
        if (!IsOnOrMovingToAnchor)
            return;
        NewMove();
        positionQueue.Clear();
        TellExit();
        var anchor = isAnchored ? currentPositionAnchor : desiredPositionAnchor;
        ForgetAnchor();
        anchor.OrNull()?.GoAwayQuickly();
        StandFreely();
    }

    /// <summary>A request that is over serves the next; one that is still under way is overtaken.</summary>
    Move NewMove() => move.IsUnderWay ? move = new(this) : move;

    void ServeNext()
    {
        if (positionQueue.TryDequeue(out var next))
            MoveToPositionAnchor(next.Anchor, next.Done);
    }

    void TellExit()
    {
        if (characterType == CharacterType.Player)
            PlayerManager.get.playerExitPositionAnchor.Broadcast();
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

    /// <summary>One request: leaves the present place and may take another. The crowd of a street makes these all day.</summary>
    sealed class Move
    {
        readonly CharacterBase body;
        readonly Action whenUp,
            whenPlaced;
        (bool TakesPlace, PositionAnchor? Anchor, Action? Done) wish;

        public Move(CharacterBase body) => (this.body, whenUp, whenPlaced) = (body, WhenUp, WhenPlaced);

        public bool IsUnderWay { get; private set; }

        public void Begin(bool takesPlace, PositionAnchor? anchor, Action? done)
        {
            (IsUnderWay, wish) = (true, (takesPlace, anchor, done));
            body.TellExit();
            if ((body.isAnchored ? body.currentPositionAnchor : body.desiredPositionAnchor).OrNull() is { } present)
            {
                present.GoAway(whenUp);
                return;
            }
            body.aiCharacter.OrNull()?.SetActiveObstacleAI(true);
            body.ForgetAnchor();
            GoOn();
        }

        void WhenUp()
        {
            // A later request has taken over.
            if (body.move != this)
                return;
            body.ForgetAnchor();
            body.StandFreely();
            GoOn();
        }

        void GoOn()
        {
            var anchor = wish.Anchor;
            if (wish.TakesPlace)
            {
                if (body.characterType == CharacterType.Player)
                    PlayerManager.get.playerMoveToPositionAnchor.Broadcast();
                body.desiredPositionAnchor = anchor;
                body.animator.OrNull()?.Object.ResetPose();
            }
            if (!anchor.Exists())
            {
                End();
                return;
            }
            body.DisableWalking(disableNavMesh: anchor.anchorPosition != null);
            body.aiCharacter.OrNull()?.SetActiveObstacleAI(anchor.anchorPosition == null);
            anchor.ApplyToGameObject(body.Object, whenPlaced);
        }

        void WhenPlaced()
        {
            (body.currentPositionAnchor, body.desiredPositionAnchor) = (wish.Anchor, null);
            (body.isMoving, body.isAnchored) = (false, true);
            if (wish.Anchor is { sitsDown: true })
                body.aiCharacter.OrNull()?.agent.OrNull()?.IsSeated = true;
            body.animator.OrNull()?.Object.ResetPose();
            End();
        }

        void End()
        {
            var (tookPlace, _, done) = wish;
            (IsUnderWay, wish) = (false, default);
            done?.Invoke();
            if (tookPlace)
                body.ServeNext();
        }
    }
}
