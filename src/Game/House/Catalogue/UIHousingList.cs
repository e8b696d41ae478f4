using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>
/// A list of things for the home, of which one is chosen: by a click or the focus. Choosing only shows it; a hint takes
/// it, asking first where that costs money.
/// </summary>
public sealed class UIHousingList : Component
{
    readonly List<UIHousingDecorationButton> entries = [];
    IHousingShop shop = null!;
    UIScreen screen = null!;
    FrameTask? portraying;

    [Authored]
    Template entry = null!;

    [Authored]
    SceneObject anchor = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>Whether a click takes an entry at once, for lists whose entries have nothing to preview.</summary>
    [Authored]
    bool takesOnClick;

    public UIHousingDecorationButton? Chosen { get; private set; }

    /// <param name="first">What is chosen to begin with; else the first that is not locked.</param>
    public void Fill(UIScreen owner, IHousingShop seller, IEnumerable<ItemData> goods, Func<HomeOffer, bool>? first = null)
    {
        bool isOpen = entries.Count > 0;
        Clear();
        (screen, shop) = (owner, seller);
        foreach (var item in goods.Select(data => Inventory.LoadItemPrefab(data.id)).OfType<Item>())
        {
            entries.Add(entry.Instantiate<UIHousingDecorationButton>(anchor)!);
            entries[^1].Init(item, this);
        }
        Refresh();
        first ??= offer => offer.Kind != OfferKind.Locked;
        if ((entries.Find(line => first(line.Offer)) ?? entries.FirstOrDefault()) is { } start)
        {
            Choose(start);
            // A screen takes two frames to hand over the focus, and would swallow an arrow that follows a change of tab.
            if (isOpen)
                EventSystem.Current.Select(start.Object);
            else
                screen.SetFirstSelected(start.Object, forceSelection_keyboard: true);
        }
        portraying = Run(Portray());
    }

    public void Clear()
    {
        portraying?.Stop();
        foreach (var line in entries)
        {
            Inventory.ReleaseItemPrefab(line.Item);
            line.Object.DestroyNow();
        }
        entries.Clear();
        Chosen = null;
        shortcuts.HideShortcut(InputManager.inputs.UI.ButtonsSubmit);
    }

    protected override void WhenDestroyed() => entries.ForEach(line => Inventory.ReleaseItemPrefab(line.Item));

    IEnumerator<Wait?> Portray()
    {
        foreach (var line in entries)
        {
            line.ShowPortrait();
            yield return null;
        }
    }

    internal void Choose(UIHousingDecorationButton line)
    {
        if (line == Chosen)
            return;
        Chosen = line;
        EventSystem.Current.FirstSelected = line.Object;
        Refresh();
        shop.Preview(line.Item);
    }

    /// <param name="line">The entry under the pointer; null when the pointer has left the list.</param>
    internal void Glance(UIHousingDecorationButton? line)
    {
        if (Chosen != null)
            shop.Glance((line ?? Chosen).Item, isChosen: line == null || line == Chosen);
    }

    internal void Click(UIHousingDecorationButton line)
    {
        Choose(line);
        if (takesOnClick && line.Offer.CanBeTaken)
            Confirm();
    }

    void Refresh()
    {
        foreach (var line in entries)
            line.Show(shop.OfferOf(line.Item), line == Chosen);
        var key = InputManager.inputs.UI.ButtonsSubmit;
        if (Chosen is { Offer.CanBeTaken: true })
            shortcuts.ShowShortcut(key, Chosen.Offer.Kind == OfferKind.ForSale ? "_ui_shortcuts_buy" : "_ui_shortcuts_place_furniture_home", Confirm);
        else
            shortcuts.HideShortcut(key);
    }

    void Confirm()
    {
        var line = Chosen!;
        if (line.Offer.Kind == OfferKind.Owned)
            Take();
        else
            HomeOffer.AskToBuy(line.Item, Take);

        void Take()
        {
            shop.ActuallyPurchase(line.Item, line.Offer.Kind == OfferKind.ForSale);
            // Taking a piece of furniture closes the screen, so there is no focus to restore.
            if (UIManager.get.currentScreen != screen)
                return;
            Refresh();
            screen.SetFirstSelected(line.Object, forceSelection_keyboard: true);
        }
    }
}

/// <summary>The shop whose goods a <see cref="UIHousingList"/> shows.</summary>
public interface IHousingShop
{
    HomeOffer OfferOf(Item item);

    void Preview(Item item);

    /// <summary>The pointer passes over an entry, or is back from that; the choice stays as it is.</summary>
    void Glance(Item item, bool isChosen) { }

    void ActuallyPurchase(Item item, bool mustPay);
}
