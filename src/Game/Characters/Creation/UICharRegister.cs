using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Characters;

/// <summary>The form of a new game: the player's name, their channel's, and their birthday.</summary>
public sealed class UICharRegister : UIScreen
{
    static readonly ESeasonOfYear[] seasons = [ESeasonOfYear.Spring, ESeasonOfYear.Summer, ESeasonOfYear.Autumn, ESeasonOfYear.Winter];

    [Authored]
    TextField inputName = null!,
        inputChannel = null!;

    /// <summary>The remarks beside the fields that are still empty.</summary>
    [Authored]
    SceneObject nameMissing = null!,
        channelMissing = null!;

    [Authored]
    UIButtonBase randomNameButton = null!,
        randomChannelButton = null!;

    [Authored]
    UISlider birthday_day = null!,
        birthday_season = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>Holds the way back.</summary>
    [Authored]
    UICommonShortcuts backShortcut = null!;

    [Authored]
    StateName previousState;

    /// <summary>The player, as they made themselves.</summary>
    [Authored]
    UICharacterRawImage character = null!;

    [Authored]
    Picture portrait = null!;

    /// <summary>Where the player goes when the form is filled in.</summary>
    [Authored]
    SceneType nextScene = SceneType.TramWelcomeScene;

    bool isLeaving;

    public string GetName => inputName.Text;
    public string GetChannelName => inputChannel.Text;
    public int GetBirthDateDay => birthday_day.LastSliderValue + 1;
    public ESeasonOfYear GetBirthdateSeason => seasons[birthday_season.LastSliderValue];

    protected override void WhenStarted()
    {
        base.WhenStarted();
        var clock = TimeManager.get;
        birthday_day.AddValues(Enumerable.Range(1, clock.DaysPerWeek * clock.WeeksPerSeason).Select(day => day.ToString(CultureInfo.InvariantCulture)));
        birthday_season.AddValues(seasons.Select(season => LocaleManager.getLiteral($"_common_season_{season}")));
        birthday_day.SetIndex(0, false);
        birthday_season.SetIndex(0, false);
        foreach (var (field, missing) in new[] { (inputName, nameMissing), (inputChannel, channelMissing) })
        {
            field.OnEndEdit.AddListener(text => field.Text = Clean(text));
            field.OnChanged.AddListener(_ => missing.SetActive(false));
        }
        randomNameButton.onClick.AddListener(DrawName);
        randomChannelButton.onClick.AddListener(DrawChannelName);

        var player = DataManager.get.clipcaster;
        string channel = DataManager.get.vidoraChannel.name;
        (inputName.Text, inputChannel.Text) = (player.name, channel == ChannelDAO.NoName ? "" : channel);
        inputName.Hint = LocaleManager.getLiteral("_ui_register_name_hint");
        inputChannel.Hint = LocaleManager.getLiteral("_ui_register_channel_hint");
        character.Init(player.sex, enableRotation: true);
        character.customizer!.LoadDBCustomization();
        character.SetFullBody();
        character.Act(null, "happy");
        SaveGamedataManager.get.LoadPlayerPortrait(portrait, GameManager.GameId);
    }

    /// <summary>Also after a change of device: whoever takes up a pad goes on with the dice.</summary>
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        var focus = UIManager.get.eventSystem?.Selected;
        if (isStartInputEnabled && InputManager.get.ControllerActive && (focus == inputName.Object || focus == inputChannel.Object))
            SetFirstSelected(focus == inputName.Object ? randomNameButton.Object : randomChannelButton.Object);
    }

    protected override void OnStartingInputEnabled()
    {
        shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_shortcuts_confirm_edit", Confirm);
        backShortcut.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", GoBack);
        if (GetName == "")
            Fill(inputName, randomNameButton);
        else
            SetFirstSelected(InputManager.get.ControllerActive ? randomNameButton.Object : inputName.Object, forceSelection_keyboard: true);
    }

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(Engine.Input.InputContext context) { }

    /// <summary>Keeps what was typed and goes on. The first empty field is asked for instead.</summary>
    void Confirm()
    {
        if (isLeaving)
            return;
        inputName.EndEdit();
        inputChannel.EndEdit();
        string name = Clean(GetName),
            channel = Clean(GetChannelName);
        if (name == "" || channel == "")
        {
            (name == "" ? nameMissing : channelMissing).SetActive(true);
            if (name == "")
                Fill(inputName, randomNameButton);
            else
                Fill(inputChannel, randomChannelButton);
            return;
        }
        isLeaving = true;
        var data = DataManager.get;
        data.clipcaster.name = name;
        data.vidoraChannel.name = channel;
        LocaleManager.SetGameVar("player", name);
        var row = data.db.ClipcasterData.GetByID((int)ClipcasterID.you)!;
        (row.birthday_day, row.birthday_season) = (GetBirthDateDay, GetBirthdateSeason);
        SceneManager.get.LoadScene(nextScene);
    }

    /// <summary>A pad can't type, but it can throw the dice. A field that is being edited needs no focus, which would end that a frame later.</summary>
    void Fill(TextField field, UIButtonBase dice)
    {
        if (InputManager.get is { ControllerActive: true })
            SetFirstSelected(dice.Object);
        else
            field.StartEdit();
    }

    /// <summary>Back to the mirror; what was typed waits here.</summary>
    void GoBack()
    {
        if (inputName.IsEditing || inputChannel.IsEditing || isLeaving)
            return;
        isLeaving = true;
        (DataManager.get.clipcaster.name, DataManager.get.vidoraChannel.name) = (Clean(GetName), Clean(GetChannelName));
        GameStateManager.get.ChangeGameState(previousState);
    }

    void DrawName() =>
        inputName.Text = DataManager.get.db.RandomNameGenerator.GetRandomName(
            DataManager.get.clipcaster.sex == ESex.Female ? GeneratedNameType.CharacterNameFemale : GeneratedNameType.CharacterNameMale,
            position: 1
        );

    void DrawChannelName() => inputChannel.Text = DataManager.get.db.RandomNameGenerator.DrawChannelName();

    /// <summary>A save keeps its rows apart by tabs and lines, so a name may have neither.</summary>
    static string Clean(string text) => string.Concat(text.Select(letter => char.IsControl(letter) ? ' ' : letter)).Trim();
}
