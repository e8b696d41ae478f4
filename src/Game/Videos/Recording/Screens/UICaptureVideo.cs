using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The screen before the drone, with a panel for each phase of a take.</summary>
public sealed class UICaptureVideo : UIScreen
{
    [Authored]
    UIDronPreparationPanel m_preparationPanel = null!;

    [Authored]
    UIDronResultPanel m_resultPanel = null!;

    [Authored]
    VideoCreationData videoData = null!;

    [Authored]
    public UIVODGame m_vodGamePanel { get; private set; } = null!;

    public void ChangePhase(CapturePhaseMode capturePhase, Action? onCancel)
    {
        switch (capturePhase)
        {
            case CapturePhaseMode.Preparing:
                Prepare(videoData.screenplays, onCancel);
                break;
            case CapturePhaseMode.PoseMinigame:
                ShowOnly(m_vodGamePanel);
                break;
            case CapturePhaseMode.CaptureResults:
                ShowOnly(m_resultPanel);
                m_resultPanel.InitPanel(this, videoData);
                break;
        }
    }

    public void ChangeStreamPhase(StreamingPhaseMode phase, List<Screenplay> screenplays, Action? onCancel)
    {
        if (phase == StreamingPhaseMode.Preparing)
            Prepare(screenplays, onCancel);
    }

    void Prepare(List<Screenplay> screenplays, Action? onCancel)
    {
        ShowOnly(m_preparationPanel);
        m_preparationPanel.InitPanel(this, videoData, screenplays, onCancel);
    }

    void ShowOnly(Component shown)
    {
        foreach (var panel in (Component[])[m_preparationPanel, m_vodGamePanel, m_resultPanel])
            panel.Object.SetActive(panel == shown);
    }
}
