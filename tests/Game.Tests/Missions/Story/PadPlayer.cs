using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Ui;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>
/// Somebody with a gamepad and nothing else. They press the button that a hint shows, and lead the focus to whatever has
/// none. For each thing they do they take up the pad of another make, so the signs on all of them have to lead through the day.
/// </summary>
sealed class PadPlayer(TestGame game)
{
    /// <summary>Which of <see cref="ReadableScreensTests.Makes"/> is in their hands.</summary>
    int pad;

    int stops;

    static SceneObject? Focus => EventSystem.Current is { ShowFocus: true } events ? events.Selected.OrNull() : null;

    /// <summary>Does what the screen calls so: by the button beside these words, or else with the focus on them.</summary>
    public void Choose(string words)
    {
        game.PlayUntil(() => HintOf(words) != null || ControlOf(words) != null, what: $"Something that says '{words}'");
        game.Play(0.4f);
        TakeNextPad(words);
        if (HintOf(words) is { } button)
            Press(button);
        else
        {
            LeadFocusTo(ControlOf(words)!);
            Press(GamepadButton.South);
        }
    }

    public void Press(GamepadButton button)
    {
        game.Input.ButtonDown(button, pad);
        game.Frames(1);
        game.Input.ButtonUp(button, pad);
        game.Play(0.5f);
    }

    /// <summary>Walks up to a thing and does what its hint calls so.</summary>
    public void Use(SceneObject thing, string words)
    {
        for (int tries = 0; tries < 2 || (tries < 8 && !IsThere()); tries++)
            WalkTo(thing.Position, IsThere);
        Choose(words);

        bool IsThere() => PlayerManager.get.Interactor!.CurrentIteractive == thing;
    }

    public void Use(string thing, string words) => Use(game.Scenes.FindObject(thing)!, words);

    public void UseComputer(string words) => Use(game.Scenes.Find<ItemActionWorkbenchPC>()!.Object, words);

    public void Arrive(SceneType place)
    {
        game.WaitForPlace(place);
        game.PlayUntilLoaded();
        game.Play(0.5f);
    }

    /// <summary>Reads to the end, with the first answer to each question.</summary>
    public void ReadTalk()
    {
        game.PlayUntil(() => game.IsTalking, what: "A talk");
        TakeNextPad("Talk");
        for (int presses = 0; game.IsTalking; presses++)
        {
            Assert.True(presses < 100, "The conversation does not end.");
            Press(GamepadButton.South);
        }
        game.Play(0.5f);
    }

    /// <summary>Plays whatever card is in the middle, and keeps the take.</summary>
    public void Record(string screenplay)
    {
        Choose(screenplay);
        game.WaitForState(RecordingStates.Cards);
        while (true)
        {
            game.PlayUntil(() => VODGame.get == null || game.Scenes.FindAll<UIReactionOptions>().Any(hand => hand.IsOpen));
            if (VODGame.get == null)
                break;
            game.WaitForCards();
            TakeNextPad("Cards");
            Press(GamepadButton.South);
        }
        Choose("Save");
        game.WaitForState(FreeRoamStates.Idle);
    }

    /// <summary>Edits the first project with three clips and publishes it.</summary>
    public void Publish()
    {
        game.WaitForScreen<UIDron>();
        TakeNextPad("Projects");
        Press(GamepadButton.South);
        TakeNextPad("Editor");
        for (int clips = 0; clips < 3; clips++)
            Press(GamepadButton.South);
        Choose("Finish");
        game.WaitForScreen<UIPublishVideo>();
        TakeNextPad("Thumbnail");
        Press(GamepadButton.South);
        Choose("Publish");
        Choose("Continue");
        game.Play(2);
    }

    public void RideTram(string stop, SceneType to)
    {
        Use(game.Scenes.FindAll<InteractiveContextual>().Single(way => way.Name.EndsWith("_Tram")).Object, "Take the tram");
        game.WaitForScreen<UITramMap>();
        Choose(stop);
        Arrive(to);
    }

    public void TalkTo(ClipcasterID person)
    {
        Use(TestGame.Person(person).Object, "Talk");
        ReadTalk();
    }

    /// <summary>Sleeps, and reads what the evening tells until the next morning has come.</summary>
    public void Sleep()
    {
        game.PlayUntil(() => UIManager.get.popups.IsAsking || UIManager.get.currentScreen is UIDailySummary, what: "Sleep");
        if (UIManager.get.popups.IsAsking)
            Choose("Yes");
        game.PlayUntil(() => UIManager.get.currentScreen is UIDailySummary, what: "The summary");
        TakeNextPad("Summary");
        for (int presses = 0; !QuorelController.IsLoading; presses++)
        {
            Assert.True(presses < 60, "The summary does not end.");
            Press(GamepadButton.South);
        }
        game.PlayUntilLoaded();
        game.Play(4);
    }

    /// <summary>A button that does nothing tells the game whose signs to show, and all that is to be read has to follow.</summary>
    void TakeNextPad(string stop)
    {
        pad = (pad + 1) % ReadableScreensTests.Makes.Length;
        game.Input.ButtonDown(GamepadButton.System, pad);
        game.Frames(1);
        game.Input.ButtonUp(GamepadButton.System, pad);
        game.Play(0.3f);
        game.KeepPicture($"pad {++stops:00} {stop}");
        Assert.Empty(ReadableScreensTests.FindStrangeButtons(game.Scenes.FindAll<KeyCap>(), game.Scenes.FindAll<Label>(), pad));
    }

    GamepadButton? HintOf(string words)
    {
        var cap = game.Scenes.FindAll<KeyCap>().Find(cap => cap.Control?.Device is Gamepad && SaysBeside(cap, words));
        return cap == null ? null : Enum.GetValues<GamepadButton>()[1..].First(button => ((Gamepad)cap.Control!.Device)[button] == cap.Control);
    }

    static bool SaysBeside(KeyCap cap, string words) =>
        cap.Object.GetInParents<Selectable>() is { } hint && (hint.Name == words || hint.Object.GetAllInChildren<Label>().Exists(label => label.Text == words));

    Selectable? ControlOf(string words) =>
        game
            .Scenes.FindAll<Selectable>()
            .Find(control =>
                control.IsInteractable
                && control.Navigation.Mode != NavigationMode.None
                && (control.Name == words || control.Object.GetAllInChildren<Label>().Exists(label => label.Text == words))
            );

    /// <summary>As a player would who watches the brackets: towards it, and around where that leads nowhere.</summary>
    void LeadFocusTo(Selectable goal)
    {
        for (int presses = 0; Focus != goal.Object; presses++)
        {
            Assert.True(presses < 40, $"The focus does not get to {goal.Name}; it is on {Focus?.Name ?? "nothing"}.");
            var from = Focus;
            var way = from == null ? Vector2.UnitY : goal.Area.Centre - from.Get<Area>()!.Centre;
            var across = way.X > 0 ? GamepadButton.Right : GamepadButton.Left;
            var along = way.Y > 0 ? GamepadButton.Down : GamepadButton.Up;
            bool isWide = MathF.Abs(way.X) > MathF.Abs(way.Y);
            Press(isWide ? across : along);
            if (Focus == from)
                Press(isWide ? along : across);
        }
    }

    void WalkTo(Vector3 goal, Func<bool> isThere)
    {
        game.WaitForState(FreeRoamStates.Idle);
        for (int frame = 0; !isThere(); frame++)
        {
            Assert.True(frame < 1500, $"The way to {goal} does not end.");
            var (forward, right) = Newcomer.WayTo(goal);
            Tilt(new(right, -forward));
            game.Frames(1);
        }
        Tilt(Vector2.Zero);
        game.Play(0.4f);
    }

    void Tilt(Vector2 stick)
    {
        game.Input.MoveAxis(GamepadAxis.LeftX, stick.X, pad);
        game.Input.MoveAxis(GamepadAxis.LeftY, stick.Y, pad);
    }
}
