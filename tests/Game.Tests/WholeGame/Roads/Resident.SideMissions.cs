/*
 * Plays the side missions and the corners of the home that they lead to: cooking, fashion,
 * unboxing, sound, cutting and streaming. DoTheSideMissions first lets time pass until the
 * missions are open, then gives runner.Finish a callback that acts out each step; those callbacks
 * are the smaller methods below. Most of them install or use a corner, start a recording or
 * minigame, and check the trends or items that come out. StreamFromTheCorners cooks with the
 * kitchen that CookOnCamera installs, so it belongs after it.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>What the town asks for beside the story, each opened by the story's own timetable and played with what it brings.</summary>
sealed partial class Resident
{
    public void DoTheSideMissions()
    {
        // Those of the third month wait for friends.
        var asides = game.Assets.Load<StoryClerkLogic>("story_clerk")!.asides.FindAll(date => date.day < 56);
        // Monday by Monday until the latest of these dates is reached; the hours of that day are
        // then struck from nine onwards until none of the missions is left unopened.
        while (runner.Day < asides.Max(date => date.day))
            WakeUpOnMonday();
        for (int hour = 9; asides.Exists(date => !date.WasOpened); hour++)
            LetTheHourStrike(hour);

        runner.Finish("side_kitchen", _ => CookOnCamera());
        // A mission with two steps picks its action by the step's name: chair goes to the haircut,
        // any other step to the modelling. The cast gives the conditional a delegate type to work
        // with.
        runner.Finish("side_lookbook", step => (step == "chair" ? (Action)HaveAHaircut : ModelAtHome)());
        runner.Finish("side_lost_parcel", step => (step == "take" ? (Action)TakeTheParcel : Unbox)());
        runner.Finish("side_gym", _ => Exercise());
        runner.Finish("side_cabinet", _ => WinAtTheCabinet());
        runner.Finish("side_wall", _ => PaintTheWall());
        runner.Finish("side_unicycle", _ => ThrowDarts());
        runner.Finish("side_scooter", _ => RideTheRings());
        // Pressing H must put the player into the monocycle's state before H is pressed the second
        // time.
        GoTo(SceneType.Street_CityCenter);
        game.Press(Key.H);
        game.WaitForState(GameStateMonocycle.State);
        game.Press(Key.H);
        runner.Settle();

        runner.Finish("side_post", _ => UseTheCornersOfPostProduction());
        // What the mayor has to say for the story goes first.
        GoTo(SceneType.CityHall_Office);
        if (Missions.GetOpenMissionByName("story_skip_it")?.CurrentPerson == ClipcasterID.Alcaldesa)
            hands.TalkTo(ClipcasterID.Alcaldesa);
        // So many corners make a rank.
        runner.Finish("side_room", _ => PutUpTheChest());
    }

    public void StreamFromTheCorners()
    {
        game.StandAt(GamingSeat);
        // Checked before the skill is learnt: the seat offers a recording but no stream yet.
        Assert.Equal((true, false), (game.Shows("Record"), game.Shows("Go live")));
        Learn("LiveGamingNode", 2, "Screenplays");
        hands.GoBack();
        game.StandAt(GamingSeat);
        game.Press(Key.Digit3);
        game.WaitForScreen<UIGameSelection>();
        game.Press(Key.Enter);
        Stream("LiveGaming");

        Learn("LiveCookingNode", 2, "Screenplays");
        hands.GoBack();
        Cook("Stream recipe");
        Stream("LiveCooking");
    }

    /// <summary>
    /// Expects the choice of screenplay to be open already. It publishes through the runner
    /// directly, so the computer is not checked for wear here.
    /// </summary>
    void Stream(string screenplay)
    {
        game.AnswerLines(game.ChooseStream(screenplay));
        game.WaitForStreamResult();
        game.Press(Key.Enter);
        runner.Settle();
        runner.PublishAll();
    }

    void Exercise()
    {
        game.Use("Do push-ups (50 energy)");
        var screen = game.WaitForScreen<UIExercise>();
        // Taps ten times per second of play until the screen closes, and gives up after 60 taps.
        for (int taps = 0; taps < 60 && screen.Exists(); taps++)
        {
            game.Press(Key.Space);
            game.Play(0.1f);
        }
    }

    void WinAtTheCabinet()
    {
        game.Use("Play Chip Fight");
        var match = FightGameAFKController.Instance!.fightGame!;
        // The match does not start at once, so the fight waits for it to become active before
        // guarding and hitting back until it is over.
        game.PlayUntil(() => match.IsActive);
        while (match.IsActive)
            game.GuardAndHitBack(match);
    }

    void PaintTheWall()
    {
        game.PaintALine();
        game.Press(Key.Escape);
    }

    void ThrowDarts()
    {
        game.Use("Play darts");
        game.Play(0.2f);
        var board = game.Scenes.Find<Darts>()!;
        for (int dart = 0; dart < 6; dart++)
        {
            // Each dart takes two presses: the first when the marker is within 0.01 of the middle
            // sideways, the second when it is so in height. The next dart waits until this one has
            // stopped flying.
            game.PlayUntil(() => MathF.Abs(board.marker.LocalPosition.X) < 0.01f);
            game.Press(Key.Space);
            game.PlayUntil(() => MathF.Abs(board.marker.LocalPosition.Y) < 0.01f);
            game.Press(Key.Space);
            game.PlayUntil(() => board.currentStage != DartGameStage.Flying);
        }
        game.Play(0.3f);
        game.Press(Key.Space);
        runner.Settle();
        // Read at the player's position, so the test must still be standing by the board.
        Assert.Contains(TrendName.Darts, Data.trends.GetSceneTrends(PlayerManager.get.Player!.Position, null));
    }

    void RideTheRings()
    {
        game.Use("Take a scooter");
        game.WaitForState(GameStateScooter.State);
        game.Play(0.5f);
        // The rings are ridden in turn, from Ring1 to Ring5.
        foreach (int ring in Enumerable.Range(1, 5))
            FreeRoam.ScooterExamTests.RideThrough(game, "Ring" + ring);
    }

    void CookOnCamera()
    {
        InstallCorner("CookingTree");
        Cook("Record recipe");
        Assert.Contains(TrendName.Buns, TrendsOf(Record("Recipe")));
    }

    /// <summary>
    /// The argument is the label of the last button, for a recording or a stream. The method stops
    /// there, with the choice of screenplay left to the caller.
    /// </summary>
    void Cook(string how)
    {
        string[] ingredients = ["item_ingredient_flour", "item_ingredient_milk", "item_ingredient_sugar"];
        // The kitchen stands by the door.
        OpenParcels();
        GoTo(SceneType.Street_CityCenter);
        Buy("Mercado", ingredients);
        GoTo(SceneType.Home_Basic);
        game.Use("Start cooking");
        game.WaitForScreen<UIInventory>();
        foreach (string ingredient in ingredients)
            game.ClickSlot(Data.db.Inventory.GetRows(ingredient).Single());
        game.Press(Key.X);
        game.WaitForScreen<UICooking>();
        // The cooking screen is clicked by translated names, unlike the slots above, which are
        // found by their rows.
        foreach (string ingredient in ingredients)
            game.Click(new ItemID(ingredient).Locale);
        game.Play(0.3f);
        game.Click(how);
    }

    void HaveAHaircut()
    {
        game.Use("Hair and tattoos");
        game.WaitForScreen<UICharCreation>();
        foreach (var (kind, item) in new[] { ("Hair", "item_hair_curly"), ("Tattoo", "item_tattoo_star") })
        {
            game.Click(kind);
            game.Play(1);
            game.Click(game.Scenes.FindAll<UICharCreationItemToggle>().Single(offer => offer.item?.id.val == item).Get<Area>()!);
            game.Play(0.3f);
            // The choice is confirmed and its list left before the next kind is clicked.
            hands.PressAll(Key.X, Key.Enter, Key.Escape);
        }
        game.ClickAndAnswer("Done", "Yes");
        runner.Settle();
        Assert.Equal("item_tattoo_star", PlayerManager.get.PlayerCustomizer!.GetBodyPart(InventoryItemType.TattooHead)!.ID.val);
    }

    void ModelAtHome()
    {
        InstallCorner("FashionTree");
        game.Use("Dressing corner");
        game.WaitForScreen<UIContextualMenuScreen>();
        game.Click("Record");
        Assert.Contains(TrendName.casual, TrendsOf(Record("Lookbook")));
    }

    void TakeTheParcel() => UseSpotOf(game.Scenes.Find<GrabMissionItem>()!);

    void Unbox()
    {
        InstallCorner("UnboxingTree");
        game.Use("Unbox on camera");
        game.WaitForScreen<UIInventory>();
        game.ClickSlot(Data.db.Inventory.GetRows("item_unique_package_lost").Single());
        Record("Unboxing");
    }

    void UseTheCornersOfPostProduction()
    {
        // Older videos go out first, so that the one recorded below is Project1 in the lists.
        runner.PublishAll();
        InstallCorner("AudioTree", "Studio");
        InstallCorner("EditingTree", "Studio", points: 3);
        RecordAtTheComputer();
        foreach (string work in new[] { "Polish the sound", "Have it cut" })
        {
            // A project is handed in at 10 and collected at 20 on the same day. Both works are
            // done on the one project, sound before cut.
            GoTo(SceneType.Home_Basic, 10);
            game.Use(work);
            game.WaitForScreen<UIEditProjectSelection>();
            game.ClickAndAnswer("Project1", "Yes");
            runner.Settle();
            GoTo(SceneType.Home_Basic, 20);
            game.Use("Collect the project");
            // Collecting may open the publishing screen or another one; only the first needs a
            // thumbnail and a publish.
            if (game.WaitForScreen<UIScreen>() is UIPublishVideo)
                game.ClickAndAnswer("Thumbnail1", "Publish");
            game.GetBackToWalking();
        }
        // Nothing may be left in the drone's memory once both works are done and the video is out.
        Assert.Equal(0, Data.drone.DroneUsedMemory);
    }

    /// <summary>
    /// Leaves a chest standing in the home, which KeepSomethingInTheChest opens later.
    /// </summary>
    void PutUpTheChest()
    {
        GoTo(SceneType.Home_Basic);
        game.StartEditing();
        hands.PressAll(Key.E);
        game.Click("Chest");
        hands.PutDown();
        game.Use("Open the chest");
        game.WaitForScreen<UIStorage>();
        hands.GoBack();
    }

    /// <summary>
    /// Joins by the video's id and gives an empty list for a video without trends.
    /// </summary>
    static List<TrendName> TrendsOf(Video video) => Data.db.VideoTrend.All(row => row.id_video == video.id).ConvertAll(row => row.trend);
}
