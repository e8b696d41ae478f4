using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>Hides its object in some states of the game, such as a mark that does not belong into a picture.</summary>
public sealed class UICommonGameStateActive : Component
{
    [Authored]
    InvalidGameStates invalidGameStates;

    bool isInit;
    bool isValidState = true;

    public bool IsValid(StateName state) => (invalidGameStates & FlagOf(state)) == 0;

    public void OnGameStateChange(GameStateBase state)
    {
        isValidState = IsValid(new StateName(state.Name));
        Object.SetActive(isValidState);
    }

    protected override void WhenStarted()
    {
        if (GameStateManager.get.OrNull() is not { } states)
            return;
        isInit = true;
        // Also while it is hidden, or it would never come back.
        states.OnGameStateChanged += OnGameStateChange;
        if (states.currentState is { } state)
            OnGameStateChange(state);
    }

    protected override void WhenEnabled()
    {
        if (!isValidState)
            Object.SetActive(false);
    }

    protected override void WhenDestroyed()
    {
        if (isInit)
            GameStateManager.get.OrNull()?.OnGameStateChanged -= OnGameStateChange;
    }

    static InvalidGameStates FlagOf(StateName state) =>
        state == GameStateManager.GameStateHeartName ? InvalidGameStates.HeartScene
        : state == SocivaStates.Photo ? InvalidGameStates.TakePhoto
        : state == StreamingStates.Live ? InvalidGameStates.ChannelStream
        : state == RecordingStates.Cards ? InvalidGameStates.CaptureVideoPoses
        : state == WorldStates.ChangeScene ? InvalidGameStates.ChangeScene
        : InvalidGameStates.None;
}
