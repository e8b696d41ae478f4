using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;

namespace Clipcaster.Game.Ui;

/// <summary>The player's face, name and fame; the bar glides to what was gained since it was last seen.</summary>
public sealed class UICommonFame : Component
{
    const float RoundThreshold = 0.01f;

    [Authored]
    Picture m_portrait = null!;

    [Authored]
    Label m_nameText = null!;

    [Authored]
    Label? m_levelText;

    [Authored]
    Slider? m_levelSlider;

    /// <summary>Share of the way that the bar goes in a second.</summary>
    [Authored]
    float updateSpeed = 3;

    ProgressManager? progress;
    float targetFame;
    float currentFame;
    bool updateFame;

    public void Init()
    {
        if (DataManager.get is not { clipcaster: not null } game)
            return;
        SaveGamedataManager.get.LoadPlayerPortrait(m_portrait, GameManager.GameId);
        progress = game.progress;
        currentFame = progress.GetPrevFame();
        targetFame = progress.FameXP;
        SetFame(currentFame);
        updateFame = currentFame != targetFame;
        m_nameText.Text = LocaleManager.getLiteral(game.clipcaster.name);
    }

    public void SetFame(float value)
    {
        if (progress == null)
            return;
        if (m_levelText.Exists())
            m_levelText.Text = progress.FameLevel.ToString(System.Globalization.CultureInfo.InvariantCulture);
        if (!m_levelSlider.Exists())
            return;
        m_levelSlider.Minimum = 0;
        m_levelSlider.Maximum = progress.MaxFameXP;
        m_levelSlider.Value = value;
    }

    protected override void WhenEnabled() => Init();

    protected override void EachFrame()
    {
        if (!updateFame)
            return;
        currentFame += (targetFame - currentFame) * Math.Clamp(Host.Clock.Delta * updateSpeed, 0, 1);
        if (MathF.Abs(currentFame - targetFame) < RoundThreshold)
            (currentFame, updateFame) = (targetFame, false);
        if (m_levelSlider.Exists())
            m_levelSlider.Value = currentFame;
    }
}
