using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Presses, clicks and drags whatever there is, with keys, mouse and pad in turn. The same seed makes the same moves.</summary>
sealed class RandomPlayer(TestGame game, int seed)
{
    static readonly Key[] keys =
    [
        .. Enumerable.Repeat((Key[])[Key.Enter, Key.Space, Key.Up, Key.Down, Key.Left, Key.Right], 3).SelectMany(often => often),
        .. "ABCDEFHIJKLMOQSUVWXYZ".Select(letter => Enum.Parse<Key>(letter.ToString())),
        Key.Escape,
        Key.Digit2,
        Key.Digit3,
        Key.Digit4,
        Key.Tab,
    ];

    static readonly Key[] uses = [Key.Space, Key.Space, Key.Space, Key.Digit2, Key.Digit3, Key.Digit4];
    static readonly GamepadButton[] buttons = [GamepadButton.South, GamepadButton.South, .. Enum.GetValues<GamepadButton>()[1..]];

    readonly GameRandom chance = new(seed);
    readonly Queue<string> lastMoves = [];

    /// <summary>For whoever wants to know how it came to a failure.</summary>
    public string LastMoves => string.Join('\n', lastMoves);

    Vector2 Somewhere => new(chance.Range(0f, game.Device.Width), chance.Range(0f, game.Device.Height));

    /// <summary>Goes to some place at some hour, with strength to spare and something in the bag.</summary>
    public void SetOut()
    {
        var data = DataManager.get;
        var place = chance.Chance(0.3f) ? SceneType.Home_Basic : chance.Pick(data.db.Scene.All(scene => scene.enabled)).id;
        data.energy.ModifyEnergy(100);
        for (int things = 0; things < 3; things++)
            data.db.Inventory.AddItem(
                chance.Pick(data.db.ItemData.All(item => item.IsAvailableInStore(TimeManager.get.Time) && IsCarried(item))).ItemID,
                1,
                InventorySpace.Bag
            );
        TimeManager.get.TimeLeap(chance.Range(0, 5f) / TimeManager.get.HoursPerDay);
        game.GetBackToWalking();
        Note("goes to " + place);
        SceneManager.get.LoadScene(place);
        game.PlayUntilLoaded();
    }

    public void Move()
    {
        if (
            GameStateManager.get.OrNull()?.currentState is GameStateIdle
            && chance.Chance(0.45f)
            && game.Scenes.FindAll<InteractiveSpot>().FindAll(CanWalkTo) is [_, ..] spots
        )
        {
            var (spot, key) = (chance.Pick(spots), chance.Pick(uses));
            Note($"{key} at {spot.Name}");
            game.StandAt(spot);
            game.Press(key);
            game.Play(chance.Range(0, 2f));
            return;
        }
        Action[] moves =
        [
            PressKey,
            PressKey,
            PressKey,
            PressButton,
            PressButton,
            ClickControl,
            ClickControl,
            ClickControl,
            ClickAnywhere,
            Drag,
            Hold,
            Write,
            Wait,
        ];
        chance.Pick(moves)();
        game.Frames(chance.Range(0, 6));
    }

    static bool CanWalkTo(InteractiveSpot spot) =>
        TestGame.GroundAt(spot) is { } beside && NavigationWorld.FindPath(PlayerManager.get.Player!.Position, beside).Status == NavPathStatus.Complete;

    static bool IsCarried(ItemData item) =>
        item.sub_type == default
        && item.type is not (InventoryItemType.Drone or InventoryItemType.DroneFeature)
        && !BodyPart.CharacterParts.Contains(item.type);

    void PressKey() => game.Press(Note(chance.Pick(keys)));

    void PressButton() => game.Press(Note(chance.Pick(buttons)));

    void ClickControl()
    {
        if (game.Scenes.FindAll<Selectable>().FindAll(control => control.IsInteractable && control.Area.Canvas != null) is not [_, ..] controls)
            return;
        var control = chance.Pick(controls);
        Note($"clicks {control.Object.Parent?.Name}/{control.Name}");
        game.Click(control.Area);
    }

    void ClickAnywhere()
    {
        game.Input.MoveMouse(Note(Somewhere));
        game.ClickMouse(chance.Chance(0.8f) ? MouseButton.Left : MouseButton.Right);
        game.Input.Wheel(chance.Inclusive(-2, 2));
    }

    /// <summary>Now and then with a key in the middle of it.</summary>
    void Drag()
    {
        Note("drags");
        game.Input.MoveMouse(Somewhere);
        game.Input.MouseDown();
        for (int steps = chance.Range(1, 5); steps > 0; steps--)
        {
            game.Input.MoveMouse(Somewhere);
            game.Frames(1);
            if (chance.Chance(0.1f))
                PressKey();
        }
        game.Input.MouseUp();
    }

    void Hold()
    {
        game.Tilt(Note(new Vector2(chance.Range(-1f, 1), chance.Range(-1f, 1))));
        game.Play(chance.Range(0.1f, 1));
        game.Tilt(Vector2.Zero);
    }

    void Write() => game.Type(Note(chance.Pick((string[])["a", " ", "ñ¿", "<b>", "{0}", "\\n", "🙂"])));

    void Wait() => game.Play(Note(chance.Range(0.5f, 4)));

    T Note<T>(T move)
    {
        lastMoves.Enqueue($"{GameStateManager.get.OrNull()?.currentState?.Name}: {move}");
        if (lastMoves.Count > 25)
            lastMoves.Dequeue();
        return move;
    }
}
