using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

/// <summary>
/// What the first key is for where several things are near. The weights in <see cref="Interactor"/> are fitted to these rows, and some
/// hold by a few per cent. So whoever is offered the wrong thing adds a row, and changes a number until all rows hold.
/// </summary>
public class InteractorTests
{
    enum Draw
    {
        None,

        /// <summary>It has a sign over its head.</summary>
        Sign,

        /// <summary>The player was sent there.</summary>
        Sought,

        /// <summary>The player was sent there with what they hold.</summary>
        Awaited,

        /// <summary>The arrow leads on through it.</summary>
        WayOn,
    }

    /// <summary>Somebody of the town, a passer-by or a template of the content. It stands so many metres to the right of where the player begins, and ahead.</summary>
    /// <param name="Turn">Degrees; at 0 it faces the player.</param>
    sealed record Thing(string Name, float Right, float Ahead, Draw Draw = Draw.None, float Turn = 0);

    /// <summary>The player stands there and does something, after which the key is for one of the things, or does what its hint says. Null for nothing.</summary>
    sealed record Moment(string? Key)
    {
        /// <summary>They turn to one of the things, or by so many degrees. Otherwise they stand still.</summary>
        public string? LooksAt { get; init; }
        public float? Turns { get; init; }

        /// <summary>Metres to the right of where they began, and ahead.</summary>
        public Vector2 From { get; init; }

        /// <summary>They come back from what the key was for, such as a talk or a seat.</summary>
        public bool IsBack { get; init; }

        /// <summary>Meanwhile this comes, or moves there.</summary>
        public Thing? Comes { get; init; }

        /// <summary>They walk up to one of the things, let go of the walking keys once the key is for it, and come to a stand.</summary>
        public string? WalksTo { get; init; }

        /// <summary>They let go so many metres before it, whatever the key is for.</summary>
        public float? LetsGoAt { get; init; }

        public int Hour { get; init; } = 14;
    }

    sealed record Row(string Situation, Thing[] Things, params Moment[] Moments);

    /// <summary>What has no template of its own, since each place makes it.</summary>
    static readonly Dictionary<string, string> Made = new()
    {
        ["Counter"] = "<Object template='ShopCounter'><CatalogueBehaviour _catalogue='Lumen' /></Object>",
        ["Hatch"] = "<Object template='ShopHatch'><CatalogueBehaviour _catalogue='Flora' /></Object>",
    };

    static readonly string[] Strangers = ["Tomas", "Olga"];

    static readonly Row[] Rows =
    [
        new("One friend ahead, one beside", [new("Balta", 0, 1.2f), new("Edgar", 0.8f, 0)], new Moment("Balta") { LooksAt = "Balta" }),
        new("One friend, 1.9 m ahead", [new("Balta", 0, 1.9f)], new Moment("Balta") { LooksAt = "Balta" }),
        new(
            "A friend beside, and the words on a shut door ahead",
            [new("DoorBesideHatch", 0, 0.5f), new("Edgar", 0.9f, 0)],
            new Moment("Edgar") { LooksAt = "DoorBesideHatch" }
        ),
        new(
            "A neighbour with a sign behind the bar, a stool beside the way",
            [new("Balta", 0, 1.9f, Draw.Sign), new("Seat", -0.32f, 0.68f, Turn: 180)],
            new Moment("Balta") { LooksAt = "Balta" }
        ),
        new(
            "A neighbour with a sign behind the bar, a guest beside the way",
            [new("Balta", 0, 1.9f, Draw.Sign), new("Edgar", 0.6f, 0.5f)],
            new Moment("Balta") { LooksAt = "Balta" }
        ),
        new(
            "Between the landlord and a stool",
            [new("Balta", 0.3f, 1.45f), new("Seat", -0.5f, 0.5f, Turn: 180)],
            new Moment("Sit down") { LooksAt = "Seat" },
            new Moment("Talk") { LooksAt = "Balta" }
        ),
        new(
            "A stranger right before the player, a landlord with a sign behind them",
            [new("Tomas", 0, 0.5f), new("Balta", 0, 1.8f, Draw.Sign)],
            new Moment("Tomas") { LooksAt = "Balta" }
        ),
        new("The same, sent to him", [new("Tomas", 0, 0.5f), new("Balta", 0, 1.8f, Draw.Sought)], new Moment("Balta") { LooksAt = "Balta" }),
        new(
            "Two passers-by, one of whom has something to say",
            [new("Tomas", -0.4f, 0.9f, Draw.Sign), new("Olga", 0.2f, 0.9f)],
            new Moment("Tomas") { Turns = 0 }
        ),
        new(
            "A friend stands before whom one was sent to",
            [new("Edgar", 0, 1), new("Balta", 0, 1.7f, Draw.Sought)],
            new Moment("Balta") { LooksAt = "Balta" },
            new Moment("Edgar") { LooksAt = "Balta", From = new(0, 0.55f) }
        ),
        new("Whom one was sent to is behind one's back", [new("Edgar", 0, 1), new("Balta", 0, -0.8f, Draw.Sought)], new Moment("Edgar") { LooksAt = "Edgar" }),
        new(
            "Sent on by tram, a neighbour with a sign 0.9 m ahead",
            [new("TramDoors", 0, 0, Draw.WayOn), new("Balta", -0.68f, 0.59f, Draw.Sign)],
            new Moment("TramDoors") { LooksAt = "Balta" }
        ),
        new(
            "Sent on by tram, a neighbour with a sign 0.6 m ahead",
            [new("TramDoors", 0, 0, Draw.WayOn), new("Balta", -0.46f, 0.39f, Draw.Sign)],
            new Moment("Balta") { LooksAt = "Balta" }
        ),
        new(
            "Others come to the tram",
            [new("TramDoors", 0, 0), new("Seat", 0.8f, 0)],
            new Moment("TramDoors") { LooksAt = "TramDoors" },
            new Moment("TramDoors") { Comes = new("Tomas", -0.6f, 0.2f) },
            new Moment("TramDoors") { Comes = new("Edgar", 0, 0.6f, Draw.Sign) },
            new Moment("Edgar") { LooksAt = "Edgar", From = new(0.15f, 0) }
        ),
        new(
            "An arm's length from a friend, three steps from the way out by which one is sent on",
            [new("Edgar", 0.6f, 0.5f), new("Way", -1.1f, 1, Draw.WayOn)],
            new Moment("Edgar") { Turns = 0 }
        ),
        new(
            "Just in through a door, then a first step towards a friend",
            [new("Way", 0, 0, Turn: 180), new("Edgar", 0, 1.8f)],
            new Moment("Way") { Turns = 90 },
            new Moment("Edgar") { LooksAt = "Edgar", From = new(0, 0.04f) }
        ),
        new(
            "Others come to a door",
            [new("Way", 0, 0.3f), new("Seat", 0.8f, 0)],
            new Moment("Way") { LooksAt = "Way" },
            new Moment("Way") { Comes = new("Tomas", -0.6f, 0.2f) },
            new Moment("Way") { Comes = new("Edgar", -0.6f, -0.2f, Draw.Sign) },
            new Moment("Edgar") { LooksAt = "Edgar" }
        ),
        new(
            "At the till of a keeper whom one has yet to meet",
            [new("Counter", 0, 0.45f), new("Runa", -1.05f, 1.5f, Draw.Sign)],
            new Moment("Talk") { LooksAt = "Counter" },
            new Moment("Talk") { LooksAt = "Runa" }
        ),
        new(
            "At the till, sent to the keeper",
            [new("Counter", 0, 0.45f), new("Runa", -1.05f, 1.5f, Draw.Sought)],
            new Moment("Runa") { LooksAt = "Runa" },
            new Moment("Counter") { LooksAt = "Counter" }
        ),
        new(
            "At the till with the keeper's parcel in hand",
            [new("Counter", 0, 0.45f), new("Runa", -1.05f, 1.5f, Draw.Awaited)],
            new Moment("Give") { LooksAt = "Counter" }
        ),
        new("Right beside a friend, another two steps ahead", [new("Edgar", -0.5f, 0.1f), new("Balta", 0, 1.7f)], new Moment("Edgar") { Turns = 0 }),
        new(
            "At a café table, between two chairs, of which one is an arm's length away",
            [new("TableSeat", -0.33f, 0.2f, Turn: 180), new("IndoorSeat", 0.08f, 1.8f)],
            new Moment("TableSeat") { Turns = 0 }
        ),
        new(
            "On the line before the dartboard, a listener ahead",
            [new("DartsLine", 0.1f, -0.1f), new("Tomas", 0, 0.8f)],
            new Moment("Tomas") { LooksAt = "Tomas" }
        ),
        new("A step out of a shop, towards a passer-by", [new("Way", 0, -0.5f, Turn: 180), new("Tomas", 0, 1.3f)], new Moment("Tomas") { LooksAt = "Tomas" }),
        new(
            "At the elbow of a customer who stands before the bags of a stall",
            [new("LargerBags", 0.3f, 0.55f), new("Tomas", 0.5f, 0.1f)],
            new Moment("LargerBags") { LooksAt = "LargerBags" },
            new Moment("Tomas") { LooksAt = "Tomas" }
        ),
        new("A ware on a table", [new("DisplaySpot", 0, 0.6f)], new Moment("DisplaySpot") { Turns = 0 }, new Moment(null) { Turns = 180 }),
        new("A hatch in the street", [new("Hatch", 0, 0.6f)], new Moment("Hatch") { Turns = 0 }, new Moment(null) { Turns = 180 }),
        new(
            "After a purchase or a talk across the counter",
            [new("Counter", 0, 0.45f), new("Runa", -1.05f, 1.5f)],
            new Moment("See what they have") { LooksAt = "Counter" },
            new Moment("See what they have") { IsBack = true },
            new Moment("See what they have") { IsBack = true, LooksAt = "Runa" },
            new Moment(null) { Turns = 180 }
        ),
        new(
            "After a talk with whoever stands beside their stall",
            [new("Hatch", 0, 0.95f), new("Edgar", 1.25f, 0.4f)],
            new Moment("Hatch") { LooksAt = "Hatch" },
            new Moment("Hatch") { IsBack = true, LooksAt = "Edgar" }
        ),
        new(
            "After a talk they step back, and a stool is near",
            [new("Balta", 0, 0.85f), new("Seat", 0.6f, 0.3f)],
            new Moment("Balta") { LooksAt = "Balta" },
            new Moment("Balta") { IsBack = true },
            new Moment("Balta") { Comes = new("Balta", 0, 1.55f) }
        ),
        new(
            "A can on the beach, a neighbour with a sign beside it",
            [new("LitterSpot", 0.5f, 0.1f), new("Balta", -0.1f, 1.1f, Draw.Sign)],
            new Moment("LitterSpot") { LooksAt = "LitterSpot" }
        ),
        new(
            "What a mission hides, beside a bench",
            [new("MissionFind", -0.8f, -0.4f, Draw.Sought), new("Seat", 1.1f, 1.2f, Turn: 180)],
            new Moment("MissionFind") { Turns = 0 },
            new Moment("MissionFind") { Turns = 90 },
            new Moment("MissionFind") { Turns = 180 },
            new Moment("MissionFind") { Turns = 270 }
        ),
        new(
            "Glasses on a café table, of which one looks at the chair",
            [new("BenitasGlasses", 1.15f, 1.15f, Draw.Sought), new("Seat", 0, 0.9f, Turn: 180)],
            new Moment("BenitasGlasses") { LooksAt = "Seat" }
        ),
        new(
            "Where a mission records, beside somebody with an errand",
            [new("SpotFountain", 0, 0, Draw.Sought), new("Balta", -0.72f, 0, Draw.Sought)],
            new Moment("SpotFountain") { Turns = 0 },
            new Moment("SpotFountain") { LooksAt = "Balta" }
        ),
        new(
            "Up from the gaming seat, the shelves ahead",
            [new("item_puff_round", 0, 0), new("item_cabinet_media", 0, 0)],
            new Moment("item_puff_round") { LooksAt = "item_puff_round" },
            new Moment("item_puff_round") { IsBack = true, Turns = 0 },
            new Moment("item_cabinet_media") { Turns = 0, From = new(0, 0.3f) }
        ),
        new(
            "A toy beside the computer",
            [new("item_chair_office", 0, 0.8f), new("PickFromHome", 0.6f, 0.6f)],
            new Moment("item_chair_office") { LooksAt = "item_chair_office" }
        ),
        new(
            "Straight up to the sofa, the way out of the home beside it",
            [new("Seat", 0, 1.35f), new("HomeExit", 0.44f, 0.7f, Turn: -90)],
            new Moment("Seat") { LooksAt = "Seat" },
            new Moment("HomeExit") { LooksAt = "HomeExit" }
        ),
        new(
            "At the way out of the home in the evening, the light switch beside it",
            [new("HomeExit", -0.1f, 0.64f, Turn: -90), new("LightSwitch", 0.54f, 0, Turn: -90)],
            new Moment("HomeExit") { Turns = -45, Hour = 20 },
            new Moment("LightSwitch") { LooksAt = "LightSwitch", Hour = 20 }
        ),
        new("A sofa beside the door", [new("Way", 0, 0.3f), new("Seat", 0.8f, 0.3f)], new Moment("Way") { LooksAt = "Way" }),
        new(
            "A cat on the window seat",
            [new("item_seat_window", 0, 0.8f), new("item_deco_cat", 0, 0.8f)],
            new Moment("item_deco_cat") { LooksAt = "item_deco_cat" }
        ),
        new(
            "Just got up in the morning; from noon on, with one's back to the bed",
            [new("item_bedframe_pine", 1.1f, 0)],
            new Moment(null) { Hour = 9, Turns = 0 },
            new Moment("Go to bed") { Turns = 0 },
            new Moment("Go to bed") { Turns = 90 },
            new Moment("Go to bed") { Turns = 270 }
        ),
        new(
            "On the way to a can, a seat beside it",
            [new("LitterSpot", 0, 2.2f), new("Seat", 0.4f, 2.4f, Turn: 180)],
            new Moment("LitterSpot") { LooksAt = "LitterSpot", WalksTo = "LitterSpot" }
        ),
        new(
            "On the way to a friend, along their stall",
            [new("Hatch", 0.25f, 1.5f, Turn: -90), new("Edgar", 0, 2.6f)],
            new Moment("Edgar")
            {
                LooksAt = "Edgar",
                WalksTo = "Edgar",
                LetsGoAt = 1.7f,
            }
        ),
        new(
            "Whom one was sent to waits in a shop's doorway",
            [new("Way", 0, 0.9f), new("Edgar", 0, 0.9f, Draw.Sought)],
            new Moment("Edgar") { LooksAt = "Edgar" },
            new Moment("Edgar") { Comes = new("Edgar", 0, 0.9f), IsBack = true },
            new Moment("Way") { LooksAt = "Way", From = new(0.6f, 0.7f) }
        ),
    ];

    [Fact]
    public void The_key_is_for_what_the_player_means()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 14);
        TimeManager.get.TimeScale = ETimeScale.X0;
        // An empty street.
        NPCManager.get.randomNPC.PauseRandomNPC();
        game.Scenes.FindAll<InteractiveSpot>().ForEach(spot => spot.Enabled = false);
        List<string> faults = [];
        foreach (var row in Rows)
            new Stage(game).Play(row, faults);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Where one row is played.</summary>
    sealed class Stage(TestGame game)
    {
        static readonly Vector3 Start = new(-2, 0, 1);

        readonly Dictionary<string, SceneObject> things = [];
        readonly List<SceneObject> made = [];

        public void Play(Row row, List<string> faults)
        {
            Stand(new(-5, 0), towards: Start);
            foreach (var thing in row.Things)
                Put(thing);
            // Passers-by take a moment to appear.
            game.Play(things.Keys.Intersect(Strangers).Any() ? 1.5f : 0.3f);
            foreach (var moment in row.Moments)
            {
                Play(moment);
                var offered = PlayerManager.get.Interactor!.CurrentIteractive;
                string? name = things.FirstOrDefault(thing => thing.Value == offered).Key ?? offered?.Name;
                if (moment.Key != name && moment.Key != FirstHint())
                    faults.Add($"{row.Situation} ({row.Moments.IndexOf(moment) + 1}): {name ?? "nothing"} in place of {moment.Key ?? "nothing"}");
            }
            made.ForEach(thing => thing.Destroy());
            foreach (var thing in things.Values)
                thing.OrNull()?.Get<StoryNPCController>()?.HideNPC(immediately: true);
            NPCManager.get.randomNPC.PauseRandomNPC();
        }

        void Play(Moment moment)
        {
            TimeManager.get.CheatForceSetTime((moment.Hour - TimeManager.UIHourOffset) / (float)TimeManager.get.HoursPerDay);
            if (moment.IsBack)
                GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
            if (moment.Comes is { } thing)
                Put(thing);
            if (moment.Turns is { } degrees)
                Stand(moment.From, Place(moment.From) + Vector3.Transform(-Vector3.UnitZ, ValueText.Turn(0, degrees, 0)));
            else if (moment.LooksAt is { } seen)
                Stand(moment.From, things[seen].Get<InteractiveSpot>()!.HintPoint);
            if (moment.WalksTo is { } goal)
                WalkTo(things[goal], moment.LetsGoAt);
            game.Play(0.3f);
            if (moment.IsBack)
                GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            game.Play(0.3f);
        }

        void WalkTo(SceneObject goal, float? stopsAt)
        {
            var player = PlayerManager.get.ThirdPersonCharacter!;
            var control = player.Get<CustomThirdPersonUserControl>()!;
            control.Enabled = false;
            var way = (goal.Get<InteractiveSpot>()!.HintPoint - player.Object.Position) with { Y = 0 };
            // It takes them a fifth of a second to see it.
            for (float seen = 0, walked = 0; seen < 0.2f && walked < 3; walked += game.FrameTime)
            {
                player.Move(way, onlyturn: false);
                game.Step(game.FrameTime);
                if (stopsAt is { } metres && Vector3.Distance(player.Object.Position, goal.Position) < metres)
                    break;
                if (seen > 0 || (stopsAt == null && PlayerManager.get.Interactor!.CurrentIteractive == goal))
                    seen += game.FrameTime;
            }
            control.Enabled = true;
            game.Play(0.6f);
        }

        void Put(Thing thing)
        {
            var (place, turn) = (Place(new(thing.Right, thing.Ahead)), ValueText.Turn(0, thing.Turn, 0));
            var spot = (
                Enum.TryParse<ClipcasterID>(thing.Name, out var id) ? Bring(id, place, turn)
                : Strangers.Contains(thing.Name) ? BringStranger(thing.Name, place, turn)
                : Make(thing.Name, place, turn)
            ).Get<InteractiveSpot>()!;
            things[thing.Name] = spot.Object;
            spot.Enabled = true;
            spot.IsMarked = thing.Draw is Draw.Sign or Draw.Sought or Draw.Awaited;
            spot.IsSought = thing.Draw is Draw.Sought or Draw.Awaited;
            spot.WantsWhatIsHeld = thing.Draw == Draw.Awaited;
            spot.LeadsOn = thing.Draw == Draw.WayOn;
        }

        static SceneObject Bring(ClipcasterID id, Vector3 place, Quaternion turn)
        {
            var person = TestGame.Person(id);
            person.LockStoryNPC(1, WalkManager.Scripted);
            person.ShowNPC(immediately: true);
            person.WarpToPosition(place, turn);
            // The row says who has a sign.
            person.HideNPCIcons();
            return person.Object;
        }

        SceneObject BringStranger(string name, Vector3 place, Quaternion turn) =>
            NPCManager.get.randomNPC.SpawnOneRandomCharacter(place, turn, game.Assets.Load<RandomNPCDefinition>(name)!, placeOnNavmesh: false)!.Object;

        SceneObject Make(string name, Vector3 place, Quaternion turn)
        {
            var template = Made.TryGetValue(name, out string? text) ? (Template)game.Assets.ReadText(text)! : game.Assets.Load<Template>(name)!;
            made.Add(template.Instantiate(null, place, turn));
            game.Play(0.1f);
            var thing = made[^1].GetInChildren<InteractiveSpot>(includeInactive: true)!.Object;
            // What a mission hides is there only for the mission.
            thing.SetActive(true);
            thing.Get<InteractiveBuyItem>()?.SetItem(new("item_gift_cactus"), null);
            return thing;
        }

        /// <summary>Ahead is towards the sea, so that what faces the camera faces the player.</summary>
        static Vector3 Place(Vector2 fromStart) => Start + new Vector3(fromStart.X, 0, -fromStart.Y);

        static void Stand(Vector2 fromStart, Vector3 towards)
        {
            var place = Place(fromStart);
            PlayerManager.get.ThirdPersonCharacter!.Warp(place, NPCInteractor.GetDesiredRotation(place, towards));
        }

        string? FirstHint() =>
            game
                .Scenes.FindAll<UICommonShortcutsButton>()
                .Find(hint => hint.inputAction == InputManager.inputs.Walking.InteractionSouth || hint.inputAction == InputManager.inputs.Walking.Interact)
                ?.Object.GetInChildren<Label>()!
                .Text;
    }
}
