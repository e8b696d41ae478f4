using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Characters;

/// <summary>
/// Where the player chooses body, face, hair and clothes of their character, and sees them at once. The same screen makes
/// the character of a new game, is the wardrobe later, and sells what is in fashion.
/// </summary>
public sealed partial class UICharCreation : UIScreen
{
    readonly Dictionary<ESex, Outfit?> currentCustomization = [];
    readonly BrowsedItems items = new();
    readonly OptionPictures pictures = new();
    Outfit? _previousCustomization;
    List<CharCreationButtonData> sections = [];
    CharCreationButtonData? currentSelectedSection;
    ESex currentSex = ESex.Female;
    bool isOnPortrait,
        wearsHat;
    double timeNextAnim;

    /// <summary>Offers all there is of a kind, not only what the player owns.</summary>
    [Authored]
    bool loadDefaultClothes = true;

    /// <summary>Makes a new character rather than dressing the one there is.</summary>
    [Authored]
    bool loadDefaultCustomization;

    /// <summary>Also offers what is not for sale.</summary>
    [Authored]
    bool loadAllClothes;

    /// <summary>The wardrobe keeps only what is worn in the end.</summary>
    [Authored]
    bool deletePrevClothes;

    [Authored]
    bool enableCancel;

    /// <summary>Entered when all is done; "None" for the way on that suits the use of the screen.</summary>
    [Authored]
    StateName destinationState;

    /// <summary>Seconds between two changes at which the character acts.</summary>
    [Authored]
    float timeNextAnimDelay = 5;

    [Authored]
    UICharacterRawImage characterRawImage = null!;

    /// <summary>The panel with the kinds of things to choose.</summary>
    [Authored]
    SceneObject mainPanel = null!;

    /// <summary>The panel with the items of one kind.</summary>
    [Authored]
    SceneObject secondaryPanel = null!;

    [Authored]
    SceneObject colorsPanel = null!;

    /// <summary>Tells how to turn the character without a gamepad.</summary>
    [Authored]
    SceneObject turnHint = null!;

    [Authored]
    Label sectionTitle = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>Holds the hint for the key that confirms the whole look.</summary>
    [Authored]
    UICommonShortcuts confirmShortcut = null!;

    /// <summary>Holds the hint for the key that draws a look by chance.</summary>
    [Authored]
    UICommonShortcuts surpriseShortcut = null!;

    /// <summary>Everything but the character, which slides away for the photo.</summary>
    [Authored]
    Entrance card = null!;

    /// <summary>Flashes when the portrait is taken.</summary>
    [Authored]
    CanvasGroup flash = null!;

    [Authored]
    GenericEvent _eventNewLook = null!;

    [Authored]
    GenericEvent? _changedClothes;

    PlayerCustomizer Body => characterRawImage.customizer!;

    static UIActions Keys => InputManager.inputs.UI;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        timeNextAnim = Host.Clock.Time + timeNextAnimDelay;
        sections = mainPanel.GetAllInChildren<CharCreationButtonData>();
        foreach (var section in sections)
        {
            section.Button.onEnter.AddListener(() => FocusSection(section));
            section.Button.onClick.AddListener(() => OpenSection(section));
        }
        currentSex = DataManager.get.clipcaster.sex;
        if (PlayerManager.get.PlayerCustomizer.OrNull() is { } player)
        {
            // Remembered, so that a player who returns to this screen finds the new character unchanged.
            currentCustomization[currentSex] = Outfit.Of(player);
            _previousCustomization = loadDefaultCustomization ? null : currentCustomization[currentSex];
        }
        RebuildPreview(currentSex);
        ShowMainPanel(sections[0]);
    }

    /// <summary>Also after a change of device, which has other hints.</summary>
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (sections.Count > 0)
            ShowHints();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        AssetsManager.get.OrNull()?.Run(AssetsManager.UnloadingUnusedAssets(null));
        _changedClothes?.Broadcast();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        pictures.ForgetAll();
        items.Release();
    }

    protected override void OnStartingInputEnabled() => ShowHints();

    /// <summary>The kinds of things to choose; keys begin at the one that was open.</summary>
    void ShowMainPanel(CharCreationButtonData focused)
    {
        currentSelectedSection = null;
        secondaryPanel.SetActive(false);
        colorsPanel.SetActive(false);
        mainPanel.SetActive(true);
        characterRawImage.SetFullBodyCreation();
        foreach (var section in sections)
            section.newClothIcon.OrNull()?.SetActive(Wardrobe.Rows.Any(row => row.type == section.Type && row.isNewCloth));
        Run(FrameBudget.Spread(sections, ShowPicture, FrameBudget.OnScreen));
        SetFirstSelected(focused.Button.Object);
        ShowHints();
    }

    /// <summary>The button of a kind shows what is worn of it, or else the kind's glyph. Hair is there also below a hat.</summary>
    void ShowPicture(CharCreationButtonData section)
    {
        if (section.Picture is not { } picture)
            return;
        var part = Body.GetBodyPart(section.Type);
        bool isWorn = part is { IsCovered: false } || section.Type == InventoryItemType.Hair;
        var worn = part != null && isWorn && !Wardrobe.IsNothing(part.ID) ? items.Get(part.ID.GetPrefID()) : null;
        picture.Sprite = pictures.For(section, Body, worn, part?.Variant ?? -1);
        picture.Object.SetActive(picture.Sprite != null);
        section.Button.Object.Find("Glyph")?.SetActive(picture.Sprite == null);
    }

    void ShowHints()
    {
        if (!isStartInputEnabled || isOnPortrait)
            return;
        bool isChoosing = currentSelectedSection != null;
        if (isChoosing || enableCancel)
            shortcuts.ShowShortcut(Keys.Cancel, "_ui_shortcuts_back", GoBack);
        else
            shortcuts.HideShortcut(Keys.Cancel);
        ShowHistoryHints();
        bool hasGamepad = InputManager.get is { ControllerActive: true };
        turnHint.SetActive(!hasGamepad);
        if (hasGamepad)
            surpriseShortcut.ShowShortcut(Keys.RightStick, "_ui_shortcuts_rotate", null);
        else
            surpriseShortcut.HideShortcut(Keys.RightStick);
        if (IsTryingOn)
            confirmShortcut.HideShortcut(Keys.AlternateButton1);
        else
            confirmShortcut.ShowShortcut(
                Keys.AlternateButton1,
                isChoosing ? "_ui_creation_take" : "_ui_shortcuts_confirm_edit",
                isChoosing ? GoBack : AskToConfirm
            );
        ShowPurchaseHint();
    }

    void FocusSection(CharCreationButtonData section)
    {
        if (isOnPortrait || currentSelectedSection != null)
            return;
        if (section.IsCloseUp)
            characterRawImage.SetCloseUp();
        else
            characterRawImage.SetFullBodyCreation();
    }

    void OpenSection(CharCreationButtonData section)
    {
        if (isOnPortrait || currentSelectedSection != null)
            return;
        FocusSection(section);
        kept = Outfit.Of(Body);
        wearsHat = Body.IsActive(InventoryItemType.Hat);
        currentSelectedSection = section;
        mainPanel.SetActive(false);
        BareSkin(section.Type);
        sectionTitle.Text = section.Title.locale;
        secondaryPanel.SetActive(true);
        ShowOptions(section);
        ShowHints();
    }

    void GoBack()
    {
        if (isOnPortrait || UIManager.get.popups.IsAnyPopupActive())
            return;
        if (currentSelectedSection is { } section)
        {
            PutBack(section);
            PutHatBack(section);
            ShowMainPanel(section);
        }
        else if (enableCancel && !WouldLoseSomething)
            Leave();
        else if (enableCancel)
            Ask("_ui_popup_discard_changes", "_ui_popup_exit_confirm", "_ui_popup_exit_cancel", Leave, losesSomething: true);
    }

    /// <summary>It came off only to show the hair.</summary>
    void PutHatBack(CharCreationButtonData section)
    {
        if (section.Type != InventoryItemType.Hair || !wearsHat || Body.IsActive(InventoryItemType.Hat))
            return;
        Body.ActiveBodyPart(InventoryItemType.Hat, true);
        currentCustomization[currentSex] = Outfit.Of(Body);
    }

    /// <summary>Whether leaving undoes changes, be they made before the player came back here from the next step of a new game.</summary>
    bool WouldLoseSomething => history.Count > 0 || GameStateManager.get.previousState?.Name == destinationState.ToString();

    void Leave()
    {
        if (loadDefaultCustomization)
            Loader.LoadMainMenu();
        else
            GoOn();
    }

    /// <summary>Asks the player, and gives the controls back to them if they do not want to.</summary>
    void Ask(string question, string yes, string no, Action onYes, bool losesSomething = false)
    {
        EnableScreenInteractive(false);
        UIManager.get.popups.Ask(question, yes, no, onYes, () => EnableScreenInteractive(true), losesSomething);
    }

    void RebuildPreview(ESex sex)
    {
        currentSex = sex;
        characterRawImage.Init(sex, enableRotation: true);
        if (currentCustomization.GetValueOrDefault(sex) is { Parts.Count: > 0 } outfit)
            Body.LoadCustomization(outfit.Parts, initEquippedParts: true);
        else
            Body.LoadCustomization(DataManager.get.GetStartupDressing(sex), initEquippedParts: true);
        currentCustomization[sex] = Outfit.Of(Body);
    }
}
