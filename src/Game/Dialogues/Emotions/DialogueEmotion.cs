using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>How somebody shows what they feel: a motion, a face, a sound, and things in their hands.</summary>
[NamePrefix("emotion_")]
public sealed class DialogueEmotion : DataAsset, IChecked
{
    const float DroneFade = 0.25f;

    /// <summary>An expression, such as "laugh". The motion may show others as it goes on.</summary>
    [Authored]
    AssetName<FaceExpression> face;

    /// <summary>One of the body's sounds.</summary>
    [Authored]
    SoundName sound;

    /// <summary>The state in which a drone shows it.</summary>
    [Authored]
    string onDrone = CharacterBase.animGrounded;

    /// <summary>Variables that are written when it begins and when it ends.</summary>
    [Authored]
    GlobalVarCondition? onPlay,
        onCancel;

    [Authored]
    public AnimationDefinition animation { get; private set; } = new();

    [Authored]
    public HooksDefinition hooks { get; private set; } = new();

    public const string CalmExpression = "calm";

    /// <summary>The expression with which it begins.</summary>
    public string Expression => face.IsEmpty ? CalmExpression : face;

    public static void CalmFace(CharacterBase character) => Show(CalmExpression, character.animator);

    public void ShowFace(CharacterBase character) => Show(face, character.animator);

    public void PlayEmotion(CharacterBase character, float delay)
    {
        // Cancels an earlier emotion that has not begun yet.
        character.CancelCalls();
        if (delay > 0)
            character.CallLater(delay, Play);
        else
            Play();
        onPlay?.ChangeValue();

        void Play()
        {
            if (character.characterType == CharacterType.Drone)
                character.animator.OrNull()?.CrossFade(onDrone, DroneFade);
            else
                PlayEmotion(character.animator, character.hooksManager, character.characterSex, 0);
            if (!sound.IsEmpty)
                character.soundManager.OrNull()?.playSound(sound);
        }
    }

    /// <summary>For a figure that is no character, such as an extra.</summary>
    public void PlayEmotion(Animator? animator, HooksManager? props, ESex sex, float delay)
    {
        if (delay > 0)
        {
            animator.OrNull()?.CallLater(delay, () => PlayEmotion(animator, props, sex, 0));
            return;
        }
        Show(face, animator);
        animation.ReplaceAnimatorAndPlay(animator, sex);
        hooks.SpawnHooks(props);
    }

    public void CancelEmotion(CharacterBase character)
    {
        character.CancelCalls();
        if (!sound.IsEmpty)
            character.soundManager.OrNull()?.stopSound(sound);
        CancelEmotion(character.animator);
        onCancel?.ChangeValue();
    }

    public void CancelEmotion(Animator? animator)
    {
        if (!animator.Exists())
            return;
        animator.CancelCalls();
        animation.RestorePrevAnimatorController(animator);
        animator.Object.GetInChildren<HooksManager>()?.DespawnHooks();
        Show(CalmExpression, animator);
    }

    string? IChecked.FindProblem() =>
        KnownNames.Missing("animation of the drone", onDrone, GameHost.Current.Assets.Load<AnimatorController>("AC_Drone")?.StateNames ?? []);

    static void Show(string expression, Animator? body)
    {
        if (expression != "")
            body.OrNull()?.Get<FacialAnimation>()?.FaceAnimation(expression);
    }
}
