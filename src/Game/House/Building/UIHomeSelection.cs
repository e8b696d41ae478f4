using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>A home that a new player may choose.</summary>
public sealed class HomeChoice
{
    [Authored]
    public EMapSpot spot;

    [Authored]
    public Toggle button = null!;

    public Picture? Photo => button.Object.Find("Photo")?.Get<Picture>();
}

/// <summary>Lets a new player choose the town to live in, and takes them to their first home.</summary>
public sealed class UIHomeSelection : UIScreen
{
    const int PhotoWidth = 412;
    const int PhotoHeight = 248;

    readonly List<Sprite> photos = [];

    [Authored]
    List<HomeChoice> choices = [];

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>The mayor, who shows the homes.</summary>
    [Authored]
    UICharacterRawImage host = null!;

    bool isMoving;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        host.Init(ClipcasterID.Alcaldesa);
        host.SetCloseUp();
        host.Act(null, "happy");
        Run(ShowHomes());
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        EventSystem.Current.SelectionChanged += Choose;
    }

    protected override void WhenDisabled()
    {
        EventSystem.Current.SelectionChanged -= Choose;
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        foreach (var photo in photos)
            photo.Destroy();
    }

    protected override void OnStartingInputEnabled()
    {
        shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_home_choice_confirm", MoveIn);
        SetFirstSelected((choices.Find(choice => choice.button.IsOn) ?? choices[0]).button.Object, forceSelection_keyboard: true);
    }

    /// <summary>Chooses the home in focus, so that the key to move in never takes the player to another one.</summary>
    void Choose(SceneObject? focused)
    {
        if (choices.Find(choice => choice.button.Object == focused) is { } chosen)
            chosen.button.IsOn = true;
    }

    void MoveIn()
    {
        if (isMoving || choices.Find(choice => choice.button.IsOn) is not { } chosen)
            return;
        isMoving = true;
        DataManager.get.SetStartupPreference(chosen.spot, () => SceneManager.get.LoadScene(SceneType.Home_Basic));
    }

    /// <summary>Shows one home per frame, since furnishing each for its photo takes time.</summary>
    IEnumerator<Wait?> ShowHomes()
    {
        foreach (var choice in choices)
        {
            yield return null;
            if (
                choice.Photo is { } photo
                && HomePhoto.Take(DataManager.get.house.GetStartupFurniture(DataManager.TownOf(choice.spot)), PhotoWidth, PhotoHeight) is { } home
            )
            {
                photos.Add(home);
                photo.Sprite = home;
                photo.Object.SetActive(true);
            }
        }
    }
}
