using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Dialogues;

/// <summary>How somebody shows what they feel: an animation, and things in their hands.</summary>
public sealed class DialogueEmotion : DataAsset
{
    [Authored]
    public AnimationDefinition animation { get; private set; } = new();

    [Authored]
    public HooksDefinition hooks { get; private set; } = new();

    public void PlayEmotion(CharacterBase character, float delay)
    {
        // An earlier one may still wait for its turn.
        character.CancelCalls();
        if (delay > 0)
            character.CallLater(delay, Play);
        else
            Play();

        void Play()
        {
            animation.ReplaceAnimatorAndPlay(character.animator, character.characterSex);
            hooks.SpawnHooks(character.hooksManager);
        }
    }

    public void CancelEmotion(CharacterBase character)
    {
        character.CancelCalls();
        animation.RestorePrevAnimatorController(character.animator);
        character.hooksManager.OrNull()?.DespawnHooks();
    }
}
