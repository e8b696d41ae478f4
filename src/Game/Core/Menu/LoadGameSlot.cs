using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Core;

/// <summary>One saved game in the list.</summary>
public sealed class LoadGameSlot : UIDeviceFollower
{
    [Authored]
    Label? _textTitle;

    [Authored]
    Label? _textTimeInGame;

    [Authored]
    Label? _textModification;

    [Authored]
    Label? _textMoney;

    [Authored]
    Picture? _playerPortrait;

    [Authored]
    UIButtonBase? bttnDelete_keyboard;

    [Authored]
    UIButtonBase? bttnConfirm;

    SavegameMeta _meta = null!;
    Action? onClick;
    Action<LoadGameSlot>? onFocus;
    Action<LoadGameSlot>? delete_keyboard;

    public void Init(SavegameMeta newMeta, Action? onClick, Action<LoadGameSlot>? onFocus, Action<LoadGameSlot>? delete_keyboard)
    {
        (_meta, this.onClick, this.onFocus, this.delete_keyboard) = (newMeta, onClick, onFocus, delete_keyboard);
        SetSlotInfo();
        bttnConfirm?.onClick.RemoveAllListeners();
        bttnConfirm?.onClick.AddListener(OnClick);
        bttnConfirm?.onEnter.RemoveAllListeners();
        bttnConfirm?.onEnter.AddListener(() => this.onFocus?.Invoke(this));
        if (bttnDelete_keyboard == null)
            return;
        WhenDeviceChanged();
        bttnDelete_keyboard.onClick.RemoveAllListeners();
        bttnDelete_keyboard.onClick.AddListener(() => this.delete_keyboard?.Invoke(this));
    }

    /// <summary>What takes the focus for the slot.</summary>
    public SceneObject? Control => bttnConfirm?.Object;

    public void DeleteSlot(Action? onFinish)
    {
        SaveGamedataManager.get.RemoveGamedata(_meta.GameId, onFinish);
        Object.Destroy();
    }

    protected override void WhenDeviceChanged() => bttnDelete_keyboard?.Object.SetActive(IsKeyboardMode);

    void SetSlotInfo()
    {
        Show(_textTitle, _meta.Title);
        Show(_textTimeInGame, $"{new GameDateTime(_meta.GameTime).GetfullDateSeasonString()} - {SavegameMeta.GetPlayedTime(_meta.PlayedTime)}");
        Show(_textMoney, LocaleManager.formatMoney(_meta.Money));
        Show(_textModification, new DateTime(_meta.FileDateTime, DateTimeKind.Utc).ToLocalTime().ToString("d", CultureInfo.CurrentCulture));
        SaveGamedataManager.get.LoadPlayerPortrait(_playerPortrait, _meta.GameId, _playerPortrait?.Sprite);

        static void Show(Label? label, string text)
        {
            if (label != null)
                label.Text = text;
        }
    }

    void OnClick()
    {
        bttnConfirm?.onClick.RemoveAllListeners();
        GameManager.SetGameId(_meta.GameId);
        onClick?.Invoke();
    }
}
