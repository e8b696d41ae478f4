using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>
/// A list that moves its focus itself, one element at a time and faster the longer it is asked to: with keys, or with a
/// pair of buttons. A gamepad needs none of this.
/// </summary>
public sealed class UICommonScrollRect_keyboard : UIDeviceFollower
{
    readonly record struct ElementScroll(Area Rect, Selectable selectable);

    /// <summary>Prepares the list before its first frame; else the screen does so once it is filled.</summary>
    [Authored]
    bool initOnStart = true;

    /// <summary>Takes the direction from the keys in place of the buttons.</summary>
    [Authored]
    bool useKeys;

    [Authored]
    bool disableButtonsIfNoKeyboard = true;

    [Authored]
    bool hideButtonsIfNoKeyboard;

    /// <summary>Also brings into view what was selected in another way.</summary>
    [Authored]
    bool focusScrollInSelectedObject = true;

    [Authored]
    Selectable? bttnBack,
        bttnNext;

    /// <summary>Seconds between two steps: at first, at least, and how much less after each.</summary>
    [Authored]
    float scrollingMaxSpeed = 0.3f;

    [Authored]
    float scrollingMinSpeed = 0.05f;

    [Authored]
    float scrollingIncreaseSpeed = 0.1f;

    /// <summary>How the elements led to each other before the list took that over.</summary>
    readonly Dictionary<Selectable, Navigation> ownWays = [];

    List<ElementScroll> elements = [];
    ScrollView? scrollRect;
    LayoutGroup? layout;
    UIScreen? screen;
    Area? lastValidFocusElement;
    float scrollingSpeed;
    double timeToUpdate;
    double timeToCheck;
    bool isActive;
    bool isWanted;
    Vector2 buttonsDirs;
    bool firstSelected;
    bool wasSelected;
    int focusIndex;

    /// <summary>What will be brought into view.</summary>
    public Area? FocusElement { get; private set; }

    /// <summary>What had the focus last.</summary>
    public Area? LastFocused => lastValidFocusElement.OrNull();

    public int GetElementsCount() => elements.Count;

    public void Setup()
    {
        isWanted = true;
        if (!Enabled || scrollRect is not { Content: not null })
            return;
        scrollingSpeed = scrollingMaxSpeed;
        elements = [];
        isActive = true;
        screen = UIManager.get.OrNull()?.currentScreen;
        if (useKeys)
            return;
        foreach (var button in new[] { bttnNext, bttnBack })
            if (button.Exists())
            {
                button.Object.SetActive(true);
                button.Enabled = true;
            }
    }

    public void Unsetup()
    {
        isActive = isWanted = false;
        FocusElement = null;
    }

    public void SetElementtoFocus(int index)
    {
        if (!IsKeyboardMode)
            return;
        focusIndex = index;
        if (index >= 0 && index < elements.Count)
            Focus(elements[index].Rect);
        if (FocusElement.Exists())
            SelectOnScreen(FocusElement);
    }

    public void ResetScroll()
    {
        if (elements.Count > 0)
            SetElementtoFocus(0);
    }

    /// <summary>The back button went down, or up again.</summary>
    public void OnMoveBackBttn(bool selected) => Press(selected, -1);

    public void OnMoveNextBttn(bool selected) => Press(selected, 1);

    public void CheckFirstSelected(bool selected)
    {
        firstSelected |= selected && !wasSelected;
        wasSelected = selected;
    }

    public void OnFocusOnScrollElement(Area element)
    {
        if (!Enabled || element == lastValidFocusElement && EventSystem.Current.Selected.Exists())
            return;
        focusIndex = IndexOf(element.Object);
        lastValidFocusElement = element;
        SelectOnScreen(element);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        scrollRect = Get<ScrollView>();
        layout = scrollRect?.Content.OrNull()?.Get<LayoutGroup>();
        WhenDeviceChanged();
    }

    protected override void WhenDeviceChanged()
    {
        Enabled = IsKeyboardMode;
        if (Get<UICommonScrollRect>() is { } other)
            other.Enabled = !Enabled;
        if (!Enabled)
            GiveWayToGamepad();
        else if (isWanted)
            Setup();
    }

    protected override void WhenStarted()
    {
        if (initOnStart)
            Setup();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        Unsetup();
    }

    protected override void EachFrameLate()
    {
        if (scrollRect == null || UIManager.get.OrNull()?.popups.IsAsking == true)
            return;
        double now = Host.Clock.Time;
        var dirs = ReadDirection();
        if (now > timeToUpdate && dirs != Vector2.Zero)
        {
            CheckElementsCount();
            if (now - timeToUpdate > scrollingMaxSpeed)
                scrollingSpeed = scrollingMaxSpeed;
            timeToUpdate = now + scrollingSpeed;
            int step = scrollRect.Vertical ? -MathF.Sign(dirs.Y) : MathF.Sign(dirs.X);
            if (step != 0)
                MoveFocus(step);
            scrollingSpeed = MathF.Max(scrollingMinSpeed, scrollingSpeed - scrollingIncreaseSpeed);
        }
        else if (now > timeToCheck)
        {
            timeToCheck = now + scrollingMaxSpeed;
            CheckElementsCount();
        }
        if (FocusElement.Exists() && FocusElement.Object.IsWithin(Object))
        {
            if (!ScrollIntoView.IsVisible(scrollRect, FocusElement))
                scrollRect.Offset = ScrollIntoView.OffsetFor(scrollRect, FocusElement, layout);
            FocusElement = null;
        }
        if (focusScrollInSelectedObject && EventSystem.Current.Selected.OrNull()?.Get<Area>() is { } selected && selected != lastValidFocusElement)
            Focus(selected);
    }

    void GiveWayToGamepad()
    {
        (isActive, FocusElement, buttonsDirs) = (false, null, Vector2.Zero);
        foreach (var (control, way) in ownWays)
            if (control.Exists())
                control.Navigation = way;
        foreach (var button in new[] { bttnNext, bttnBack })
        {
            if (!button.Exists())
                continue;
            if (disableButtonsIfNoKeyboard)
                button.Enabled = false;
            if (hideButtonsIfNoKeyboard)
                button.Object.SetActive(false);
        }
    }

    Vector2 ReadDirection()
    {
        if (!useKeys)
            return buttonsDirs;
        var dirs = InputManager.inputs?.UI.Navigate.Vector ?? Vector2.Zero;
        if (dirs != Vector2.Zero)
            CheckFirstSelected(true);
        return dirs;
    }

    void Press(bool down, int step)
    {
        FocusElement = null;
        if (EventSystem.Current.FirstSelected.OrNull() is { } first)
        {
            focusIndex = IndexOf(first);
            if (focusIndex >= 0)
                Focus(elements[focusIndex].Rect);
        }
        if (!down)
        {
            (buttonsDirs, wasSelected) = (Vector2.Zero, false);
            return;
        }
        if (useKeys || !IsActive)
            return;
        buttonsDirs = scrollRect is { Vertical: true } ? new Vector2(0, -step) : new Vector2(step, 0);
        CheckFirstSelected(true);
    }

    void MoveFocus(int step)
    {
        if (!isActive || elements.Count == 0)
            return;
        if (firstSelected)
        {
            firstSelected = false;
            if (focusScrollInSelectedObject && EventSystem.Current.Selected.OrNull() is { } selected)
                focusIndex = IndexOf(selected);
            if (focusIndex < 0 || focusIndex >= elements.Count)
            {
                // Whoever has no place in the list yet starts with what can be seen.
                focusIndex = Math.Max(0, elements.FindIndex(element => ScrollIntoView.IsVisible(scrollRect!, element.Rect)));
                step = 0;
            }
        }
        else if (focusIndex < 0 || focusIndex >= elements.Count)
            return;
        focusIndex = Math.Clamp(focusIndex + step, 0, elements.Count - 1);
        var focused = elements[focusIndex];
        Focus(focused.Rect);
        SelectOnScreen(focused.Rect);
        foreach (var element in elements)
            if (element != focused && element.selectable is { IsHovered: true })
                EventSystem.Current.Leave(element.selectable.Object);
    }

    void CheckElementsCount()
    {
        if (!isActive || scrollRect?.Content.OrNull() is not { } content)
            return;
        if (elements.Exists(element => !element.selectable.Exists()))
            elements = [];
        if (content.Object.Children.Count == elements.Count)
            return;
        var found = new List<ElementScroll>();
        foreach (var child in content.Object.Children)
        {
            if ((child.Get<UIButtonBase>() ?? (Selectable?)child.Get<Toggle>()) is not { } control || child.Get<Area>() is not { } area)
                continue;
            if (ownWays.TryAdd(control, control.Navigation) && control is UIButtonBase button)
                button.onEnter.AddListener(() => OnFocusOnScrollElement(area));
            control.Navigation = Navigation.Off;
            if (child.ActiveSelf)
                found.Add(new(area, control));
        }
        elements = [.. found.OrderBy(element => scrollRect.Vertical ? element.Rect.Bounds.Top : element.Rect.Bounds.Left)];
    }

    int IndexOf(SceneObject item) => elements.FindIndex(element => element.Rect.Object == item);

    void Focus(Area element) => FocusElement = lastValidFocusElement = element;

    void SelectOnScreen(Area element) => screen.OrNull()?.SetFirstSelected(element.Object, true);
}
