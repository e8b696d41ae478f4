using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>Somebody with a keyboard and a mouse and nothing else: they walk wherever they want to be.</summary>
sealed class Newcomer(TestGame game)
{
    static Vector3 Here => PlayerManager.get.Player!.Position;

    /// <summary>Walks to the thing of this name until it offers itself, and presses a key.</summary>
    public void Use(string name, Key key = Key.Space) => Use(game.Scenes.FindObject(name)!, key);

    public void Use(SceneObject thing, Key key = Key.Space)
    {
        // At least twice, since the last steps may carry past it; and again if a passer-by has come between.
        for (int tries = 0; tries < 2 || (tries < 8 && !IsThere()); tries++)
            WalkTo(thing.Position, IsThere);
        game.Press(key);

        bool IsThere() => PlayerManager.get.Interactor!.CurrentIteractive == thing;
    }

    public void UseComputer(Key key) => Use(game.Scenes.Find<ItemActionWorkbenchPC>()!.Object, key);

    public void GoThrough(string door, SceneType into)
    {
        Use(door);
        Arrive(into);
    }

    public void GoOut() => GoThrough("Home_Basic_Exit", SceneType.Street_CityCenter);

    public void GoHome() => GoThrough("Home_StreetCenter_Enter", SceneType.Home_Basic);

    public void RideTram(string stop, SceneType to)
    {
        Use(game.Scenes.FindAll<InteractiveContextual>().Single(way => way.Name.EndsWith("_Tram")).Object, Key.Space);
        game.WaitForScreen<UITramMap>();
        game.Click(stop);
        Arrive(to);
    }

    /// <param name="untilAsked">Leaves the first question open.</param>
    public List<string> TalkTo(ClipcasterID person, bool untilAsked = false)
    {
        Use(TestGame.Person(person).Object, Key.Space);
        var lines = untilAsked ? game.ReadTalk() : game.ReadWholeTalk();
        game.Play(1);
        return lines;
    }

    public void Record(string screenplay)
    {
        game.ChooseScreenplay(screenplay);
        game.PlayTake();
        game.SaveTake();
    }

    /// <summary>Edits the first project with three clips and publishes it.</summary>
    public void Publish(Action? whileEditing = null, Action? afterFirstClip = null)
    {
        UseComputer(Key.Digit2);
        game.WaitForScreen<UIDron>();
        PressAll(Key.Enter, Key.Enter);
        afterFirstClip?.Invoke();
        PressAll(Key.Enter, Key.Enter);
        whileEditing?.Invoke();
        PressAll(Key.Y);
        // The drone may have thought of a better edit.
        if (game.Shows("Out it goes"))
            PressAll(Key.Enter);
        PressAll(Key.Enter, Key.Y);
        game.PlayUntil(() => game.Shows("Continue"), what: "The result");
        game.Play(5);
        game.Click("Continue");
        game.Play(2);
    }

    public void Sleep()
    {
        Use("Sleeper");
        game.FallAsleep();
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.Play(4);
    }

    /// <param name="day">The first is 1.</param>
    public void SleepUntil(int day)
    {
        while (TimeManager.get.Time.Value + 1 < day)
            Sleep();
    }

    public void WaitUntil(int hour)
    {
        while (TimeManager.get.Time.GetHourUI < hour)
            game.Step(0.25f);
    }

    /// <summary>And waits until a new app is installed.</summary>
    public void OpenPhone()
    {
        game.WaitForState(FreeRoamStates.Idle);
        game.Press(Key.F);
        game.Play(3);
    }

    /// <summary>Chooses an action from the menu of a thing in the bag.</summary>
    public void FromBag(string item, string action)
    {
        game.Press(Key.I);
        game.WaitForScreen<UIInventory>();
        game.ClickSlot(DataManager.get.db.Inventory.GetRows(item).First());
        game.Click(action);
        game.Play(1);
    }

    /// <summary>Buys a piece from the home's catalogue and puts it down where it is offered.</summary>
    public void Furnish(string piece)
    {
        game.StartEditing();
        game.Click("Add furniture");
        game.Play(0.5f);
        game.Click("Furniture catalogue");
        game.WaitForScreen<UIHousingDecoration>();
        for (int page = 0; page < 8 && !game.Shows(piece); page++)
            PressAll(Key.E);
        Buy(piece);
        PutDown();
    }

    public void Buy(string name)
    {
        var ware = game.Get<InterfaceStage>().Find(name);
        ware.Object.GetInParents<ScrollView>()?.Reveal(ware, glide: false);
        game.Play(0.1f);
        game.Click(ware);
        game.Play(0.4f);
        if (!UIManager.get.popups.IsAsking)
            PressAll(Key.Space);
        if (UIManager.get.popups.IsAsking)
            game.Click("Yes");
        game.Play(0.5f);
    }

    public void PutDown()
    {
        game.WaitForScreen<UIHousingHUD>();
        PressAll(Key.Space);
        GoBack();
    }

    /// <summary>Leaves every screen.</summary>
    public void GoBack()
    {
        for (int presses = 0; GameStateManager.get.currentState is not GameStateIdle; presses++)
        {
            Assert.True(presses < 6, $"Escape does not lead out of {GameStateManager.get.currentState?.Name}.");
            PressAll(Key.Escape);
        }
        // Until they stand.
        game.Play(1.5f);
    }

    public void PressAll(params Key[] keys) => game.PressAll(0.5f, keys);

    public void WalkTo(Vector3 goal, Func<bool> isThere)
    {
        game.WaitForState(FreeRoamStates.Idle);
        var held = new HashSet<Key>();
        for (int frame = 0; !isThere(); frame++)
        {
            Assert.True(frame < 1500, $"The way to {goal} ends at {Here}, in {GameStateManager.get.currentState?.Name}.");
            var (forward, right) = WayTo(goal);
            Hold(Key.W, forward > 0.38f);
            Hold(Key.S, forward < -0.38f);
            Hold(Key.D, right > 0.38f);
            Hold(Key.A, right < -0.38f);
            game.Frames(1);
        }
        foreach (var key in held)
            game.Input.KeyUp(key);
        game.Play(0.4f);

        void Hold(Key key, bool isDown)
        {
            if (isDown && held.Add(key))
                game.Input.KeyDown(key);
            else if (!isDown && held.Remove(key))
                game.Input.KeyUp(key);
        }
    }

    /// <summary>Where to steer now to get there, as the camera sees it.</summary>
    internal static (float Forward, float Right) WayTo(Vector3 goal)
    {
        Assert.True(NavigationWorld.SamplePosition(goal with { Y = 0 }, 3, out var ground));
        var corner = NavigationWorld.FindPath(Here, ground.Position).Corners.FirstOrDefault(point => Vector3.Distance(point, Here) > 0.04f, goal);
        var ahead = Vector3.Normalize(Ahead() with { Y = 0 });
        var way = Vector3.Normalize((corner - Here) with { Y = 0 });
        return (Vector3.Dot(way, ahead), Vector3.Dot(way, Vector3.Cross(ahead, Vector3.UnitY)));
    }

    static Vector3 Ahead() =>
        Camera.Main!.Get<CameraBrain>()?.Current?.SteeringYaw is { } yaw
            ? Vector3.Transform(Vector3.UnitZ, ValueText.Turn(0, yaw, 0))
            : Camera.Main.Object.Forward;

    void Arrive(SceneType place)
    {
        game.PlayUntil(() => SceneManager.get.currentScene == place, what: place.ToString());
        game.PlayUntilLoaded();
        game.Play(0.5f);
    }
}
