using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>One effect: what it does, and its render cost, or its price while it is not installed.</summary>
public sealed class UIEditorVideoEffectButton : Component
{
    const float MessageTime = 2;
    const float UselessAlpha = 0.45f;

    [Authored]
    Label _textName = null!,
        _textDetails = null!,
        _textCost = null!,
        _textPurchaseCost = null!;

    [Authored]
    Picture _icon = null!;

    [Authored]
    SceneObject _goActiveEffect = null!,
        _goLockedEffect = null!,
        _goRenderPoints = null!,
        _goPurchasePrice = null!;

    /// <summary>Fades while the effect would do nothing for the clip.</summary>
    [Authored]
    CanvasGroup face = null!;

    public VideoEffect Effect { get; private set; }

    string NameKey => "_videoeffect_" + Effect.ToString().ToLowerInvariant();

    public void Initialize(UIEditorVideoEffectsPanel panel, VideoEffect effect)
    {
        Effect = effect;
        Object.Name = effect.ToString();
        _icon.Sprite = IconsManager.get.GetVideoEffectIcon(effect);
        var button = Get<UIButtonBase>()!;
        button.onClick.AddListener(() => panel.SelectEffect(this));
        button.onEnter.AddListener(() => panel.FocusEffect(effect, focusIn: true));
        button.onExit.AddListener(() => panel.FocusEffect(effect, focusIn: false));
    }

    public void Show(bool isOn, bool isLocked, bool hasNoImprovement)
    {
        bool isPurchase = !VideoEffectUtility.IsEffectAvailable(Effect);
        string name = LocaleManager.getLiteral(NameKey);
        _textName.Text = isPurchase ? LocaleManager.getLiteral("_ui_videoeditor_install_effect", name) : name;
        _textCost.Text = LocaleManager.formatNumber(VideoEffectUtility.GetEffectCost(Effect));
        _textPurchaseCost.Text = LocaleManager.formatNumber(VideoEffectUtility.GetEffectPurchaseCost(Effect));
        _goRenderPoints.SetActive(!isPurchase);
        _goPurchasePrice.SetActive(isPurchase);
        _goActiveEffect.SetActive(isOn);
        _goLockedEffect.SetActive(isLocked);
        face.Alpha = hasNoImprovement ? UselessAlpha : 1;
        ShowDetails();
    }

    public void ShowNoAplicationMessage()
    {
        _textDetails.Text = LocaleManager.getLiteral("_ui_videoeditor_no_improvement");
        _textDetails.Colour = Theme.CoralDeep;
        CancelCalls();
        CallLater(MessageTime, ShowDetails);
    }

    void ShowDetails() => (_textDetails.Text, _textDetails.Colour) = (LocaleManager.getLiteral(NameKey + "_details"), null);
}
