using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Tests.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>
/// Lives on after the first chapter, and gets everything the way a player does: by what is offered where they stand.
/// They are spared only the ways, the waiting, tiredness and the saving up; nothing is handed to them, and no gate is opened.
/// </summary>
sealed partial class Resident
{
    const int Week = 7,
        Season = 28;

    const string PuddleHop = "item_videogame_madducks_01";

    readonly TestGame game;
    readonly Newcomer hands;
    readonly StoryRunner runner;

    /// <summary>What was read in parcels, by its key.</summary>
    readonly HashSet<string> letters = [];

    public Resident(TestGame game)
    {
        (this.game, hands) = (game, new Newcomer(game));
        runner = new StoryRunner(game) { Day = (int)TimeManager.get.Time.Value };
        Data.money.AddMoney(500_000);
        // Shorter takes, since the cards are not what is tried here.
        game.Assets.LoadAll<Screenplay>()
            .FindAll(kind => kind.channelType != ChannelType.streemo)
            .ForEach(kind => kind.levels.ForEach(level => level.nReactEvts = 3));
    }

    static DataManager Data => DataManager.get;

    static MissionManager Missions => MissionManager.get;

    static InteractiveSpot GamingSeat =>
        TestGame.Piece("Workbench_Gaming").Object.GetAllInChildren<InteractiveSpot>().First(spot => spot.Get<PositionAnchor>() != null);

    static InteractiveSpot GameShelf =>
        TestGame
            .Piece("Workbench_Gaming")
            .Object.GetAllInChildren<InteractiveSpot>()
            .First(spot => spot.Get<ItemActionWorkbench>() != null && spot != GamingSeat);

    void GoTo(SceneType place, float hour = 12) => runner.Visit(place, hour);

    /// <summary>Lets the days pass, and sleeps into this one. The first is 0.</summary>
    void WakeUpOn(int day)
    {
        Assert.True(day > runner.Day, $"Day {day} is past.");
        runner.Day = day - 1;
        runner.Sleep();
        runner.Settle();
    }

    /// <summary>The routines and the steps of missions name the hours of working days.</summary>
    void WakeUpOnMonday() => WakeUpOn((runner.Day / Week + 1) * Week);

    void LetTheHourStrike(int hour)
    {
        GoTo(SceneType.Home_Basic, hour - 0.1f);
        hands.WaitUntil(hour);
        runner.Settle();
    }

    void UseSpotOf(Component thing)
    {
        Assert.True(game.StandAt(thing.Object.GetInChildren<InteractiveSpot>()!), $"Nobody can stand at {thing.Name}.");
        game.Press(Key.Space);
    }

    void Say(params string[] answers)
    {
        foreach (string answer in answers)
        {
            game.ReadTalk();
            game.Answer(answer);
        }
        runner.Settle();
    }

    void OpenApp(string app)
    {
        hands.OpenPhone();
        game.Click(app);
        game.PlayUntil(() => UIManager.get.currentScreen.OrNull() is { isStartInputEnabled: true } and not UIMobile, atMost: 3, what: app);
        game.Play(0.6f);
    }

    void Confirm()
    {
        game.Play(0.5f);
        if (UIManager.get.popups.IsAsking)
            game.Click("Yes");
        game.Play(0.5f);
    }

    /// <summary>Chooses the screenplay on the screen that is opening, plays the take and keeps it.</summary>
    Video Record(string screenplay)
    {
        game.ChooseScreenplay(screenplay);
        game.PlayTake();
        game.Click("Save");
        runner.Settle();
        return Data.db.Video.Fill().MaxBy(video => video.id)!;
    }

    void RecordAtTheComputer(string screenplay = "JustChatting")
    {
        GoTo(SceneType.Home_Basic);
        hands.UseComputer(Key.Space);
        Record(screenplay);
    }

    /// <summary>Talent points come from published videos alone.</summary>
    void EarnPoints(int points)
    {
        while (Data.talentPoints.GetTalentPoints() < points)
        {
            RecordAtTheComputer();
            runner.PublishAll();
        }
    }

    void Learn(string offer, int points, string page)
    {
        EarnPoints(points);
        GoTo(SceneType.Home_Basic);
        OpenApp("Skills");
        game.Click(page);
        game.Play(0.3f);
        game.ClickAndAnswer(offer, "Yes");
    }

    void InstallCorner(string tree, string page = "Corners", int points = 2)
    {
        Learn(tree, points, page);
        game.Click(tree);
        hands.PutDown();
        Assert.True(game.Assets.Load<WorkbenchTreeData>(tree)!.IsPlaced, $"The corner of {tree} is offered no place.");
    }

    void OpenCounter(string name)
    {
        var counter = game.Scenes.FindAll<CatalogueBehaviour>().Single(shop => shop.Name == name);
        Assert.True(game.StandAt(counter.Get<InteractiveSpot>()!), $"Nobody can stand at {name}.");
        // Where the keeper has a sign over their head, the first key talks.
        game.Press(counter.Keeper?.Get<InteractiveSpot>() is { IsMarked: true } ? Key.Digit2 : Key.Space);
        game.WaitForScreen<UIStore>();
    }

    /// <summary>Buys one of each at the counter of this name; without any, the last on its list.</summary>
    void Buy(string counter, params string[] items)
    {
        OpenCounter(counter);
        foreach (string? item in items.DefaultIfEmpty())
        {
            float before = Data.money.GetMoney();
            game.Scenes.FindAll<UIStoreButton>().Last(entry => item == null || entry.Item.id.val == item).Selected();
            game.Press(GamepadButton.South);
            Confirm();
            Assert.True(Data.money.GetMoney() < before, $"{counter} does not sell {item}.");
        }
        hands.GoBack();
    }

    void OpenParcels()
    {
        GoTo(SceneType.Home_Basic);
        for (int parcels = 0; parcels < 12 && Data.inventory.GetInventory(InventorySpace.Ordered).Length > 0; parcels++)
        {
            var doormat = game.Scenes.Find<OpenPackagePoint>()!;
            string letter = doormat.arriveItem?.package_message ?? "";
            UseSpotOf(doormat);
            game.Play(4);
            if (UIManager.get.currentScreen.OrNull() is UIMessage)
                letters.Add(letter);
            game.GetBackToWalking();
        }
        PlayerManager.get.UnEquipItem();
    }

    /// <summary>Makes room, as a player does who has shopped too much.</summary>
    static void ThrowAwayShopping()
    {
        PlayerManager.get.UnEquipItem();
        foreach (
            var row in Data
                .inventory.GetInventory(InventorySpace.Bag)
                .Where(row => Inventory.LoadItemData(new ItemID(row.id_item))?.unlock != UnlockType.Mission)
        )
            Data.inventory.RemoveItem(row, row.amount);
    }
}
