using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Videos;

/// <summary>Lets somebody act before the drone: gestures one after the other, and between them a pose that goes on.</summary>
/// <param name="host">The acting ends when this state is left.</param>
public sealed class Performer(CharacterBase body, GameStateBase host)
{
    const float TransitionTime = 0.2f;

    readonly Queue<AnimationDefinition> waiting = [];
    AnimationDefinition? held;
    FrameTask? acting;

    public bool IsActing => acting is { IsFinished: false };

    /// <summary>Goes over into a pose at once, with the controller that has it.</summary>
    public static void Play(CharacterBase body, AnimationDefinition? pose)
    {
        if (pose is not { animation: not "" } || body.OrNull()?.animator.OrNull() is not { } animator)
            return;
        pose.ReplaceAnimatorController(animator, body.characterSex);
        animator.CrossFade(pose.animation, TransitionTime, start: pose.startTime);
    }

    /// <summary>Sets the pose to come back to after each gesture.</summary>
    public void Hold(AnimationDefinition pose)
    {
        held = pose;
        if (!IsActing)
            Play(body, pose);
    }

    /// <summary>Breaks off whatever goes on for a gesture.</summary>
    public void Act(AnimationDefinition gesture)
    {
        acting?.Stop();
        waiting.Clear();
        Then(gesture);
    }

    public void Then(AnimationDefinition gesture)
    {
        if (gesture.animation == "")
            return;
        waiting.Enqueue(gesture);
        if (!IsActing)
            acting = host.Run(ActAll());
    }

    IEnumerator<Wait?> ActAll()
    {
        while (waiting.TryDequeue(out var gesture))
        {
            Play(body, gesture);
            float seconds = body.OrNull()?.animator.OrNull()?.LengthOf(gesture.animation) ?? 0;
            // Before its very end, or the arms would sink between two gestures.
            yield return Wait.Seconds(seconds * (1 - gesture.startTime) - 1.5f * TransitionTime);
        }
        Play(body, held);
    }
}
