using Clipcaster.Game.Dialogues;

namespace Clipcaster.Game.Npcs;

/// <summary>What the features that play emotions share.</summary>
public abstract class EmotionFeature : SpawnFeature
{
    /// <summary>Whether others walk around the person while they stand there.</summary>
    [Authored]
    bool colisionEnabled;

    /// <summary>Whether an emotion may play: in free roam unless the person talks with the player, and in heart scenes.</summary>
    protected bool MayAct => (IsFreeRoam && Body.Get<NPCController>() is not { IsInteracting: true }) || GameStateManager.get.IsInHeartScene;

    /// <param name="emotion">None ends the present one.</param>
    protected void Show(DialogueEmotion? emotion, float delay = 0)
    {
        Body.PlayEmotion(emotion, 0, delay, null);
        if (colisionEnabled)
            Body.aiCharacter!.SetActiveObstacleAI(true);
    }

    protected override void OnDespawnNPC() => Body.CancelEmotion(resumeMovement: true);
}

/// <summary>They keep one emotion, and come back to it and to their spot after the player has disturbed them.</summary>
public sealed class SFEmotion : EmotionFeature
{
    static readonly Wait breather = Wait.Seconds(4.5f);

    [Authored]
    DialogueEmotion Emotion = null!;

    [Authored]
    float delayEmotion;

    [Authored]
    bool reactiveEmotionWhenCanceled = true;

    protected override void OnSpawnNPC()
    {
        Show(Emotion, delayEmotion);
        if (reactiveEmotionWhenCanceled)
            Run(Return());
    }

    IEnumerator<Wait?> Return()
    {
        while (Body.Exists())
        {
            yield return breather;
            if (!Body.Exists() || Body.currentEmotion != null || !MayAct)
                continue;
            if (Body.aiCharacter!.agent!.IsOnMesh)
                Body.aiCharacter.SetTarget(Object, () => Show(Emotion, delayEmotion));
            else
            {
                Body.thirdPersonCharacter!.Warp(Object);
                Show(Emotion, delayEmotion);
            }
        }
    }
}

/// <summary>They show one of several emotions after another, by chance, but never the same twice.</summary>
public sealed class SFEmotionMultiple : EmotionFeature
{
    static readonly Wait breather = Wait.Seconds(4.5f);

    /// <summary>Seconds for which each is shown.</summary>
    [Authored]
    float MinDuration = 10,
        MaxDuration = 20;

    [Authored]
    List<DialogueEmotion> Emotions = [];

    [Authored]
    AuthoredEvent<DialogueEmotion> OnEmotionChanged = new();

    protected override void OnSpawnNPC()
    {
        if (Emotions.Count > 0)
            Run(PlayingEmotions());
    }

    IEnumerator<Wait?> PlayingEmotions()
    {
        DialogueEmotion? last = null;
        while (Enabled)
        {
            do yield return breather;
            while (!MayAct);
            var others = Emotions.FindAll(emotion => emotion != last);
            last = others.Count > 0 ? Host.Random.Pick(others) : last;
            Show(last);
            OnEmotionChanged.Invoke(last!);
            yield return Wait.Seconds(Host.Random.Range(MinDuration, MaxDuration));
        }
    }
}

/// <summary>They go round and round a sequence of emotions. An event with a number changes to another sequence.</summary>
public sealed class SFEmotionMultipleSequentialLoop : EmotionFeature, IGameEventListener
{
    [Authored]
    List<EmotionsSequence> emotionsSequences = [];

    [Authored]
    int initialSequence;

    [Authored]
    IntEvent? gameEvent;

    [Authored]
    AuthoredEvent<DialogueEmotion?> OnEmotionChanged = new();

    List<EmotionStep> sequence = [];
    int position;
    float duration;

    public void OnBroadcast(GameEventData data) => Choose(((IntEventData)data).value);

    protected override void WhenEnabled()
    {
        Choose(initialSequence);
        gameEvent?.AddListener(this);
    }

    protected override void WhenDisabled() => gameEvent?.RemoveListener(this);

    protected override void OnSpawnNPC()
    {
        if (sequence.Count > 0)
            Run(PlayingEmotions());
    }

    /// <summary>Chooses a sequence by its number; the first if there is none of that number.</summary>
    void Choose(int index) =>
        (sequence, position, duration) = ((emotionsSequences.ElementAtOrDefault(index) ?? emotionsSequences.FirstOrDefault())?.emotions ?? [], 0, 0);

    IEnumerator<Wait?> PlayingEmotions()
    {
        yield return Wait.Seconds(3);
        while (Enabled)
        {
            yield return Wait.Until(() => MayAct);
            yield return Wait.Seconds(1);
            var step = sequence.ElementAtOrDefault(position);
            position = (position + 1) % Math.Max(1, sequence.Count);
            duration = step == null ? 0 : Host.Random.Range(step.minDuration, step.maxDuration);
            Show(step?.emotion);
            OnEmotionChanged.Invoke(step?.emotion);
            for (float elapsed = 0; elapsed < duration; elapsed += Host.Clock.Delta)
                yield return null;
        }
    }
}

public sealed class EmotionsSequence
{
    [Authored]
    public List<EmotionStep> emotions = [];
}

/// <summary>An emotion, or a rest without one, for some seconds.</summary>
public sealed class EmotionStep
{
    [Authored]
    public DialogueEmotion emotion = null!;

    [Authored]
    public float minDuration,
        maxDuration;
}
