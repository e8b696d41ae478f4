using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Pages to turn one at a time: with the stick or keys, or with two arrow buttons. Pages whose button is off are passed
/// over.
/// </summary>
public sealed class UICommonHorizontalCarousel : UIDeviceFollower
{
    [Authored]
    PageView scrollSnap = null!;

    [Authored]
    bool _activeAtStart = true;

    /// <summary>Whether the pages turn with the two actions below.</summary>
    [Authored]
    bool CustomKeys;

    [Authored]
    InputActionKey? m_keyLeft,
        m_keyRight;

    [Authored]
    UIButtonBase buttonLeft_keyboard = null!,
        ButtonRight_keyboard = null!;

    /// <summary>Hints that only a gamepad needs.</summary>
    [Authored]
    Graphic? IconLeftToHide_keyboard,
        IconRightToHide_keyboard;

    /// <summary>Raised with the number of the page that a turn led to.</summary>
    [Authored]
    public AuthoredEvent<int> m_eventLeft { get; set; } = new();

    [Authored]
    public AuthoredEvent<int> m_eventRight { get; set; } = new();

    /// <summary>Raised with the page itself.</summary>
    [Authored]
    public AuthoredEvent<SceneObject?> m_eventSelected { get; set; } = new();

    bool _isActiveCarousel;

    public void SetActiveCarousel(bool active)
    {
        _isActiveCarousel = active;
        RemoveInput();
        if (!active)
            return;
        RegisterInput();
        SelectCurrentPage();
    }

    public void MoveLeft() => Turn(-1, m_eventLeft);

    public void MoveRight() => Turn(1, m_eventRight);

    protected override void WhenEnabled()
    {
        if (_activeAtStart)
            SetActiveCarousel(true);
    }

    protected override void WhenDisabled()
    {
        if (_isActiveCarousel)
            SetActiveCarousel(false);
    }

    protected override void WhenDeviceChanged()
    {
        if (!_isActiveCarousel)
            return;
        RemoveInput();
        RegisterInput();
    }

    void RegisterInput()
    {
        scrollSnap.CanDrag = !IsKeyboardMode;
        ShowArrow(buttonLeft_keyboard, IsKeyboardMode ? MoveLeft : null);
        ShowArrow(ButtonRight_keyboard, IsKeyboardMode ? MoveRight : null);
        foreach (var hint in new[] { IconLeftToHide_keyboard, IconRightToHide_keyboard })
            if (hint.Exists())
                hint.Enabled = !IsKeyboardMode;
        if (IsKeyboardMode)
            return;
        var input = InputManager.get;
        if (!CustomKeys)
        {
            input.RegisterInputAction(InputManager.inputs.UI.NavigateAsButton, Navigate);
            return;
        }
        input.RegisterInputAction(InputManager.GetInputAction(m_keyLeft), PressLeft);
        input.RegisterInputAction(InputManager.GetInputAction(m_keyRight), PressRight);
    }

    void RemoveInput()
    {
        ShowArrow(buttonLeft_keyboard, null);
        ShowArrow(ButtonRight_keyboard, null);
        if (InputManager.get.OrNull() is not { } input)
            return;
        input.RemoveInputAction(InputManager.inputs.UI.NavigateAsButton, Navigate);
        input.RemoveInputAction(InputManager.GetInputAction(m_keyLeft), PressLeft);
        input.RemoveInputAction(InputManager.GetInputAction(m_keyRight), PressRight);
    }

    static void ShowArrow(UIButtonBase? button, Action? click)
    {
        if (!button.Exists())
            return;
        button.onClick.RemoveAllListeners();
        if (click != null)
            button.onClick.AddListener(click);
        button.Object.SetActive(click != null);
    }

    void Navigate(InputContext context)
    {
        if (context.Amount < 0)
            MoveLeft();
        else if (context.Amount > 0)
            MoveRight();
    }

    void PressLeft(InputContext context)
    {
        if (context.IsPressed)
            MoveLeft();
    }

    void PressRight(InputContext context)
    {
        if (context.IsPressed)
            MoveRight();
    }

    void Turn(int by, AuthoredEvent<int> turned)
    {
        int last = scrollSnap.Pages.Count - 1;
        int page = Math.Clamp(scrollSnap.Index + by, 0, Math.Max(0, last));
        while (page + by >= 0 && page + by <= last && ButtonOf(scrollSnap.Pages[page]) is { Interactable: false })
            page += by;
        scrollSnap.GoTo(page);
        SelectCurrentPage();
        turned.Invoke(scrollSnap.Index);
    }

    static UIButtonBase? ButtonOf(Area page) => page.OrNull()?.Object.GetInChildren<UIButtonBase>();

    /// <summary>Shows the page's control as selected; the event system's own selection stays.</summary>
    void SelectCurrentPage()
    {
        if (scrollSnap.Pages.Count == 0)
            return;
        foreach (var page in scrollSnap.Pages)
            if (page.OrNull()?.Get<Selectable>() is { } control && control.IsSelected != (page == scrollSnap.Page))
                if (page == scrollSnap.Page)
                    control.Selected();
                else
                    control.Deselected();
        m_eventSelected.Invoke(scrollSnap.Page?.Object);
    }
}
