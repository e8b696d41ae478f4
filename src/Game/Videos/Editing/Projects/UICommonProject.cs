using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A project in a list: its screenplay, and a badge the first time that it is listed.</summary>
public sealed class UICommonProject : UIDeviceFollower
{
    [Authored]
    Label title = null!,
        detail = null!;

    [Authored]
    Picture screenPlayIcon = null!;

    [Authored]
    SceneObject newProject = null!;

    [Authored]
    UIButtonBase deleteButton_keyboard = null!;

    bool canDelete;

    public Video Video { get; private set; } = null!;

    /// <param name="onDelete">None where projects may not be deleted.</param>
    public void Init(Video video, Action<UICommonProject> onFocus, Action<UICommonProject> onOpen, Action<UICommonProject>? onDelete)
    {
        Video = video;
        title.Text = video.ScreenplayTitle;
        detail.Text = UIDronMemoryData.DetailOf(video);
        screenPlayIcon.Sprite = video.GetScreenplay()?.icon;
        newProject.SetActive(video.is_new);
        video.is_new = false;

        var openButton = Get<UIButtonBase>()!;
        openButton.onEnter.AddListener(() => onFocus(this));
        openButton.onClick.AddListener(() => onOpen(this));
        canDelete = onDelete != null;
        WhenDeviceChanged();
        deleteButton_keyboard.onClick.AddListener(() => onDelete?.Invoke(this));
    }

    /// <summary>A gamepad cannot reach the button, and has the hint instead.</summary>
    protected override void WhenDeviceChanged() => deleteButton_keyboard.Object.SetActive(canDelete && IsKeyboardMode);
}
