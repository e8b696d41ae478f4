using Clipcaster.Engine.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The pause: go on, change the settings, or leave the game. The music rests meanwhile.</summary>
public sealed class UIMobileMenu : UIScreen
{
    [Authored]
    UIButtonBase m_buttonContinue = null!,
        m_buttonSettings = null!;

    [Authored]
    UINavigableGroup m_navGroup = null!;

    /// <summary>The menu's card, which makes room for the question whether to leave.</summary>
    [Authored]
    SceneObject card = null!;

    bool hadMusic;

    public void OnClickContinue()
    {
        bool fromPhone = GameStateManager.get.lastGameStateBeforePause?.Name == FreeRoamStates.Phone && GameStateIdleBase.IsIntroEnded(Gates.VidoraApp, 1);
        GameStateManager.get.ChangeGameState(fromPhone ? FreeRoamStates.Phone : FreeRoamStates.Idle);
    }

    public void OnClickSettings() => GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);

    public void OnClickExitGame()
    {
        // Pressed again before the loading screen covers the button. A second menu would hear every key as well.
        if (QuorelController.IsLoading)
            return;
        if (ClosingQuestion.LosesNothing)
        {
            Loader.LoadMainMenu();
            return;
        }
        m_navGroup.ActiveNavigation(false);
        card.SetActive(false);
        UIManager.get.popups.Ask(
            ClosingQuestion.WordingOf("_ui_popup_exit_match_question"),
            "_ui_popup_exit_confirm",
            "_ui_popup_exit_cancel",
            () => Loader.LoadMainMenu(),
            Stay,
            losesSomething: true
        );
    }

    protected override void OnCancel(InputContext context)
    {
        if (context.IsPressed)
            OnClickContinue();
    }

    protected override void WhenCreated()
    {
        // The settings are part of the pause.
        if (GameStateManager.get.previousState is { } before && before.Name != FreeRoamStates.Settings)
            GameStateManager.get.lastGameStateBeforePause = before;
    }

    protected override void WhenStarted()
    {
        bool fromSettings = GameStateManager.get.previousState?.Name == FreeRoamStates.Settings;
        SetFirstSelected((fromSettings ? m_buttonSettings : m_buttonContinue)?.Object, forceSelection_keyboard: true);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        var sound = SoundManager.get;
        hadMusic = sound.MusicEnabled;
        sound.MusicEnabled = false;
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (hadMusic && SoundManager.get.OrNull() is { } sound)
            sound.MusicEnabled = true;
    }

    void Stay()
    {
        card.SetActive(true);
        m_navGroup.ActiveNavigation(true);
        UIManager.get.eventSystem?.Select(m_buttonContinue.Object);
    }
}
