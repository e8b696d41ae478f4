using Clipcaster.Engine.Interface;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The effects for one clip of the timeline. The one in focus is tried out on the clip; pressing keeps it.</summary>
public sealed class UIEditorVideoEffectsPanel : Component
{
    readonly List<UIEditorVideoEffectButton> _buttons = [];

    [Authored]
    SceneObject sheet = null!;

    [Authored]
    SceneObject _anchorButtons = null!;

    [Authored]
    Template _prefabButton = null!;

    UIEditorVideo _uiController = null!;
    VideoClip? _clip;

    /// <summary>The effect that is being tried out: it is on the clip only while its button has the focus.</summary>
    VideoEffect? tried;

    public bool IsActivePanel => _clip != null;

    public void Initialize(UIEditorVideo owner)
    {
        _uiController = owner;
        foreach (var effect in ClipEffects.All)
        {
            var button = _prefabButton.Instantiate<UIEditorVideoEffectButton>(_anchorButtons)!;
            button.Initialize(this, effect);
            _buttons.Add(button);
        }
    }

    public void Open(VideoClip clip)
    {
        _clip = clip;
        sheet.SetActive(true);
        SoundManager.get.PlaySound("editor_menu_post");
        UpdateEffectButtons();
        var first = _buttons.Find(button => IsOn(button.Effect) || CanApply(button.Effect)) ?? _buttons[0];
        // With the pointer nothing is tried out until it points at something.
        EventSystem.Current.FirstSelected = first.Object;
        EventSystem.Current.Select(EventSystem.Current.ShowFocus ? first.Object : null);
    }

    public void Close()
    {
        StopTrying();
        _clip = null;
        sheet.SetActive(false);
        SoundManager.get.PlaySound("editor_menu_post");
    }

    public void FocusEffect(VideoEffect effect, bool focusIn)
    {
        if (_clip == null || focusIn == (tried == effect))
            return;
        StopTrying();
        if (focusIn && CanApply(effect))
        {
            ClipEffects.Apply(_clip, effect);
            tried = effect;
        }
        _uiController.UpdateClipOnEffect(isChosen: false);
    }

    /// <summary>Keeps an effect, takes it off, or buys it, whichever is next for it.</summary>
    public void SelectEffect(UIEditorVideoEffectButton button)
    {
        var effect = button.Effect;
        if (_clip == null)
            return;
        if (tried == effect)
            tried = null;
        else
        {
            StopTrying();
            if (IsOn(effect))
                ClipEffects.Remove(_clip, effect);
            else if (CanApply(effect))
                ClipEffects.Apply(_clip, effect);
            else
            {
                BuyOrRefuse(button);
                _uiController.UpdateClipOnEffect(isChosen: false);
                return;
            }
        }
        _uiController.UpdateClipOnEffect(isChosen: true);
        UpdateEffectButtons();
    }

    /// <summary>The night may close the editor while an effect is only being tried.</summary>
    protected override void WhenDisabled()
    {
        StopTrying();
        _clip = null;
    }

    bool IsOn(VideoEffect effect) => _clip!.effect.HasFlag(effect);

    bool IsImprovable(VideoEffect effect) => ClipEffects.IsImprovable(_clip!, effect, _uiController.GetClipScore(_clip!));

    bool HasEnoughRenderPoints(VideoEffect effect) => _uiController.VideoData.RemainingRenderPoints >= VideoEffectUtility.GetEffectCost(effect);

    bool CanApply(VideoEffect effect) => !IsOn(effect) && VideoEffectUtility.IsEffectAvailable(effect) && IsImprovable(effect) && HasEnoughRenderPoints(effect);

    void BuyOrRefuse(UIEditorVideoEffectButton button)
    {
        var effect = button.Effect;
        if (!IsImprovable(effect))
            button.ShowNoAplicationMessage();
        else if (!HasEnoughRenderPoints(effect))
            _uiController.VideoAlert.ShowAlert(UIEditorVideoAlert.NoRenderPoints);
        else if (!DataManager.get.money.SpendMoney(VideoEffectUtility.GetEffectPurchaseCost(effect)))
            _uiController.VideoAlert.ShowAlert("_error_not_enough_money");
        else
        {
            VideoEffectUtility.PurchaseEffect(effect);
            UpdateEffectButtons();
        }
    }

    void StopTrying()
    {
        if (tried is { } effect && _clip != null)
            ClipEffects.Remove(_clip, effect);
        tried = null;
    }

    void UpdateEffectButtons()
    {
        foreach (var button in _buttons)
        {
            var effect = button.Effect;
            bool isAffordable =
                HasEnoughRenderPoints(effect)
                && (VideoEffectUtility.IsEffectAvailable(effect) || DataManager.get.money.CanSpendMoney(VideoEffectUtility.GetEffectPurchaseCost(effect)));
            button.Show(isOn: IsOn(effect), isLocked: !IsOn(effect) && !isAffordable, hasNoImprovement: !IsOn(effect) && !IsImprovable(effect));
        }
    }
}
