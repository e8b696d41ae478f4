using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Videos;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Core;

/// <summary>What is new in this version, page by page: a short film with a title and a few words.</summary>
public sealed class UIMainMenuVersionUpdatePanel : Component
{
    const string VideoTitleBaseKey = "_ui_whatsnew_title_video_";
    const string VideoDescriptionBaseKey = "_ui_whatsnew_description_video_";
    const string MainTitleBaseKey = "_ui_whatsnew_main_title_";

    readonly List<VersionUpdateDotButton> _dotButtons = [];

    [Authored]
    UIMainMenu _uIMainMenu = null!;

    [Authored]
    SceneObject _nextButton = null!;

    [Authored]
    SceneObject _previousButton = null!;

    [Authored]
    VideoPlayer _videoPlayer = null!;

    [Authored]
    Template _dotButton = null!;

    [Authored]
    SceneObject _dotsButtonAnchor = null!;

    [Authored]
    Label _videoTitleText = null!;

    [Authored]
    Label _videoDescriptionText = null!;

    [Authored]
    Label _mainTitleText = null!;

    List<string> videoList = [];
    int _dotButtonCounter;
    long openedFrame;

    /// <summary>Opens at this page of these films.</summary>
    public void Init(List<string> videos, int page)
    {
        if (_dotButtons.Count != videos.Count)
        {
            _dotButtons.ForEach(dot => dot.Object.Destroy());
            _dotButtons.Clear();
            videoList = [.. videos];
            foreach (string _ in videoList)
                _dotButtons.Add(_dotButton.Instantiate<VersionUpdateDotButton>(_dotsButtonAnchor)!);
            _dotsButtonAnchor.SetActive(videoList.Count > 1);
        }
        if (videoList.Count == 0)
        {
            ClosePanel();
            return;
        }
        openedFrame = Host.Clock.Frame;
        ShowPage(page);
        RefreshSelectable();
        var ui = InputManager.inputs.UI;
        _uIMainMenu.Shortcuts.ClearAll();
        _uIMainMenu.Shortcuts.ShowShortcut(ui.Cancel, "_common_close_window", ClosePanel);
        InputManager.get.RegisterInputAction(ui.DpadRight, OnRight);
        InputManager.get.RegisterInputAction(ui.DPadLeft, OnLeft);
    }

    /// <summary>The next page; after the last one the panel closes.</summary>
    public void OnNextButtonClick()
    {
        if (_dotButtonCounter >= videoList.Count - 1)
            ClosePanel();
        else
            ShowPage(_dotButtonCounter + 1);
    }

    public void OnPreviousButtonClick()
    {
        if (_dotButtonCounter == 0)
            return;
        ShowPage(_dotButtonCounter - 1);
        RefreshSelectable();
    }

    public void ClosePanel()
    {
        if (!Object.ActiveSelf)
            return;
        Object.SetActive(false);
        _uIMainMenu.FocusMainButtons();
    }

    protected override void WhenDisabled()
    {
        if (!InputManager.get.Exists())
            return;
        InputManager.get.RemoveInputAction(InputManager.inputs.UI.DpadRight, OnRight);
        InputManager.get.RemoveInputAction(InputManager.inputs.UI.DPadLeft, OnLeft);
    }

    void OnRight(Engine.Input.InputContext context)
    {
        if (context.IsPressed && Host.Clock.Frame != openedFrame)
            OnNextButtonClick();
    }

    void OnLeft(Engine.Input.InputContext context)
    {
        if (context.IsPressed)
            OnPreviousButtonClick();
    }

    void RefreshSelectable() => _uIMainMenu.SetFirstSelected(_nextButton, forceSelection_keyboard: true);

    void ShowPage(int page)
    {
        _dotButtonCounter = page;
        for (int i = 0; i < _dotButtons.Count; i++)
            if (i == page)
                _dotButtons[i].Selected();
            else
                _dotButtons[i].Deselected();
        _previousButton.SetActive(page > 0);
        _videoTitleText.Text = LocaleManager.getLiteral(VideoTitleBaseKey + page);
        _videoDescriptionText.Text = LocaleManager.getLiteral(VideoDescriptionBaseKey + page);
        _mainTitleText.Text = LocaleManager.getLiteral(MainTitleBaseKey + page);
        _videoPlayer.Show(videoList[page]);
    }
}
