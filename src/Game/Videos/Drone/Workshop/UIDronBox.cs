using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A module or a skin in the drone's workshop.</summary>
public sealed class UIDronBox : Component
{
    const byte Dimmed = 90;

    /// <summary>A pointer that leaves sooner was only on its way, most likely to the button that buys another box.</summary>
    const float SecondsOfRest = 0.3f;

    FrameTask? resting;

    [Authored]
    Picture _icon = null!;

    [Authored]
    Label title = null!,
        price = null!;

    [Authored]
    SceneObject _lockedGO = null!,
        _ownedGO = null!,
        priceTag = null!;

    public Item LoadedAsset { get; private set; } = null!;

    public void Init(Item item, Sprite? icon, Action onSelect, Action onClick)
    {
        (LoadedAsset, Object.Name, title.Text, _icon.Sprite) = (item, item.id.ToString(), item.Data.NameLocale, icon);
        var button = Get<UIButtonBase>()!;
        button.onEnter.AddListener(Enter);
        button.onExit.AddListener(() => resting?.Stop());
        button.onClick.AddListener(onClick);

        void Enter()
        {
            resting?.Stop();
            if (EventSystem.Current is { ShowFocus: true } events && events.Selected == Object)
                onSelect();
            else
                resting = Run(Rest());
        }

        IEnumerator<Wait?> Rest()
        {
            yield return Wait.RealSeconds(SecondsOfRest);
            onSelect();
        }
    }

    /// <param name="cost">None for what is not on sale.</param>
    public void UpdateStatus(bool isLocked, bool isOwned, int? cost)
    {
        _lockedGO.SetActive(isLocked);
        _ownedGO.SetActive(isOwned);
        _icon.Colour = SKColors.White.WithAlpha(isLocked ? Dimmed : byte.MaxValue);
        priceTag.SetActive(cost != null);
        (price.Text, price.Colour) = (LocaleManager.formatMoney(cost ?? 0), DataManager.get.money.CanSpendMoney(cost ?? 0) ? null : Theme.CoralDeep);
    }
}
