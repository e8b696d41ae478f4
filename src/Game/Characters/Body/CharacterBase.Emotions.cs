using Clipcaster.Engine.Animation;
using Clipcaster.Game.Dialogues;

namespace Clipcaster.Game.Characters;

/// <summary>Emotions: animations that take the place of walking for a while.</summary>
public sealed partial class CharacterBase
{
    AnimatorController? originalAnimatorController;
    int lastEmotion;

    public DialogueEmotion? currentEmotion { get; private set; }

    /// <summary>Called whenever an emotion was cut short or ended.</summary>
    public Action? onEmotionCanceled { get; set; }

    /// <param name="emotion">None ends the present one.</param>
    /// <param name="emotionDuration">Without one the emotion lasts until somebody ends it.</param>
    public void PlayEmotion(DialogueEmotion? emotion, float emotionDuration, float delayEmotion, Action? callback)
    {
        bool repeats = emotion != null && emotion == currentEmotion;
        if (!Object.ActiveInHierarchy || !animator.Exists())
        {
            callback?.Invoke();
            return;
        }
        if (repeats && emotionDuration <= 0)
            return;
        int thisEmotion = ++lastEmotion;
        if (emotion == null)
            CancelEmotion(resumeMovement: true);
        else if (!repeats)
        {
            if (currentEmotion == null)
                originalAnimatorController ??= animator.Controller;
            else
                hooksManager.OrNull()?.DespawnHooks();
            currentEmotion = emotion;
            DisableWalking(disableNavMesh: true);
            emotion.PlayEmotion(this, delayEmotion);
        }
        if (emotionDuration > 0)
            Run(End());
        else
            callback?.Invoke();

        IEnumerator<Wait?> End()
        {
            yield return Wait.Seconds(emotionDuration);
            // The time of one emotion does not cut the next one short.
            if (thisEmotion == lastEmotion)
                CancelEmotion(resumeMovement: true);
            callback?.Invoke();
        }
    }

    public void CancelEmotion(bool resumeMovement)
    {
        if (!DropEmotion())
            return;
        EnableWalking(tired: false, 0.3f, resumeMovement);
        onEmotionCanceled?.Invoke();
    }

    /// <summary>Ends the present emotion, and leaves the body where it is going. False if there was none.</summary>
    bool DropEmotion()
    {
        if (currentEmotion is not { } emotion)
            return false;
        currentEmotion = null;
        emotion.CancelEmotion(this);
        if (animator.Exists() && originalAnimatorController != null)
            animator.Controller = originalAnimatorController;
        originalAnimatorController = null;
        return true;
    }
}
