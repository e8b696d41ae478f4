using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>The people of a street, who live their day whether or not the player looks.</summary>
public class StreetTests
{
    static IReadOnlyList<RandomCharacterController> People => NPCManager.get.randomNPC.People;

    [Theory]
    [InlineData("Street_CityCenter")]
    [InlineData("Street_CityPort")]
    [InlineData("Street_CityHall")]
    public void People_keep_their_places_and_out_of_each_others_way(string street)
    {
        using var game = TestGame.Start("Scenes/" + street);
        game.Random.Seed(1);
        game.Play(2);
        Assert.InRange(People.Count, 8, 12);
        Assert.Equal(People.Count, People.Select(person => person.characterCosmetic).Distinct().Count());
        var visited = new HashSet<(string, string)>();
        var last = new Dictionary<RandomCharacterController, Vector3>();
        for (int step = 0; step < 1800; step++)
        {
            game.Play(0.1f);
            // Who leaves may come back, by any way.
            foreach (var person in last.Keys.Except(People).ToList())
                last.Remove(person);
            foreach (var person in People)
            {
                var at = person.Object.Position;
                string where = $"{person.Name} at {at}, from {person.initialWalkpoint?.Name} to {person.finalWalkpoint?.Name}";
                if (person.charBase.isAnchored)
                {
                    var anchor = person.charBase.currentPositionAnchor!;
                    visited.Add((person.Name, anchor.Name));
                    Assert.True(!anchor.IsSettled || (at - anchor.GetPosition()).Length() < 0.25f, $"{where} has left its place");
                }
                // Whoever is on a boat, below the quay, stays there.
                else if (!person.charBase.IsOnOrMovingToAnchor && at.Y > -0.1f)
                {
                    Assert.True(NavigationWorld.SamplePosition(at, 0.15f, out _), $"{where} stands in something");
                    foreach (var other in People)
                        Assert.True(
                            other == person || other.charBase.IsOnOrMovingToAnchor || (other.Object.Position - at).Length() > 0.3f,
                            $"{where} walks through {other.Name}"
                        );
                }
                if (last.TryGetValue(person, out var before))
                    Assert.True((at - before).Length() < 0.5f, $"{where} jumped from {before}");
                last[person] = at;
            }
        }
        Assert.True(visited.Count > People.Count + 4, $"only {visited.Count} places taken: nobody strolls");
    }

    [Fact]
    public void Whoever_the_player_walks_into_goes_elsewhere()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 14);
        RandomCharacterController? stander = null;
        game.PlayUntil(
            () => (stander = People.FirstOrDefault(person => person.charBase is { isAnchored: true, currentPositionAnchor.anchorPosition: null })) != null,
            atMost: 60,
            "Somebody who stands about"
        );
        PlayerManager.get.ThirdPersonCharacter!.Warp(stander!.Object.Position + Vector3.UnitX * 0.1f, Quaternion.Identity);
        game.PlayUntil(
            () => !stander.Exists() || Vector3.Distance(stander.Object.Position, PlayerManager.get.Player!.Position) > 0.6f,
            atMost: 6,
            "Their making way"
        );
    }

    [Fact]
    public void Where_a_stall_comes_up_people_make_way_first()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 8);
        var place = new Vector3(3.1f, 0, -3.5f);
        var manager = NPCManager.get.randomNPC;
        RandomCharacterController[] idlers =
        [
            .. new[] { -0.6f, 0, 0.6f }.Select(aside =>
                manager.SpawnOneRandomCharacter(place + Vector3.UnitX * aside, Quaternion.Identity, manager.GetValidCosmetic(0, 0, 0), placeOnNavmesh: true)!
            ),
        ];
        game.Play(0.5f);
        // With one way out, all three leave by the same.
        foreach (var exit in game.Scenes.FindAll<WalkPoint>().Where(point => point is { isEnterExit: true, Name: not "StreetPort_Exit_North" }))
            exit.Object.Destroy();
        HappnManager.get.ShowHappn("edgars_odds");
        for (int step = 0; step < 80; step++)
        {
            game.Play(0.1f);
            foreach (var one in idlers.Where(one => one.Exists()))
            foreach (var other in idlers.Where(other => other.Exists() && other != one))
                Assert.True(Vector3.Distance(one.Object.Position, other.Object.Position) > 0.3f, $"{one.Name} and {other.Name} stand in each other");
        }
        Assert.False(NavigationWorld.SamplePosition(place, 0.1f, out _));
    }

    [Fact]
    public void The_next_street_has_other_faces()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        var met = People.Select(person => person.characterCosmetic).ToList();

        game.Travel(SceneType.Street_CityPort);

        Assert.NotEmpty(People);
        Assert.DoesNotContain(People, person => met.Contains(person.characterCosmetic));
    }

    [Fact]
    public void Of_three_who_come_into_the_street_one_is_new_and_no_more_than_twelve_are_there()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        // No hour strikes, so nobody else comes in.
        TimeManager.get.TimeScale = ETimeScale.X0;
        var known = People.ToHashSet();
        var gone = People.Where(person => person.finalWalkpoint is { isEnterExit: false }).Take(3).ToList();
        gone.ForEach(person => person.GoHome());
        game.PlayUntil(() => !gone.Exists(People.Contains), atMost: 90, what: "Leaving");
        int strangers = 0;
        for (int i = 0; i < 3; i++)
        {
            NPCManager.get.randomNPC.SpawnNPCs(1, isPreInit: false);
            strangers += People.Count(person => known.Add(person));
            game.Play(3);
        }
        Assert.Equal(1, strangers);

        // However many wait outside, the street holds twelve.
        int most = 0;
        for (int i = 0; i < 12; i++)
        {
            NPCManager.get.randomNPC.SpawnNPCs(3, isPreInit: false);
            most = Math.Max(most, People.Count);
            game.Play(2);
        }
        Assert.Equal(12, most);
    }

    [Fact]
    public void Who_has_left_comes_back_before_anybody_new()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        var person = People.First(person => person.finalWalkpoint is { isEnterExit: false });
        var who = person.characterCosmetic;
        person.GoHome();
        game.PlayUntil(() => !People.Contains(person), atMost: 60, what: "Leaving");
        Assert.True(person.charBase.IsHiding);

        // One in three is new, and others may have come in meanwhile until the street was full.
        for (int arrival = 0; arrival < 2 && !People.Contains(person); arrival++)
        {
            People[0].ForceDespawn();
            NPCManager.get.randomNPC.SpawnNPCs(1, isPreInit: false);
        }

        Assert.Equal(who, Assert.Single(People, other => other == person).characterCosmetic);
        Assert.False(person.charBase.IsHiding);
        var door = person.Object.Position;
        game.PlayUntil(() => Vector3.Distance(person.Object.Position, door) > 2, what: "Walking on");
    }

    [Fact]
    public void Nobody_comes_in_where_the_player_stands()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        foreach (var exit in game.Scenes.FindAll<WalkPoint>().Where(point => point is { isForNPC: true, isEnterExit: true }))
        {
            NPCManager.get.randomNPC.PauseRandomNPC();
            PlayerManager.get.ThirdPersonCharacter!.Warp(exit.Object);
            NPCManager.get.randomNPC.SpawnNPCs(10, isPreInit: false);
            Assert.NotEmpty(People);
            Assert.All(People, person => Assert.True(Vector3.Distance(person.Object.Position, exit.Object.Position) > 0.5f, person.Name));
        }
    }

    [Fact]
    public void One_speaks_and_the_other_listens()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        game.Play(2);
        var table = game.Scenes.FindAll<Conversation>().First(talk => talk.Object.GetAllInChildren<PositionAnchor>().TrueForAll(place => place.IsOccupied));
        var pair = table.Object.GetAllInChildren<PositionAnchor>().ConvertAll(place => place.Occupant!.Get<CharacterBase>()!);
        TimeManager.get.TimeScale = ETimeScale.X0;
        var spoke = new HashSet<CharacterBase>();
        for (int second = 0; second < 60; second++)
        {
            game.Play(1);
            string[] doing =
            [
                .. pair.Select(person =>
                    new[] { "Talk", "Listen", "Laugh" }.First(what => person.animator!.IsPlaying(what) || person.animator.IsPlaying("Sit" + what))
                ),
            ];
            // One laughs a moment before the other.
            Assert.True(doing.Order().SequenceEqual(["Listen", "Talk"]) || doing.Contains("Laugh"), string.Join(", ", doing));
            if (Array.IndexOf(doing, "Talk") is >= 0 and var speaker)
                spoke.Add(pair[speaker]);
        }
        Assert.Equal(2, spoke.Count);
        // Whoever has laughed stays in the chair.
        table.StopTasks();
        pair[0].animator!.Play("SitLaugh");
        game.Play(3);
        Assert.True(pair[0].animator!.IsPlaying("SitListen"));
    }

    [Theory]
    [InlineData(12, Weather.SunnyInPhiladelphia, 8, 12)]
    [InlineData(25.5f, Weather.SunnyInPhiladelphia, 1, 9)]
    [InlineData(12, Weather.Rain, 1, 4)]
    public void Late_at_night_and_in_the_rain_most_stay_at_home(float hour, Weather weather, int least, int most)
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        TimeManager.get.CheatForceSetTime((hour - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay);
        DataManager.get.saveGame.weather = weather;
        SceneManager.get.LoadScene(SceneType.Street_CityCenter);
        game.PlayUntilLoaded();
        game.Play(1);
        Assert.InRange(People.Count, least, most);
        Assert.All(People, person => Assert.True(person.finalWalkpoint!.IsAvailable));
    }

    [Fact]
    public void The_visitor_of_the_day_comes_to_their_street_in_the_rain_too()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        (DataManager.get.saveGame.todayRandomNPCTrend, DataManager.get.saveGame.todayRandomNPCScene) = (TrendName.Cats, SceneType.Street_CityHall);
        game.Visit(SceneType.Street_CityHall, 12, weather: Weather.Rain);
        Assert.Single(People, person => person.Get<InterestObject>()!.trends?.Contains(TrendName.Cats) == true);
    }

    [Fact]
    public void A_passerby_on_a_bench_talks_to_the_player_and_gives_up_the_seat_only_if_asked()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        game.Play(2);
        var person = People.First(person => person.charBase is { isAnchored: true, currentPositionAnchor.anchorPosition: not null });
        var place = person.charBase.currentPositionAnchor!;
        PlayerManager.get.ThirdPersonCharacter!.Warp(place.Object.ToWorld(new(0, 0, 1.2f)), Quaternion.Identity);
        game.Play(1);
        Assert.Equal(PlayerManager.get.Player, person.charBase.ikControl!.GetTargetLookAt());
        game.StandAt(place.Get<InteractiveSpot>()!);
        Assert.Equal(place.Object, PlayerManager.get.Interactor!.CurrentIteractive);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 4, what: "The talk");
        game.ReadTalk();
        game.Play(0.5f);
        Assert.True(person.charBase.isAnchored);

        Assert.True(game.Shows("May I sit there?"));
        game.Press(Key.Digit4);
        game.PlayUntil(() => PlayerManager.get.CharacterBase is { isAnchored: true }, atMost: 5, what: "Sitting down");
        Assert.Equal(PlayerManager.get.Player, place.Occupant);
        Assert.False(person.charBase.isAnchored);
    }

    [Fact]
    public void Whoever_wants_to_talk_to_somebody_who_just_gets_up_does_not_sit_down_in_their_place()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        game.Play(2);
        var person = People.First(person =>
            person is { HasSomethingToSay: true, charBase: { isAnchored: true, currentPositionAnchor.anchorPosition: not null } }
        );
        game.StandAt(person.charBase.currentPositionAnchor!.Get<InteractiveSpot>()!);
        Assert.True(game.Shows("Talk"));
        person.Object.Destroy();
        game.PlayUntil(() => game.Shows("Sit down"), atMost: 1);
        game.Press(Key.Space);
        game.Play(4);
        Assert.False(PlayerManager.get.CharacterBase!.isAnchored);
        game.Press(Key.Space);
        game.PlayUntil(() => PlayerManager.get.CharacterBase is { isAnchored: true }, atMost: 5, what: "Sitting down");
    }

    [Fact]
    public void The_key_is_for_nothing_else_before_one_has_seen_a_guest_get_up()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12, 5);
        game.Play(4);
        var person = People.First(person =>
            person is { HasSomethingToSay: true, charBase: { isAnchored: true, currentPositionAnchor.anchorPosition: not null } }
        );
        game.StandAt(person.charBase.currentPositionAnchor!.Get<InteractiveSpot>()!);
        Assert.True(game.Shows("Talk"));
        var body = person.charBase.animator!.Skeleton!;
        var head = body.PositionOf(Bone.Head);
        person.ForceLeave();
        game.PlayUntil(() => PlayerManager.get.Interactor!.CurrentIteractive == null, atMost: 2);
        game.PlayUntil(() => PlayerManager.get.Interactor!.CurrentIteractive != null, atMost: 3);
        Assert.True(Vector3.Distance(head, body.PositionOf(Bone.Head)) > 0.25f);
    }

    [Theory]
    [InlineData(SceneType.Shop_Arcadia)]
    [InlineData(SceneType.CityHall_Office)]
    public void In_a_full_room_without_a_door_for_them_a_passerby_gives_up_the_seat_all_the_same(SceneType room)
    {
        using var game = TestGame.StartAt(room, 14);
        game.Play(2);
        var place = People.First(person => person.charBase.isAnchored).charBase.currentPositionAnchor!;
        game.StandAt(place.Get<InteractiveSpot>()!);
        game.Press(Key.Digit4);
        game.PlayUntil(() => PlayerManager.get.CharacterBase is { isAnchored: true }, atMost: 10, what: "Sitting down");
        Assert.Equal(PlayerManager.get.Player, place.Occupant);
    }

    [Fact]
    public void The_film_club_has_an_audience_in_the_afternoon_once_the_shelf_stands_open()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Assert.Equal(0, AudienceAt(11));
        Assert.Equal(4, AudienceAt(16));
        var seats = game.Scenes.FindAll<InteractiveSpot>().FindAll(spot => spot.Object.Name.StartsWith("Archive_Seat"));
        Assert.Equal(9, seats.Count);
        // Also the last row can be reached, where nobody sits yet.
        Assert.All(seats, seat => Assert.True(game.StandAt(seat), seat.Object.Name));
        game.OpenMission("story_shelf");
        Assert.Equal(0, AudienceAt(16));

        int AudienceAt(int hour)
        {
            game.Visit(SceneType.Tomos_Archive, hour);
            game.Play(1);
            return People.Count;
        }
    }

    [Fact]
    public void Nobody_in_a_room_is_dressed_like_the_player_or_somebody_else_there()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 11);
        for (int seed = 0; seed < 4; seed++)
        {
            game.Random.Seed(seed);
            game.Visit(SceneType.Tomos_Archive, 16);
            var bodies = People.Select(person => person.Object).Append(PlayerManager.get.Player!).ToList();
            Assert.Equal(5, bodies.Count);
            Assert.Distinct(bodies.Select(ColourOfTop));
        }

        static SkiaSharp.SKColor? ColourOfTop(SceneObject body)
        {
            var worn = body.GetInChildren<PlayerCustomizer>()!;
            return (worn.GetBodyPart(InventoryItemType.Dress)?.Rend ?? worn.GetBodyPart(InventoryItemType.Torso)!.Rend)!.ColourOf("Main");
        }
    }
}
