using System.Numerics;
using System.Text.RegularExpressions;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;
using static Clipcaster.Game.Npcs.ClipcasterID;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>The town's people live their day, in sight and out of it.</summary>
public class RoutineTests
{
    static IReadOnlyList<StoryNPCController> Cast => NPCManager.get.StoryNPCs;

    [Fact]
    public void The_day_the_weather_and_the_story_decide_where_somebody_is()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        const Weather Sun = Weather.SunnyInPhiladelphia;
        (ClipcasterID Who, int Day, int Hour, Weather Weather, string Place)[] cases =
        [
            (Runa, 0, 11, Sun, "Lumen_Keeper"),
            (Runa, 0, 14, Sun, "Lumen_Break"),
            (Runa, 0, 21, Sun, "StreetPort_Quay"),
            (Runa, 0, 21, Weather.Rain, "Ancla_Shelter_1"),
            (Runa, 0, 11, Weather.Rain, "Lumen_Keeper"),
            (Runa, 6, 11, Sun, "StreetCityHall_Sunday_Runa"),
            (Runa, 6, 11, Weather.Rain, "Lumen_Keeper"),
            (Runa, 0, 25, Sun, "Runa_Home"),
            (Kathia, 0, 22, Sun, "Kathia_Home"),
            (Edgar, 0, 9, Weather.Rain, "Edgar_Home"),
        ];
        foreach (var (who, day, hour, weather, place) in cases)
            Assert.Equal((who, hour, place), (who, hour, PlaceOf(who, day, hour, weather)));

        DataManager.get.db.Variable.SetVariable("first_talk_to_katzia", 1);
        Assert.Equal("Ancla_Stool_3", PlaceOf(Kathia, 0, 22, Sun));
        game.OpenMission("onboarding_parcel");
        Assert.Equal("StreetPort_Stall_Keeper", PlaceOf(Edgar, 0, 9, Weather.Rain));
        Person(Teo).Row.collaborator = 1;
        Assert.Equal("Depot_Crew", PlaceOf(Teo, 0, 17, Sun));
        DataManager.get.db.Clipcaster.Marry(Person(Runa).Row);
        Assert.Equal("Home_Basic_Companion", PlaceOf(Runa, 0, 25, Sun));

        static string PlaceOf(ClipcasterID who, int day, int hour, Weather weather)
        {
            TimeManager.get.CheatForceSetTime(day + (hour - 7.5f) / 24);
            DataManager.get.saveGame.weather = weather;
            return Person(who).Walk.GetActiveCalendar()!.WalkPoint.ToString();
        }
    }

    [Fact]
    public void Whoever_a_mission_leads_to_has_arrived_by_the_hour_that_it_names()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Variable.SetVariable("first_talk_to_katzia", 1);
        var late = new SortedSet<string>();
        foreach (var weather in new[] { Weather.SunnyInPhiladelphia, Weather.Rain })
        foreach (int depot in new[] { 0, 1 })
        {
            DataManager.get.saveGame.weather = weather;
            DataManager.get.db.Variable.SetVariable("depot_open", depot);
            foreach (var step in game.Assets.LoadAll<MissionLogic>("Missions").SelectMany(mission => mission.Steps).Where(step => step.npc != None))
            {
                string text = LocaleManager.getLiteral(step.text.key);
                if (Regex.Match(text, @"\((noon|\d+)(am|pm)?–") is not { Success: true, Groups: var said })
                    continue;
                int hour = said[1].Value == "noon" ? 12 : int.Parse(said[1].Value) % 12 + (said[2].Value == "pm" ? 12 : 0);
                // The day begins with everybody where they belong.
                if (hour <= 8)
                    continue;
                var (before, then) = (PlaceOf(step.npc, hour - 1), PlaceOf(step.npc, hour));
                if (then.WalkPointScene == MissionPlaces.SceneOf(step.Spot) && before != then && HoursBetween(before, then, step.npc) is > 0.2f and var hours)
                    late.Add($"{weather}, {hours:0.00} hours from {before}: {text}");
            }
        }
        Assert.True(late.Count == 0, string.Join("\n", late));

        static WalkPointName PlaceOf(ClipcasterID who, int hour)
        {
            TimeManager.get.CheatForceSetTime((hour - 7.9f) / 24);
            return Person(who).Walk.GetActiveCalendar()!.WalkPoint;
        }

        static float HoursBetween(WalkPointName from, WalkPointName to, ClipcasterID who) =>
            ScenePaths.get!.GetPath(from, to)!.GetPathDistance()
            / Person(who).Walk.GetSimulationMoveSpeed()
            / TimeManager.get.RealSecondsPerDay
            * TimeManager.get.HoursPerDay;
    }

    [Fact]
    public void Wherever_somebody_stays_the_player_can_speak_to_them()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Variable.SetVariable("first_talk_to_katzia", 1);
        var (tried, blocked, shared) = (new HashSet<string>(), new List<string>(), new List<string>());
        foreach (var (day, weather) in new[] { (0, Weather.SunnyInPhiladelphia), (6, Weather.SunnyInPhiladelphia), (7, Weather.Rain) })
            for (int hour = 8; hour < 26; hour++)
            {
                game.Visit(SceneType.Home_Basic, hour, day, weather);
                var stays = Cast.Select(person => (person, place: person.Walk.GetActiveCalendar()!.WalkPoint, scene: person.Walk.GetScene()));
                shared.AddRange(
                    stays
                        .Where(stay => stay.scene != SceneType.None)
                        .GroupBy(stay => stay.place)
                        .Where(group => group.Count() > 1)
                        .Select(group => $"{string.Join(" and ", group.Select(stay => stay.person.Name))} at {hour} in {weather}")
                );
                foreach (
                    var group in stays.Where(stay => stay.scene != SceneType.None && tried.Add(stay.place.ToString())).GroupBy(stay => stay.scene).ToList()
                )
                {
                    game.Visit(group.Key, hour, day, weather);
                    TimeManager.get.TimeScale = ETimeScale.X0;
                    blocked.AddRange(group.Where(stay => !CanAddress(stay.person.Object)).Select(stay => $"{stay.person.Name} at {stay.place}"));
                }
            }
        Assert.True(tried.Count > 30 && blocked.Count == 0, $"Of {tried.Count}: {string.Join(", ", blocked)}");
        Assert.True(shared.Count == 0, $"In one place: {string.Join(", ", shared)}");

        // From a side that is not behind them as the camera sees it.
        bool CanAddress(SceneObject person) =>
            new Vector3[] { new(0, 0, 1.2f), new(-0.7f, 0, 0.7f), new(0.7f, 0, 0.7f), new(-0.9f, 0, 0), new(0.9f, 0, 0) }.Any(side =>
            {
                if (!NavigationWorld.SamplePosition((person.Position + side) with { Y = 0 }, 0.4f, out var ground))
                    return false;
                PlayerManager.get.ThirdPersonCharacter!.Warp(ground.Position, NPCInteractor.GetDesiredRotation(ground.Position, person.Position));
                game.Play(0.3f);
                return PlayerManager.get.Interactor!.CurrentIteractive == person;
            });
    }

    [Fact]
    public void For_four_weeks_everybody_is_where_their_calendar_says()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Variable.SetVariable("first_talk_to_katzia", 1);
        var places = Enum.GetValues<SceneType>().Where(scene => DataManager.get.db.Scene.GetByID(scene) is { enabled: true }).ToList();
        places.RemoveAll(scene => scene is SceneType.GameStart or SceneType.TramWelcomeScene);
        var seen = new HashSet<ClipcasterID>();
        for (int day = 0; day < 28; day++)
        {
            game.Visit(places[day % places.Count], 8, day, day % 5 == 3 ? Weather.Rain : Weather.SunnyInPhiladelphia);
            NPCManager.get.randomNPC.PauseRandomNPC();
            PlayerManager.get.Interactor!.Enabled = false;
            for (int hour = 9; hour < 27; hour++)
            {
                // The clock races while they walk, and is put back so that the hour lasts until all have arrived.
                float now = day + (hour - 7.9f) / 24;
                TimeManager.get.TimeLeap(now - TimeManager.get.Time.Value);
                game.Play(1);
                TimeManager.get.TimeScale = ETimeScale.X20;
                game.PlayUntil(
                    () =>
                    {
                        TimeManager.get.CheatForceSetTime(now);
                        return Cast.All(person => !person.Walk.IsWalking() && !person.CharBase.aiCharacter!.hasTarget);
                    },
                    what: $"Everybody's arrival on day {day} at {hour}"
                );
                TimeManager.get.TimeScale = ETimeScale.X1;
                foreach (var person in Cast)
                {
                    // Who has something for a player in the room waits a little.
                    if (person.Object.Get<InteractiveSpot>()!.IsSought)
                        continue;
                    var place = person.Walk.GetActiveCalendar()!.WalkPoint;
                    string what = $"{person.Name} on day {day} at {hour}, due at {place}, is at {person.Object.Position}";
                    var point = person.Walk.GetWalkpoint(place);
                    Assert.True(person.Walk.Destination == place && person.CharBase.IsHiding == point is null or { isEnterExit: true }, what);
                    Assert.True(person.CharBase.IsHiding || NPCInteractor.GetDistance(point!.Object.Position, person.Object.Position) < 1.5f, what);
                    if (!person.CharBase.IsHiding)
                        seen.Add(person.clipcasterID);
                }
            }
        }
        Assert.Equal(13, seen.Count);
    }

    [Fact]
    public void Every_spot_of_the_cast_can_be_walked_to()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        // The crew's desks stand in the Depot's later rooms.
        DataManager.get.db.NetworkRoomUnlocked.Save(new() { room_level = 3 });
        foreach (
            var scene in Enum.GetValues<SceneType>().Where(scene => scene != SceneType.None && game.Assets.Has("Npcs/CastIn" + scene.ToString().Split('_')[^1]))
        )
        {
            game.Travel(scene);
            foreach (var point in game.Scenes.FindObject("Cast")!.GetAllInChildren<WalkPoint>())
            {
                var way = NavigationWorld.FindPath(PlayerManager.get.Player!.Position, point.Object.Position);
                Assert.True(way.Status == NavPathStatus.Complete && NPCInteractor.GetDistance(way.Corners[^1], point.Object.Position) < 0.1f, point.Name);
            }
        }
    }

    [Fact]
    public void Somebody_walks_out_in_sight_and_is_found_on_the_way_in_the_next_place()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, 19.95f);
        var runa = Person(Runa);
        Assert.True(runa.CharBase.IsOnAnchor("Lumen_Keeper"));
        Assert.All(Cast.Where(person => person != runa), person => Assert.False(person.CharBase.animator!.Object.ActiveInHierarchy));

        var before = runa.Object.Position;
        game.PlayUntil(
            () =>
            {
                Assert.True(Vector3.Distance(before, before = runa.Object.Position) < 0.2f, "She jumped.");
                return runa.CharBase.IsHiding;
            },
            what: "Her leaving"
        );
        Assert.True(Vector3.Distance(before, new WalkPointName("Lumen_Exit").FindWalkPoint()!.Object.Position) < 1);
        Assert.Equal(SceneType.Street_CityCenter, runa.Walk.GetScene());

        game.Play(2.5f);
        game.Travel(SceneType.Street_CityCenter);
        Assert.False(runa.CharBase.IsHiding);
        foreach (string end in new[] { "StreetCenter_Lumen", "StreetCenter_Tram" })
            Assert.InRange(Vector3.Distance(runa.Object.Position, new WalkPointName(end).FindWalkPoint()!.Object.Position), 3, 12);
        game.PlayUntil(() => runa.Walk.GetScene() == SceneType.Street_CityPort, what: "Her taking the tram");
    }

    [Fact]
    public void Whoever_comes_out_of_a_door_appears_beside_the_player_who_stands_in_it()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 19.9f);
        var (runa, player) = (Person(Runa), PlayerManager.get.Player!);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new WalkPointName("StreetCenter_Lumen").FindWalkPoint()!.Object);
        game.PlayUntil(() => !runa.CharBase.IsHiding, what: "Her coming out");
        for (int i = 0; i < 60; i++)
        {
            Assert.InRange(Vector3.Distance(runa.Object.Position, player.Position), 0.4f, 4);
            game.Play(1f / 30);
        }
    }

    [Fact]
    public void After_a_leap_of_the_clock_those_out_of_sight_have_arrived()
    {
        using var game = StartAt(SceneType.Home_Basic, 11);

        TimeManager.get.TimeLeap(9.1f / 24);
        game.Play(1);

        Assert.Equal((SceneType.Street_CityPort, false), (Person(Runa).Walk.GetScene(), Person(Runa).Walk.IsFollowingPath()));
    }

    [Fact]
    public void Somebody_whose_calendar_has_a_gap_is_hidden_for_that_hour_and_comes_back()
    {
        using var game = StartAt(SceneType.Shop_Lumen, 10.98f);
        var routines = (List<StoryNPCPathCalendar>)Person(Runa).PathCalendars;
        var usual = routines.ToList();
        routines.Clear();
        game.PlayUntil(() => Person(Runa).CharBase.IsHiding, what: "Her vanishing");
        Assert.Contains(game.TakeErrors(), error => error.Contains("No available PathCalendar"));

        routines.AddRange(usual);
        TimeManager.get.TimeLeap(1f / 24);

        game.PlayUntil(() => Person(Runa).CharBase is { IsHiding: false, isAnchored: true }, what: "Her return");
    }

    [Fact]
    public void The_highest_lock_is_obeyed_and_the_routine_goes_on_after_the_last()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, 11);
        TimeManager.get.TimeScale = ETimeScale.X0;
        var runa = Person(Runa);
        WalkPointName counter = new("Lumen_Keeper"),
            bench = new("Lumen_Break");
        var done = new List<string>();

        runa.LockStoryNPC(1, WalkManager.Scripted);
        runa.LockStoryNPC(2, 0);
        runa.MoveNPC(2, counter, bench, _ => done.Add("low"));
        runa.ForceMoveNPC(1, new Vector3(1.5f, 0, 0), Quaternion.Identity, () => done.Add("forced"));
        game.PlayUntil(() => done.Count > 0, what: "The forced move");
        game.Play(1);
        Assert.True(NPCInteractor.GetDistance(runa.Object.Position, new Vector3(1.5f, 0, 0)) < 0.1f);

        runa.UnlockStoryNPC(1, restorePosition: false, clearForcedDialogue: true);
        game.PlayUntil(() => runa.CharBase.IsOnAnchor("Lumen_Break"), what: "The route that waited");
        runa.MoveNPC(2, counter, counter, _ => done.Add("no way"));
        game.Play(1);
        Assert.Equal(["forced", "low", "no way"], done);

        runa.ForceMoveNPC(2, new Vector3(1.5f, 0, 0), Quaternion.Identity, () => done.Add("never"));
        game.Play(1.5f);
        runa.UnlockStoryNPC(2, restorePosition: true, clearForcedDialogue: true);
        game.Play(5);
        Assert.True(runa.CharBase.IsOnAnchor("Lumen_Keeper") && !runa.Walk.IsLocked && done.Count == 3);
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(21, false)]
    public void A_door_with_a_keeper_opens_only_while_they_are_due_behind_it(float hour, bool isOpen)
    {
        using var game = StartAt(SceneType.Street_CityCenter, hour);
        var door = (
            (Template)game.Assets.ReadText("<Object name='Door'><InteractiveSceneDoor managers='Runa' managedPlace='Shop_Lumen' /></Object>")!
        ).Instantiate();
        game.Play(0.1f);
        Assert.Equal(isOpen, door.Get<InteractiveSceneDoor>()!.IsOpen);
    }

    [Fact]
    public void A_housemate_is_out_of_the_way_while_the_furniture_is_moved()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var runa = Person(Runa);
        runa.Row.ModifyRelationLevel(SocialRelationLevel.Mate);
        DataManager.get.db.Clipcaster.MoveIn(runa.Row);
        game.Visit(SceneType.Home_Basic, 21);
        game.Play(1);
        Assert.False(runa.CharBase.IsHiding);

        game.StartEditing();
        Assert.True(runa.CharBase.IsHiding);
        game.StopEditing();
        game.PlayUntil(() => runa.CharBase.isAnchored, atMost: 4, what: "Her taking a place again");
        Assert.Equal((false, true), (runa.CharBase.IsHiding, runa.CharBase.interactive!.Enabled));

        // Whoever leaves for work meanwhile is gone afterwards.
        game.Visit(SceneType.Home_Basic, 8.9f, day: 1);
        game.StartEditing();
        TimeManager.get.TimeLeap(0.5f / 24);
        game.Play(3);
        game.StopEditing();
        game.Play(3);
        Assert.True(runa.CharBase.IsHiding);
    }

    [Fact]
    public void A_housemate_at_the_computer_gets_up_for_the_player_and_can_still_be_spoken_to()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var runa = Person(Runa);
        DataManager.get.db.Clipcaster.Marry(runa.Row);
        game.Visit(SceneType.Home_Basic, 21.3f);
        // No hour strikes, at which she might want to do something else.
        TimeManager.get.TimeScale = ETimeScale.X0;
        var computer = game.Scenes.Find<ItemActionWorkbenchPC>()!.Get<InteractiveSpot>()!;
        var seat = computer.Get<PositionAnchor>()!;
        runa.WarpTo(seat.Object, seat, null);
        game.Play(2);
        Assert.True(seat.IsOccupiedBy(runa.Object));
        game.TalkTo(Runa);
        game.WaitForFreeRoam();
        game.PlayUntil(() => runa.CharBase.currentPositionAnchor is { IsSettled: true }, atMost: 20, what: "Her sitting down again");
        runa.WarpTo(seat.Object, seat, null);
        game.Play(2);

        game.StandBefore(runa.Object);
        game.Press(Key.Digit2);
        game.PlayUntil(() => !seat.IsOccupied, atMost: 3, what: "Her getting up");
        // She still has to walk away from the chair.
        game.Play(1.5f);
        Assert.True(game.StandAt(computer));
        Assert.Equal(computer.Object, PlayerManager.get.Interactor!.CurrentIteractive);
        game.Press(Key.Space);
        game.PlayUntil(() => seat.IsOccupiedBy(PlayerManager.get.Player), what: "The player's turn");
        game.Play(1);
        Assert.False(runa.CharBase.IsHiding);
    }

    [Fact]
    public void Whoever_the_player_was_sent_to_does_not_walk_off_before_their_eyes()
    {
        using var game = StartAt(SceneType.Wedding_Garden, 9.9f);
        game.OpenMission("onboarding_photo");
        var paloma = Person(Paloma).Object;
        var place = paloma.Position;
        game.Play(1);
        game.StandBefore(paloma);
        game.PlayUntil(() => TimeManager.get.Time.Hour + TimeManager.UIHourOffset >= 10, atMost: 20);
        game.Play(4);
        Assert.InRange(Vector3.Distance(paloma.Position, place), 0, 0.5f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(PlayerManager.get.Player!.Position + new Vector3(-4, 0, 0), Quaternion.Identity);
        game.PlayUntil(() => Vector3.Distance(paloma.Position, place) > 1, atMost: 40, what: "Her leaving after half past");
        Assert.InRange(TimeManager.get.Time.Minute, 30, 59);
    }

    [Fact]
    public void Whoever_waves_to_the_player_on_the_way_walks_on()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 9.8f);
        var paloma = Person(Paloma);
        game.PlayUntil(() => !paloma.CharBase.IsHiding, atMost: 60, what: "Paloma's coming by");
        game.Play(1);
        paloma.CharBase.PlayEmotion(game.Assets.Load<DialogueEmotion>("emotion_wave"), 3, 0, null);
        game.PlayUntil(() => paloma.CharBase.IsOnAnchor("StreetCenter_Flora_Keeper"), atMost: 40, what: "Her reaching the shop");
    }

    [Fact]
    public void Whoever_came_by_the_same_tram_stands_beside_the_player()
    {
        using var game = StartAt(SceneType.Street_Beach, 17.98f);
        // Iker sets out at six and is still at the stop of the town hall square.
        game.Play(38);
        GameStateChangeScene.TravelTo(new WalkPointName("StreetCityHall_Tram"));
        game.PlayUntilLoaded();
        Assert.InRange(Vector3.Distance(Person(Iker).Object.Position, PlayerManager.get.Player!.Position), 0.5f, 2);
    }

    [Fact]
    public void While_a_keeper_works_at_the_Depot_somebody_else_minds_the_shop_and_an_enemy_keeps_no_desk()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var noor = Person(Noor);
        noor.Row.collaborator = 1;
        foreach (var (hour, isAway) in new[] { (12, false), (17, true) })
        {
            game.Visit(SceneType.Shop_Brisa, hour);
            Assert.Equal((isAway, isAway), (noor.CharBase.IsHiding, game.Scenes.FindObject("StandInAtBrisa") != null));
        }
        noor.Row.ModifyRelationLevel(SocialRelationLevel.Hater);
        game.Visit(SceneType.Shop_Brisa, 17);
        Assert.Equal((0, false, null), (noor.Row.collaborator, noor.CharBase.IsHiding, game.Scenes.FindObject("StandInAtBrisa")));
    }

    /// <param name="day">A Monday, a Sunday, the Sardine Ball and the Night of Bad Costumes.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    [InlineData(33)]
    [InlineData(82)]
    public void Everybody_is_met_where_the_map_says_and_nowhere_else(int day)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Clipcaster.Marry(Person(Runa).Row);
        foreach (int hour in new[] { 9, 13, 17, 21 })
        {
            game.Visit(SceneType.Tomos_Archive, hour, day);
            var told = Cast.ToDictionary(person => person, person => person.Walk.GetScene());
            foreach (var place in told.Values.Distinct().Where(place => place != SceneType.None).ToList())
            {
                game.Visit(place, hour, day);
                Assert.Equal(told.Where(entry => entry.Value == place).Select(entry => entry.Key), Cast.Where(person => !person.CharBase.IsHiding));
            }
        }
    }

    [Fact]
    public void The_map_finds_Xavier_outside_while_the_Depot_is_built_and_a_spouse_at_home()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var variables = DataManager.get.db.Variable;
        variables.SetVariable("depot_open", 1);
        foreach (var (works, place) in new[] { (0, SceneType.Network_Depot), (1, SceneType.Street_CityHall) })
        {
            variables.SetVariable("depot_closed_for_works", works);
            game.Visit(SceneType.Street_Beach, 15);
            Assert.Equal(place, Person(Xavier).Walk.GetScene());
        }
        DataManager.get.db.Clipcaster.Marry(Person(Runa).Row);
        foreach (var place in new[] { SceneType.Street_Beach, SceneType.Home_Basic })
        {
            game.Visit(place, 22);
            Assert.Equal(SceneType.Home_Basic, Person(Runa).Walk.GetScene());
        }
    }

    [Fact]
    public void Nobody_stays_in_a_place_that_has_closed()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var lockedIn = new SortedSet<string>();
        foreach (var weather in new[] { Weather.SunnyInPhiladelphia, Weather.Rain })
        foreach (var (open, works) in new[] { (0, 0), (1, 0), (1, 1) })
        foreach (int day in new[] { 1, 6 })
            for (int hour = 0; hour < 20; hour++)
            {
                DataManager.get.saveGame.weather = weather;
                DataManager.get.db.Variable.SetVariable("depot_open", open);
                DataManager.get.db.Variable.SetVariable("depot_closed_for_works", works);
                TimeManager.get.CheatForceSetTime(day + (hour + 0.5f) / 24);
                foreach (var person in Cast)
                    if (person.Walk.GetSceneIn(0) is var place && DataManager.get.db.Scene.GetByID(place)?.OpenHours is { } hours && hour >= hours.InternalEnd)
                        lockedIn.Add($"{person.ClipcasterId} in {place} at {hour + 8}, {weather}");
            }
        Assert.Empty(lockedIn);
    }

    [Theory]
    [InlineData(Xavier)]
    [InlineData(Runa)]
    [InlineData(Noor)]
    [InlineData(Iker)]
    public void A_spouse_is_always_somewhere(ClipcasterID who)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Clipcaster.Marry(Person(who).Row);
        foreach (var weather in new[] { Weather.SunnyInPhiladelphia, Weather.Rain })
        foreach (int day in new[] { 1, 6 })
            for (int hour = 0; hour < 20; hour++)
            {
                DataManager.get.saveGame.weather = weather;
                TimeManager.get.CheatForceSetTime(day + (hour + 0.5f) / 24);
                Assert.NotEqual((weather, day, hour, SceneType.None), (weather, day, hour, Person(who).Walk.GetSceneIn(0)));
            }
    }

    [Fact]
    public void A_housemate_comes_home_sleeps_beside_the_player_and_goes_to_work()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var runa = Person(Runa);
        DataManager.get.db.Clipcaster.Marry(runa.Row);
        game.Visit(SceneType.Home_Basic, 20.95f);
        Assert.True(runa.CharBase.IsHiding);
        TimeManager.get.TimeScale = ETimeScale.X2;
        game.PlayUntil(() => !runa.CharBase.IsHiding, atMost: 40, what: "Her coming home");

        game.Play(3);
        TimeManager.get.TimeLeap((24.1f - 8) / 24 - TimeManager.get.Time.Value);
        game.PlayUntil(() => runa.CharBase.IsOnAnchor("SpawnAnchorBedMarried"), what: "Her going to bed");
        Assert.False(runa.CharBase.interactive!.Enabled);

        game.SleepThroughNight();
        game.Play(1);
        Assert.True(!runa.CharBase.IsHiding && runa.CharBase.interactive.Enabled);
        TimeManager.get.TimeLeap(1f / 24);
        game.PlayUntil(() => runa.CharBase.IsHiding && !runa.Walk.IsLocked, what: "Her leaving");
        game.PlayUntil(() => runa.Walk.GetScene() == SceneType.Shop_Lumen, what: "Her opening the shop");
    }
}
