using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Core;

/// <summary>One saved game in the list.</summary>
public sealed class LoadGameSlot : UIDeviceFollower
{
    [Authored]
    Label _textTitle = null!;

    [Authored]
    Label _textTimeInGame = null!;

    [Authored]
    Label _textModification = null!;

    [Authored]
    Label _textMoney = null!;

    [Authored]
    Picture _playerPortrait = null!;

    [Authored]
    UIButtonBase bttnDelete_keyboard = null!;

    [Authored]
    UIButtonBase bttnConfirm = null!;

    SavegameMeta _meta = null!;
    Action? onClick;
    Action<LoadGameSlot>? onFocus;
    Action<LoadGameSlot>? delete_keyboard;

    public void Init(SavegameMeta newMeta, Action? onClick, Action<LoadGameSlot>? onFocus, Action<LoadGameSlot>? delete_keyboard)
    {
        (_meta, this.onClick, this.onFocus, this.delete_keyboard) = (newMeta, onClick, onFocus, delete_keyboard);
        SetSlotInfo();
        bttnConfirm.onClick.RemoveAllListeners();
        bttnConfirm.onClick.AddListener(OnClick);
        bttnConfirm.onEnter.RemoveAllListeners();
        bttnConfirm.onEnter.AddListener(() => this.onFocus?.Invoke(this));
        WhenDeviceChanged();
        bttnDelete_keyboard.onClick.RemoveAllListeners();
        bttnDelete_keyboard.onClick.AddListener(() => this.delete_keyboard?.Invoke(this));
    }

    /// <summary>Tells this game from others, also from those of the same name.</summary>
    public string Summary => $"{_textTitle.Text}\n{_textTimeInGame.Text}";

    /// <summary>What takes the focus for the slot.</summary>
    public SceneObject Control => bttnConfirm.Object;

    public void DeleteSlot(Action? onFinish)
    {
        SaveGamedataManager.get.RemoveGamedata(_meta.GameId, onFinish);
        Object.Destroy();
    }

    protected override void WhenDeviceChanged() => bttnDelete_keyboard.Object.SetActive(IsKeyboardMode);

    void SetSlotInfo()
    {
        _textTitle.Text = _meta.Title;
        _textTimeInGame.Text = $"{new GameDateTime(_meta.GameTime).GetfullDateSeasonString()} - {SavegameMeta.GetPlayedTime(_meta.PlayedTime)}";
        _textMoney.Text = LocaleManager.formatMoney(_meta.Money);
        _textModification.Text = new DateTime(_meta.FileDateTime, DateTimeKind.Utc).ToLocalTime().ToString("d", CultureInfo.CurrentCulture);
        SaveGamedataManager.get.LoadPlayerPortrait(_playerPortrait, _meta.GameId, _playerPortrait.Sprite);
    }

    void OnClick()
    {
        bttnConfirm.onClick.RemoveAllListeners();
        GameManager.SetGameId(_meta.GameId);
        onClick?.Invoke();
    }
}
