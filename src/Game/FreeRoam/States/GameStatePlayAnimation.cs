using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Lets the player do one thing to its end, then goes on to the next state.</summary>
public sealed class GameStatePlayAnimation : GameStateBase
{
    FrameTask? playing;

    /// <summary>The state that follows. If empty, free roam, or the night if the day is over.</summary>
    [Authored]
    StateName NextGameState;

    [Authored]
    AnimationDefinition Definition = new();

    /// <summary>Heard along with it.</summary>
    [Authored]
    SoundName sound;

    [Authored]
    bool disableInputs;

    [Authored]
    bool enableInputsAndWalkingAfterEnding = true;

    public override void OnEnterImpl()
    {
        if (PlayerManager.get.CharacterBase.OrNull() is not { } player || Definition.Duration <= 0)
            GoOn();
        else
            playing = player.Run(Play(player));
    }

    public override void OnExitImpl() => playing?.Stop();

    IEnumerator<Wait?> Play(CharacterBase player)
    {
        player.thirdPersonCharacter.OrNull()?.RestoreAnimator();
        Definition.ReplaceAnimatorAndPlay(player.animator, player.characterSex);
        SoundManager.get.PlaySound(sound);
        if (disableInputs)
            InputManager.inputs.Walking.Disable();
        player.DisableWalking(disableNavMesh: false);
        yield return Wait.Seconds(Definition.Duration);
        if (enableInputsAndWalkingAfterEnding)
            player.EnableWalking(tired: false, 0, resumeMovement: true);
        GoOn();
    }

    void GoOn() =>
        GameStateManager.get.ChangeGameState(
            !string.IsNullOrWhiteSpace(NextGameState) ? NextGameState
            // Past the end of the day, free roam would only make the player faint again.
            : TimeManager.get.IsMoreThanEndDayHour ? FreeRoamStates.DayEnds
            : FreeRoamStates.Idle
        );
}
