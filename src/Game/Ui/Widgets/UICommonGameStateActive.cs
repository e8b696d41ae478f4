using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>Hides its object during some states of the game.</summary>
public sealed class UICommonGameStateActive : Component
{
    [Authored]
    InvalidGameStates invalidGameStates;

    bool isInit;
    bool isValidState = true;

    /// <summary>Whether the object may show in a state of this name.</summary>
    public bool IsValid(string name) => (invalidGameStates & FlagOf(name)) == 0;

    public void OnGameStateChange(GameStateBase state)
    {
        isValidState = IsValid(state.Name);
        Object.SetActive(isValidState);
    }

    protected override void WhenStarted()
    {
        if (GameStateManager.get.OrNull() is not { } states)
            return;
        isInit = true;
        states.OnGameStateChanged += OnGameStateChange;
        if (states.currentState is { } now)
            OnGameStateChange(now);
    }

    protected override void WhenEnabled()
    {
        if (isInit && !isValidState)
            Object.SetActive(false);
    }

    protected override void WhenDestroyed()
    {
        if (isInit && GameStateManager.get.OrNull() is { } states)
            states.OnGameStateChanged -= OnGameStateChange;
    }

    static InvalidGameStates FlagOf(string state) =>
        state switch
        {
            var name when name == GameStateManager.GameStateHeartName => InvalidGameStates.HeartScene,
            var name when name == SocivaStates.Photo => InvalidGameStates.TakePhoto,
            var name when name == StreamingStates.Live => InvalidGameStates.ChannelStream,
            var name when name == RecordingStates.Cards => InvalidGameStates.CaptureVideoPoses,
            var name when name == WorldStates.ChangeScene => InvalidGameStates.ChangeScene,
            _ => 0,
        };
}
