using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Gives a published video another title.</summary>
public sealed class UIVideoResultNamePanel : Component
{
    [Authored]
    TextField m_inputName = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    Video video = null!;
    Action? onClosed;

    public void OpenPanel(Video renamed, Action whenClosed)
    {
        (video, onClosed) = (renamed, whenClosed);
        Object.SetActive(true);
        m_inputName.Text = video.title;
        m_inputName.Select();
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_cancel", ClosePanel);
    }

    /// <summary>A pad cannot type, so the dice offer titles.</summary>
    public void DrawTitle() => m_inputName.Text = new VideoTitles(video).Draw(1)[0];

    public void Confirm()
    {
        if (Video.IsValidName(m_inputName.Text))
            video.title = m_inputName.Text;
        else
            Log.Warning($"New video title \"{m_inputName.Text}\" is no valid so it will not be updated", this);
        ClosePanel();
    }

    public void ClosePanel()
    {
        Object.SetActive(false);
        onClosed?.Invoke();
    }
}
