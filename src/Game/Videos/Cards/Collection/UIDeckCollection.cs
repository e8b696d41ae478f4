using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The app of things collected: all cards on the first tab, and on the others a photo for every trend.</summary>
public sealed class UIDeckCollection : UIScreen
{
    [Authored]
    UICommonTopNavigation topNavigation = null!;

    [Authored]
    List<LocaleKey> tabs = [];

    [Authored]
    ScrollView scrollView = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    [Authored]
    Template UIDeckCardPref = null!;

    [Authored]
    SceneObject deckPanel = null!;

    [Authored]
    SceneObject deckArea = null!;

    [Authored]
    Label deckCounter = null!;

    /// <summary>One for each further tab; the last tab shows all that are left.</summary>
    [Authored]
    List<UIAlbumTrendSection> trendSections = [];

    /// <summary>Covers the screen behind a close-up.</summary>
    [Authored]
    SceneObject photoViewBlocker = null!;

    [Authored]
    UIAlbumTrend photoView = null!;

    [Authored]
    UICardCloseUp cardCloseUp = null!;

    SceneObject? opened;
    int _currentPanel = -1;

    /// <summary>Closes the close-up of a card or photo.</summary>
    public void OnClosePhoto()
    {
        photoViewBlocker.SetActive(false);
        topNavigation.SetTogglesInteractable(true);
        if (opened.Exists())
            SetFirstSelected(opened, forceSelection_keyboard: true);
        opened = null;
    }

    protected override void WhenStarted()
    {
        foreach (var tab in tabs)
            topNavigation.AddToggle(null, null, tab.key);
        topNavigation.SetSelectedIndex(0, isInit: true);
        LoadPanel(0);
        topNavigation.selectedToggleChanged += LoadPanel;
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", GoBack);
    }

    /// <summary>The hint answers instead, since a close-up is closed first.</summary>
    protected override void OnCancel(InputContext context) { }

    void GoBack()
    {
        if (photoViewBlocker.ActiveSelf)
            OnClosePhoto();
        else
            OnDoCancelAction();
    }

    /// <summary>Fills the tab that is shown; the others stay empty.</summary>
    void LoadPanel(int panel)
    {
        if (panel == _currentPanel)
            return;
        (_currentPanel, opened) = (panel, null);
        OnClosePhoto();
        m_shortcuts.HideShortcut(InputManager.inputs.UI.ButtonsSubmit);
        foreach (var card in deckArea.Children.ToArray())
            card.Destroy();
        trendSections.ForEach(section => section.ClearTrends());
        scrollView.Offset = default;
        deckPanel.SetActive(panel == 0);
        if (panel == 0)
            FillDeck();
        else
            foreach (var section in trendSections.Skip(panel - 1).Take(panel < tabs.Count - 1 ? 1 : trendSections.Count))
                section.FillAlbum(section == trendSections[panel - 1] ? first => SetFirstSelected(first, forceSelection_keyboard: true) : null, ShowPhoto);
    }

    void FillDeck()
    {
        var owned = DataManager.get.db.ReactionUnlocked;
        var cards = ReactionUnlockedDAO.Cards;
        deckCounter.Text = LocaleManager.getLiteral(
            "_ui_deckcollection_owned",
            LocaleManager.formatNumber(owned.Count),
            LocaleManager.formatNumber(cards.Count)
        );
        SceneObject? first = null;
        // Owned cards come first, then those that the next followers unlock.
        foreach (
            var reaction in cards
                .OrderBy(card => !owned.IsUnlocked(card.Name))
                .ThenBy(card =>
                    owned.IsUnlocked(card.Name) ? (int)card.reactionType
                    : card.unlockSubs > 0 ? card.unlockSubs
                    : int.MaxValue
                )
        )
        {
            var card = UIDeckCardPref.Instantiate<UIDeckCard>(deckArea)!;
            card.Object.Name = reaction.Name;
            card.Setup(reaction, _ => ShowReactionCloseUp(card), ShowCloseUpHint, null, showNewCardEffect: true);
            first ??= card.Object;
        }
        SetFirstSelected(first, forceSelection_keyboard: true);
    }

    void ShowCloseUpHint(Reaction card)
    {
        if (DataManager.get.db.ReactionUnlocked.IsUnlocked(card.Name))
            m_shortcuts.ShowShortcut(InputManager.inputs.UI.ButtonsSubmit, "_ui_deckcollection_card_preview", null);
        else
            m_shortcuts.HideShortcut(InputManager.inputs.UI.ButtonsSubmit);
    }

    void ShowReactionCloseUp(UIDeckCard card)
    {
        Open(card.Object, cardCloseUp);
        cardCloseUp.Show(card.Reaction!);
    }

    void ShowPhoto(UIAlbumTrend photo)
    {
        Open(photo.Object, photoView);
        photoView.ShowTrend(photo);
    }

    void Open(SceneObject from, Component view)
    {
        opened = from;
        photoViewBlocker.SetActive(true);
        photoView.Object.SetActive(view == photoView);
        cardCloseUp.Object.SetActive(view == cardCloseUp);
        topNavigation.SetTogglesInteractable(false);
        SetFirstSelected(photoViewBlocker, forceSelection_keyboard: true);
    }
}
