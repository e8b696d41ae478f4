using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.World;

/// <summary>Offers up to four things to do that code names, each with a key of its own. People carry it.</summary>
public sealed class InteractiveMultipleContextualCustom : InteractiveWithHints
{
    sealed record Offer(InputAction Key, Func<string?> Label, Action Callback)
    {
        public string? Shown;
    }

    readonly List<Offer> offers = [];
    readonly Predicate<Offer> isOffered = static offer => offer.Label() != null,
        isAsShown = static offer => offer.Label() == offer.Shown;

    /// <summary>Raised when the player comes near, and when they go.</summary>
    public event Action? Entered,
        Exited;

    public override bool CanEnter => IsActive && OffersAnything && base.CanEnter;

    bool OffersAnything => offers.Exists(isOffered);

    /// <summary>Offers something under this key, in place of what it had.</summary>
    public void AddListener(InputAction key, LocaleKey label, Action callback, bool onlyEmptyHands) =>
        AddListener(key, () => onlyEmptyHands && PlayerManager.get.EquippedItem != null ? null : label.key, callback);

    /// <param name="label">Tells the key of its text, or none while it is not offered.</param>
    public void AddListener(InputAction key, Func<string?> label, Action callback)
    {
        RemoveListener(key);
        offers.Add(new Offer(key, label, callback));
    }

    public void RemoveListener(InputAction key) => offers.RemoveAll(offer => offer.Key == key);

    protected override void OnEnter()
    {
        ShowOffers();
        Entered?.Invoke();
    }

    protected override void OnExit()
    {
        base.OnExit();
        Exited?.Invoke();
    }

    protected override void EachFrame()
    {
        // The player may take something in hand, or put it away.
        if (State != EState.In || offers.TrueForAll(isAsShown))
            return;
        base.OnExit();
        OnEnter();
    }

    void ShowOffers()
    {
        foreach (var offer in offers)
            if ((offer.Shown = offer.Label()) is { } label)
                ShowHint(offer.Key, label, offer.Callback);
    }
}
