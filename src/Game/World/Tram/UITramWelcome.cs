/*
 * Starts TramWelcome if the scene has one, and Greet runs when that calls back; without one the
 * screen goes on at once. Skip cuts the waiting short. All three ways end in GoOn, which changes
 * the game state to nextState.
 */
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>Greets the player while <see cref="TramWelcome"/> plays, and lets them cut it short.</summary>
public sealed class UITramWelcome : UIScreen
{
    const float TimeToRead = 2.6f;

    [Authored]
    SceneObject greeting = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    StateName nextState;

    TramWelcome? arrival;
    bool isOver;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        arrival = Host.Scenes.Find<TramWelcome>();
        if (arrival.Exists())
            arrival.Play(() => Run(Greet()));
        else
            GoOn();
    }

    protected override void OnStartingInputEnabled() => shortcuts.ShowShortcut(InputManager.inputs.UI.Submit, "_ui_shortcuts_skip", Skip);

    /// <summary>For a click anywhere.</summary>
    public void Skip()
    {
        arrival.OrNull()?.Skip();
        GoOn();
    }

    IEnumerator<Wait?> Greet()
    {
        greeting.SetActive(true);
        yield return Wait.Seconds(TimeToRead);
        GoOn();
    }

    void GoOn()
    {
        // Skip may come while Greet still waits, so GoOn can be called twice; only the first call
        // changes the state.
        if (isOver)
            return;
        isOver = true;
        GameStateManager.get.ChangeGameState(nextState);
    }
}
