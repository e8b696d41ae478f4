using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>The part of <c>./play --tour</c> that needs neither a window nor a watch.</summary>
public class GarbageTests
{
    const int BalconyDay = 20;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Walking_about_at_the_busiest_festival_makes_no_garbage(int seed)
    {
        // The runtime allocates a little when code first runs, and after other tests' collections. The game's own garbage comes in the same frame again.
        var (first, second) = (WalkAbout(seed), WalkAbout(seed));
        // So do the words of a sign that shows for the first time; whatever the walk itself allocates comes in dozens of frames.
        Assert.InRange(first.Intersect(second).Count(), 0, 3);
        Assert.InRange(second.Count, 0, 5);
    }

    [Fact]
    public void Through_three_hours_people_are_made_one_in_a_frame_and_little_else_is()
    {
        const int OnePerson = 200_000,
            NoPerson = 40_000;
        // What the runtime allocates of its own accord seldom comes in the same frame again.
        var garbage = LiveThreeHours().Zip(LiveThreeHours(), Math.Min).ToList();
        Assert.InRange(garbage.Max(), 0, OnePerson);
        Assert.InRange(garbage.Where(bytes => bytes < NoPerson).Sum(), 0, NoPerson);

        static List<long> LiveThreeHours()
        {
            using var game = StartAtFestival(seed: 1);
            WalkRound(game);
            // These do not come back, so both who come at the next hour have to be made.
            foreach (var person in NPCManager.get.randomNPC.People.Take(3).ToArray())
                person.ForceDespawn();
            var garbage = new List<long>();
            for (int end = TimeManager.get.Time.Hour + 3; TimeManager.get.Time.Hour < end; )
                garbage.AddRange(WalkRound(game));
            return garbage;
        }
    }

    /// <summary>The frames that allocated anything.</summary>
    static List<int> WalkAbout(int seed)
    {
        using var game = StartAtFestival(seed);
        // The news of both is shown, and goes.
        for (int round = 0; round < 4; round++)
            WalkRound(game);
        Assert.NotNull(game.Scenes.Find<MissionSignpost>()!.Marked);
        Assert.Contains(game.Scenes.FindAll<UIHUDQuestsBox>(), box => box.mission is OrderLogic);
        // A number on the HUD, which is new every hour.
        DataManager.get.db.Variable.SetVariable(Gates.LiveApp, 0);
        var places = Places();
        int hour = TimeManager.get.Time.Hour;
        // The street is alive meanwhile, and the hour strikes, when the town makes new plans.
        var garbage = new List<long>();
        for (int round = 0; round < 5 || (round < 20 && places.SequenceEqual(Places())); round++)
            garbage.AddRange(WalkRound(game));
        Assert.NotEqual(places, Places());
        Assert.NotEqual(hour, TimeManager.get.Time.Hour);
        return [.. Enumerable.Range(0, garbage.Count).Where(frame => garbage[frame] > 0)];

        static List<WalkPoint?> Places() => [.. NPCManager.get.randomNPC.People.Select(person => person.initialWalkpoint)];
    }

    /// <summary>With an order and an errand, both followed on the HUD.</summary>
    static TestGame StartAtFestival(int seed)
    {
        var game = TestGame.StartAt(SceneType.Home_Basic, 16, BalconyDay);
        game.Random.Seed(seed);
        DataManager.get.vidoraChannel.followers = 1500;
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Alcaldesa)!.relation_level = SocialRelationLevel.Acquaintance;
        DataManager.get.db.TrendData.GetByTrend(TrendName.Quay)!.GetVariation()!.forced_quality = 3;
        game.AcceptOrder<VideoRequestViewsLogic>().missionState!.tracking = true;
        game.OpenMission("errand", "missionType='Main'", "<MissionStep id='go' text='_ui_quest_none' npc='Noor' />");
        game.Visit(SceneType.Street_CityCenter, 17.4f, BalconyDay);
        Assert.NotNull(game.Scenes.FindObject("BalconyDayFestival"));
        // A game with a window does this behind its loading screen.
        game.Scenes.FindAll<ModelRenderer>().ForEach(model => _ = model.Bounds);
        foreach (var clip in game.Assets.LoadAll<AnimationClip>("Animations").Where(clip => clip.HasPoses))
            clip.Prepare();
        return game;
    }

    /// <summary>The bytes that each frame allocated.</summary>
    static List<long> WalkRound(TestGame game)
    {
        var garbage = new List<long>();
        foreach (var way in (Key[])[Key.W, Key.A, Key.S, Key.D])
        {
            game.Input.KeyDown(way);
            for (int frame = 0; frame < 60; frame++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                game.Step(1 / 60f);
                garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            }
            game.Input.KeyUp(way);
        }
        return garbage;
    }
}
