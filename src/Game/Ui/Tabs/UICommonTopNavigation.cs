using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>
/// The tabs at the top of a screen, of which exactly one is chosen: by a click, or with the gamepad's shoulder buttons and the keys beside them.
/// </summary>
public sealed class UICommonTopNavigation : Component
{
    int currentActiveIndex;
    bool _initialized;
    bool navPCActive;
    bool areTogglesInteractable = true;

    /// <summary>Makes one tab.</summary>
    [Authored]
    Template? m_optionObject;

    [Authored]
    List<Toggle?> m_optionToggles = [];

    /// <summary>Keys or buttons that switch, beside the row.</summary>
    [Authored]
    UICommonShortcutIcon m_padImageLeft = null!,
        m_padImageRight = null!;

    /// <summary>Raised with the number of the chosen tab.</summary>
    public event Action<int>? selectedToggleChanged;

    public int CurrentActiveIndex => currentActiveIndex;

    public void InitTopNavigation()
    {
        SetUpIcons();
        _initialized = true;
        InitClickOnToggles();
    }

    public void SetUpIcons()
    {
        var (left, right) = Actions;
        m_padImageLeft.SetShortcutImage(left);
        m_padImageRight.SetShortcutImage(right);
    }

    public void InitClickOnToggles()
    {
        for (int i = 0; i < m_optionToggles.Count; i++)
            if (m_optionToggles[i].OrNull() is { } toggle && toggle.Get<UICommonToggle>() is { } tab)
            {
                tab.Init(i, SetSelectedIndex);
                toggle.Interactable = areTogglesInteractable;
            }
    }

    public void AddToggle(Sprite? normalIcon, Sprite? selectedIcon, string title)
    {
        EnsureInitialized();
        if (m_optionObject == null)
            return;
        var made = m_optionObject.Instantiate(Object);
        var toggle = made.Get<Toggle>();
        m_optionToggles.Add(toggle);
        if (toggle != null && Get<ToggleGroup>() is { } group)
            toggle.Group = group;
        if (made.Get<UICommonToggle>() is not { } tab)
            return;
        tab.Init(normalIcon, selectedIcon, title, m_optionToggles.Count - 1, SetSelectedIndex);
        if (toggle != null)
            toggle.Interactable = areTogglesInteractable;
    }

    public void ResetToggles()
    {
        EnsureInitialized();
        foreach (var toggle in m_optionToggles)
            toggle.OrNull()?.Object.Destroy();
        m_optionToggles.Clear();
    }

    public void SetSelectedIndex(int index) => SetSelectedIndex(index, false);

    /// <summary>Chooses a tab; when the screen only sets itself up, nobody is told.</summary>
    public void SetSelectedIndex(int index, bool isInit)
    {
        EnsureInitialized();
        currentActiveIndex = index;
        UpdateToggles(silent: isInit);
        if (!isInit)
            selectedToggleChanged?.Invoke(index);
    }

    public void SetTogglesInteractable(bool interactable)
    {
        areTogglesInteractable = interactable;
        foreach (var toggle in m_optionToggles)
            if (toggle.Exists())
                toggle.Interactable = interactable;
    }

    /// <summary>Between less than two tabs there is nothing to switch.</summary>
    public void HidePadDirsIfLessTwo() => ShowPadImages(m_optionToggles.Count > 1);

    public void SetupInput()
    {
        navPCActive = true;
        var (left, right) = Actions;
        InputManager.get.RegisterInputAction(left, MoveLeft);
        InputManager.get.RegisterInputAction(right, MoveRight);
    }

    public void UnsetupInput()
    {
        if (!navPCActive)
            return;
        navPCActive = false;
        var (left, right) = Actions;
        InputManager.get.OrNull()?.RemoveInputAction(left, MoveLeft);
        InputManager.get.OrNull()?.RemoveInputAction(right, MoveRight);
    }

    public void MoveLeft(InputContext context) => Step(-1);

    public void MoveRight(InputContext context) => Step(1);

    protected override void WhenCreated() => EnsureInitialized();

    protected override void WhenEnabled() => SetupInput();

    protected override void WhenDisabled() => UnsetupInput();

    (InputAction? Left, InputAction? Right) Actions => InputManager.inputs?.UI is { } ui ? (ui.LeftShoulder, ui.RightShoulder) : default;

    void EnsureInitialized()
    {
        if (!_initialized)
            InitTopNavigation();
    }

    void Step(int by)
    {
        int next = currentActiveIndex + by;
        if (!areTogglesInteractable || next < 0 || next >= m_optionToggles.Count)
            return;
        currentActiveIndex = next;
        UpdateToggles(silent: true);
        selectedToggleChanged?.Invoke(next);
    }

    void UpdateToggles(bool silent)
    {
        for (int i = 0; i < m_optionToggles.Count; i++)
        {
            if (m_optionToggles[i].OrNull() is not { } toggle)
                continue;
            var tab = toggle.Get<UICommonToggle>();
            if (tab != null)
                tab.IsSilent = silent;
            toggle.IsOn = i == currentActiveIndex;
            if (tab != null)
                tab.IsSilent = false;
        }
    }

    void ShowPadImages(bool visible)
    {
        m_padImageLeft.Object.SetActive(visible);
        m_padImageRight.Object.SetActive(visible);
    }
}
