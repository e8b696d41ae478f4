using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>
/// Shows what the game is made of: a home to walk in by day and by night, and every sheet of controls and screens with
/// sample data.
/// </summary>
public sealed class Gallery : QuorelInitializer
{
    const string SheetFolder = "Ui/DevTools/Gallery";
    const float SheetHeight = 720;
    const float RoomForSheet = 0.9f;
    const float PocketMoney = 150;

    SceneObject? sheet;
    bool isPosing;

    /// <summary>What the character of the pictures wears.</summary>
    [Authored]
    List<ItemID> outfit = [];

    /// <summary>Holds the buttons.</summary>
    [Authored]
    SceneObject choices = null!;

    [Authored]
    Template button = null!;

    [Authored]
    DialogueGraph talk = null!;

    [Authored]
    Pose pose = null!;

    public void SetHour(float hour)
    {
        Close();
        var clock = TimeManager.get;
        clock.CheatForceSetTime(MathF.Floor(clock.Time.Value) + (hour - TimeManager.UIHourOffset) / clock.HoursPerDay);
        clock.ReCheckTimeEvents();
        Host.Scenes.Find<UICommonDate>()?.UpdateWeather();
    }

    public void Wave()
    {
        Close();
        if (PlayerManager.get.Player.OrNull() is { } player && Camera.Main is { } camera)
            player.LookAt(camera.Object.Position with { Y = player.Position.Y });
        PlayerManager.get.animator.OrNull()?.CrossFade("Wave", 0.15f);
    }

    /// <summary>Held until the next press, for a look at the outfit.</summary>
    public void TogglePose()
    {
        Close();
        isPosing = !isPosing;
        if (isPosing)
            pose.ApplyPose();
        else
            pose.ClearPose();
    }

    /// <summary>Opens a shop, with money for some of its goods.</summary>
    public void GoShopping()
    {
        Close();
        DataManager.get.money.SetMoney(PocketMoney);
        GameStateManager.get.ChangeGameState(ItemStates.HairDresser);
    }

    /// <summary>Goes on to the next season.</summary>
    public void NextSeason()
    {
        var clock = TimeManager.get;
        clock.CheatForceSetTime(clock.Time.Value + clock.DaysPerWeek * clock.WeeksPerSeason);
        clock.ReCheckTimeEvents();
    }

    public void NextWeather()
    {
        var kinds = Enum.GetValues<Weather>();
        var save = DataManager.get.saveGame;
        save.weather = kinds[(Array.IndexOf(kinds, save.weather) + 1) % kinds.Length];
        Host.Scenes.Find<UICommonDate>()?.UpdateWeather();
    }

    public void Open(string key)
    {
        Close();
        sheet = Host.Assets.Load<Template>(key)?.Instantiate();
        // Leaves the buttons a strip of their own.
        if (sheet?.Find("Sheet") is { } whole)
        {
            whole.LocalScale = new Vector3(RoomForSheet);
            whole.Get<Area>()!.Position = new Vector2(0, -SheetHeight * (1 - RoomForSheet) / 2);
        }
    }

    public void Close()
    {
        sheet.OrNull()?.Destroy();
        sheet = null;
    }

    protected override void InitImpl()
    {
        DressHero();
        Add("Day", () => SetHour(10.5f));
        Add("Night", () => SetHour(21.5f));
        Add("Season", NextSeason);
        Add("Weather", NextWeather);
        Add("Wave", Wave);
        Add("Pose", TogglePose);
        Add("Talk", () => GameStateDialogue.LaunchDialogue(talk, ClipcasterID.Drone));
        Add("Shop", GoShopping);
        foreach (string key in Host.Assets.KeysBelow(SheetFolder))
            Add(key[(SheetFolder.Length + 1)..], () => Open(key));
    }

    // The buttons would lie over a screen's own.
    protected override void EachFrame() => choices.SetActive(UIManager.get is not { currentScreen: not null });

    void DressHero()
    {
        DataManager.get.db.ClipcasterData.GetByID((int)ClipcasterID.you)!.sex = ESex.Female;
        SpawnerManager.get.ResetSpawnedPlayer();
        PlayerManager.get.ResetSpawnedPlayer();
        if (PlayerManager.get.PlayerCustomizer.OrNull() is { } hero)
        {
            hero.LoadCustomization(outfit, initEquippedParts: true);
            hero.SaveCurrentCustom(deletePreviousClothes: true);
        }
        GameStateManager.get.currentState?.OnEnter();
    }

    void Add(string name, Action press)
    {
        var made = button.Instantiate(choices);
        made.Get<Caption>()!.Text = name;
        made.Get<UIButtonBase>()!.onClick.AddListener(press);
    }
}
