using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The banner that says why the editor refuses something.</summary>
public sealed class UIEditorVideoAlert : Component
{
    public const string NoRenderPoints = "_ui_videoeditor_error_energy";
    public const string TimelineFull = "_ui_videoeditor_error_timeline_full";

    const float SecondsShown = 2.5f;

    [Authored]
    Entrance banner = null!;

    public void ShowAlert(string text)
    {
        banner.Object.SetActive(true);
        banner.Get<Caption>()!.Text = text;
        banner.Play();
        SoundManager.get.PlaySound("editor_score_resta");
        CancelCalls();
        CallLater(SecondsShown, () => banner.Leave());
    }
}
