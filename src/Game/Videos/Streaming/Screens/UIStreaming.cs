using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The screen of a live stream: how it is introduced, counted and closed.</summary>
public sealed partial class UIStreaming : UIScreen
{
    const int MostTrends = 10;
    const float TutorialDelay = 0.6f;
    const float SplashDelay = 0.6f;

    [Provides]
    static readonly GlobalVars tutorialSeenVariable = new("streaming_tutorial_seen");

    [Authored]
    UIStreamingCounter viewers = null!,
        donations = null!;

    [Authored]
    UICommonTrendingPanel m_trendPanelTop = null!;

    /// <summary>Carries the countdown and the goodbye.</summary>
    [Authored]
    SceneObject banner = null!;

    [Authored]
    Label m_startCountdownText = null!;

    [Authored]
    AreaParticles confetti = null!;

    [Authored]
    SceneObject m_comboBufferBox = null!;

    [Authored]
    Label m_comboBufferText = null!;

    [Authored]
    Bar m_comboBufferSlider = null!;

    [Authored]
    SceneObject tutorialPanel = null!;

    [Authored]
    UICommonShortcuts tutorialShortcuts = null!,
        m_shortcutsPanel = null!;

    [Authored]
    ActiveStreamersSlider activeStreamers = null!;

    /// <summary>Shown while the stream is on the air.</summary>
    [Authored]
    SceneObject onAir = null!,
        keyBar = null!;

    GameStateChannelStream gameStateStream = null!;
    int oldCombo = 1;

    /// <summary>The player's place among those who are live.</summary>
    public int Ranking => activeStreamers.GetPosition(ClipcasterID.you);

    static UIActions Keys => InputManager.inputs.UI;

    StreamAudience Audience => gameStateStream.Audience;

    public void Setup(GameStateChannelStream stream, VideoCreationData take)
    {
        gameStateStream = stream;
        m_trendPanelTop.AddTrends(take.trends, limit: MostTrends);
        activeStreamers.GenerateStreamerBoxes(Audience.currentViewers);
        viewers.Begin(Audience.currentViewers);
        donations.Begin(0);
        SetUpLanes(take.screenplaySelectedLevel!);
        Run(Introduce());
    }

    /// <summary>Content binds this to the stream's event.</summary>
    public void OnUpdateViewers(GameEventData data) => ShowViewers();

    public void SayGoodbye(bool allcomplete)
    {
        ShowViewers();
        onAir.SetActive(false);
        keyBar.SetActive(false);
        m_startCountdownText.Text = LocaleManager.getLiteral(allcomplete ? "_ui_streaming_complete" : "_ui_streaming_over");
        banner.SetActive(true);
        SoundManager.get.PlaySound("record_stop");
        if (allcomplete)
            confetti.Play();
    }

    /// <summary>The hint for ending the stream hears the key.</summary>
    protected override void OnCancel(InputContext context) { }

    IEnumerator<Wait?> Introduce()
    {
        if (!tutorialSeenVariable.IsSet)
        {
            yield return Wait.Seconds(TutorialDelay);
            tutorialPanel.SetActive(true);
            yield return Wait.Callback(done => tutorialShortcuts.ShowShortcut(Keys.ButtonsSubmit, "_ui_shortcuts_continue", done));
            tutorialPanel.SetActive(false);
            DataManager.get.db.Variable.SetVariable(tutorialSeenVariable, 1);
        }
        yield return Wait.Seconds(SplashDelay);
        gameStateStream.StartCountdown();
        banner.SetActive(true);
        while (gameStateStream.CountdownActive)
        {
            int step = gameStateStream.CountdownRemain;
            m_startCountdownText.Text = gameStateStream.GetCoundownPhrase() + (step > 0 ? $"  {step}" : "");
            m_startCountdownText.Object.PunchScale(0.3f, new Vector3(0.12f), 2);
            yield return Wait.Until(() => gameStateStream.CountdownRemain != step);
        }
        banner.SetActive(false);
        onAir.SetActive(true);
        m_comboBufferBox.SetActive(true);
        keyBar.SetActive(true);
        m_shortcutsPanel.ShowShortcut(Keys.Cancel, "_ui_streaming_leave", gameStateStream.ShowAlertPopup);
    }

    void ShowViewers()
    {
        viewers.Show(Audience.currentViewers);
        activeStreamers.UpdatePlayerViewers(Audience.currentViewers);
    }

    void UpdateComboBuffer()
    {
        int combo = Audience.GetComboBufferMultiplier();
        m_comboBufferText.Text = $"x{combo}";
        m_comboBufferSlider.Value = combo == StreamAudience.HighestMultiplier ? 1 : Audience.GetComboBufferProgress();
        if (combo > oldCombo)
        {
            m_comboBufferBox.PunchScale(0.4f, new Vector3(0.3f), 3);
            gameStateStream.PlayComboAnimation(combo);
        }
        else if (combo < oldCombo)
            m_comboBufferBox.ShakeRotation(0.4f, new Vector3(0, 0, 14));
        oldCombo = combo;
    }
}
