using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;
using Kind = Clipcaster.Game.Career.ScreenplayBonusData.Type;

namespace Clipcaster.Game.Tests.Career;

public class SkillTreeTests
{
    const string Home = "Scenes/Home_Basic";

    static DataManager Data => DataManager.get;
    static TalentPointsDataManager Talents => Data.talentPoints;

    static ScreenplayNodeData NodeOf(string screenplay) => Data.ScreenplayTrees.GetScreenplayNode(Screenplay.Load(screenplay)!)!;

    static WorkbenchTreeData TreeOf(string bench) => Data.WorkbenchTrees.GetTree(new ItemID(bench))!;

    [Theory]
    [InlineData(5, 12, 2, 2, 5.25f)]
    [InlineData(5, 4.5f, 0, 4, 5)]
    [InlineData(0.4f, 3, 3, 0, 0.42f)]
    public void Stars_become_points_and_the_next_ones_cost_more(float factor, float stars, int points, int left, float nextFactor)
    {
        using var game = TestGame.Start(Home);
        Data.saveGame.current_talent_points_factor = factor;

        Talents.UpdateTalentPoints(stars);

        Assert.Equal((points, left), ((int)Talents.GetTalentPoints(), Talents.CurrentStarsValue));
        Assert.Equal(nextFactor, Data.saveGame.current_talent_points_factor, 3);
        // The phone counts them on the app that spends them.
        Assert.Equal(points, NotificationManager.get.GetNotifications(NotificationQueueType.NotificationApp).Count(AppNews.IsFor(ItemStates.Skills)));
    }

    [Fact]
    public void Every_bonus_of_a_screenplay_changes_its_own_figure_for_that_screenplay_alone()
    {
        using var game = TestGame.Start(Home);
        foreach (var feature in (DroneFeature[])[DroneFeature.IA, DroneFeature.Streaming])
            Data.db.DroneFeatureUnlocked.Save(new DroneFeatureUnlocked { value = feature });
        var trees = Data.ScreenplayTrees;
        TrendName[] trends = [TrendName.Xavier, TrendName.Beach, TrendName.MadDucks];
        float Figure(Kind kind, Screenplay screenplay) =>
            kind switch
            {
                Kind.Engagement => trees.AddBonusEngagement(100, screenplay),
                Kind.Subs => trees.AddBonusNumSubs(100, screenplay),
                Kind.Clips => trees.AddBonusNumClips(100, screenplay),
                Kind.Money => trees.AddBonusMoney(100, screenplay),
                Kind.Views => trees.AddBonusNumViews(100, screenplay),
                Kind.Trends => trends.Max(trend => trees.AddBonusTrend(100, trend, screenplay)),
                _ => throw new InvalidOperationException($"No rule asks a screenplay for {kind}"),
            };

        foreach (var screenplay in game.Assets.LoadAll<Screenplay>("Screenplays"))
        {
            var node = trees.GetScreenplayNode(screenplay);
            Assert.True(node != null, $"No tree in content/SkillTrees has {screenplay.Name}");
            Assert.All(node.bonusEffectsPerLvl, effect => Assert.Equal(100, Figure(effect.m_bonusData!.type, screenplay)));
            foreach (var (level, effect) in node.bonusEffectsPerLvl.Index())
            {
                float before = Figure(effect.m_bonusData!.type, screenplay);
                game.Learn(node, level + 1);
                float after = Figure(effect.m_bonusData.type, screenplay);
                Assert.True(after > before, $"{screenplay.Name}: {effect.Description}");
                Assert.Contains($"{after - 100:0}", effect.Description);
            }
            Assert.Equal(ResultCanBuySmth.Unknown, node.CanAffortNextPurchase());
        }
        Assert.Equal(100, trees.AddBonusTrend(100, TrendName.Beach, Screenplay.Load("Interview")));
    }

    [Theory]
    [InlineData("JustChatting", Kind.Engagement, 1.02f, 1.1f)]
    [InlineData("Lookbook", Kind.Subs, 1.1f)]
    [InlineData("Review", Kind.Money, 1.2f)]
    [InlineData("FirstVlog", Kind.Views, 1.1f)]
    public void A_bonus_shows_in_the_next_video_also_after_a_load(string screenplay, Kind kind, float least, float most = 0)
    {
        using var game = TestGame.Start(Home);
        TimeManager.get.CheatForceSetTime(4.1f);
        Data.ScreenplayTrees.Init(4);
        game.Play(0.1f);
        float Result()
        {
            (Data.vidoraChannel.followers, Data.subs.SubsEngagement) = (50_000, 50);
            Data.trends.ResetDailyTrends();
            game.Random.Seed(1);
            var video = Projects.Published(video => video.screenplay = video.screenplay_name = screenplay);
            return kind switch
            {
                Kind.Engagement => video.views_followers,
                Kind.Subs => video.new_followers_hidden,
                Kind.Money => video.money_hidden,
                _ => video.ExpectedViews,
            };
        }
        game.Learn(NodeOf(screenplay));
        float plain = Result();
        Assert.Equal(plain, Result());

        game.Learn(NodeOf(screenplay), bonuses: 1);
        float better = Result();
        game.Reload();

        // Most say by how much: a fifth more money is a fifth more money.
        Assert.InRange(better / plain, least - 0.005f, Math.Max(least, most) + 0.005f);
        Assert.Equal(better, Result());
    }

    [Fact]
    public void A_streams_bonuses_count_while_it_is_live()
    {
        using var game = TestGame.Start(Home);
        Data.db.DroneFeatureUnlocked.Save(new DroneFeatureUnlocked { value = DroneFeature.IA });
        var chat = Screenplay.Load("LiveChat")!;
        (int Viewers, int Followers) Figures(int followers = 100_000)
        {
            Data.vidoraChannel.followers = followers;
            var stream = new Streaming
            {
                screenplay = chat.Name,
                gainedSubs = 1000,
                numCompletedEmoji = 4,
            };
            return (StreamAudience.InitialViewers([], chat), StreamRewards.Pay(stream, chat.CurrentLevel!).Followers);
        }
        game.Learn(NodeOf(chat.Name));
        var (plain, tiny) = (Figures(), Figures(followers: 10));
        game.Learn(NodeOf(chat.Name), bonuses: 3);
        var better = Figures();
        Assert.Equal(tiny.Viewers + 1, Figures(followers: 10).Viewers);
        Assert.Equal((1.15f, 1.15f), (MathF.Round((float)better.Viewers / plain.Viewers, 2), MathF.Round((float)better.Followers / plain.Followers, 2)));
    }

    [Fact]
    public void Every_tier_of_a_workbench_improves_something()
    {
        using var game = TestGame.Start(Home);
        var trees = Data.WorkbenchTrees;
        var take = game.Assets.Load<VideoCreationData>("VideoBeingMade")!;
        var (screenplays, places) = (game.Assets.LoadAll<Screenplay>("Screenplays"), game.Assets.LoadAll<GameStateCapturable>("GameStates"));
        float GoalsAt(GameStateBase place)
        {
            take.entryGameState = place;
            return trees.GetBonusEmojis(1);
        }
        float Figure(BaseUnlockEffectData effect) =>
            effect switch
            {
                WorkbenchEffectData => -places.Sum(GoalsAt),
                ScreenplayMinStarsEffectData => screenplays.Sum(screenplay => trees.GetMinStarsBonus(0, screenplay)),
                TimeReductionEffectData => -trees.GetVideoEditTime(1),
                ExtraStarsAudioEffectData => trees.GetAudioStars(1),
                UnlockItemsEffectData sale => sale.unlockItems.Count(item => Data.db.UnlockedItems.IsUnlocked(item.ToString())),
                _ => throw new InvalidOperationException($"No rule asks a workbench for {effect}"),
            };
        float[] Figures(WorkbenchNodeData tier) =>
            [.. tier.bonusEffectsPerLvl.Select(Figure), .. tier.parameters.Keys.Select(key => (float)Data.db.WorkbenchConfig.GetConfigValue(key))];

        foreach (var tier in trees.workbenchTrees.SelectMany(tree => tree.Nodes).Cast<WorkbenchNodeData>())
        {
            var before = Figures(tier);
            game.Learn(tier);
            Assert.True(before.Length > 0 && Figures(tier).Zip(before).All(pair => pair.First > pair.Second), tier.Name);
        }
        Assert.Equal(1, GoalsAt(places.Single(place => place.Name == "GameStateCapturable")));
        Assert.Equal(3, trees.GetMinStarsBonus(3, Screenplay.Load("Gameplay")));
    }

    [Fact]
    public void A_night_teaches_the_free_screenplays_and_a_load_keeps_bonuses_and_points()
    {
        using var game = TestGame.Start(Home);
        TimeManager.get.CheatForceSetTime(2.1f);
        bool isMorning = false;
        Data.ProcessEndDay(() => isMorning = true);
        game.PlayUntil(() => isMorning);
        Assert.True(NodeOf("Gameplay").IsUnlocked);
        game.Learn(NodeOf("Review"), bonuses: 3);
        float points = Talents.GetTalentPoints();

        game.Reload();

        Assert.Equal(150, Data.ScreenplayTrees.AddBonusMoney(100, Screenplay.Load("Review")));
        Assert.Equal(points, Talents.GetTalentPoints());
    }

    [Fact]
    public void The_app_sells_after_asking_and_says_what_is_missing()
    {
        using var game = TestGame.Start(Home);
        TimeManager.get.CheatForceSetTime(4.1f);
        var refusals = game.HearRefusals();
        Data.ScreenplayTrees.Init(4);
        Talents.SetTalentPoints(4);
        Data.money.SetMoney(10);
        game.OpenScreen<UISkills>(ItemStates.Skills);

        game.Click("LostReelsNode");
        Assert.False(UIManager.get.popups.IsAsking);
        game.Click("ReviewNode");
        game.Play(0.4f);
        Assert.True(game.Shows("Unlock “Book review” for 2 skill points?"));
        game.Click("No");
        game.Play(0.6f);
        Assert.Equal(4, Talents.GetTalentPoints());
        game.ClickAndAnswer("ReviewNode", "Yes");
        game.Press(Key.Enter);
        game.Play(0.4f);
        game.Press(Key.Enter);
        game.Play(0.6f);
        Assert.Equal((1, 1), (NodeOf("Review").OwnedEffects, (int)Talents.GetTalentPoints()));
        Assert.False(UIManager.get.popups.IsAsking);
        game.KeepPicture("skills");

        game.Click("ReviewNode");
        game.Click("Studio");
        game.Play(0.2f);
        game.Click("ComputerTier1");
        Assert.Equal("You need more skill points.", game.Scenes.FindAll<UICommonErrorMessage>().Single().ErrorMessage);
        game.KeepPicture("skills-studio");
        Assert.Equal(["_error_no_enough_talent_points", "_error_not_enough_money"], refusals);
        Assert.Equal((1, 10), (Talents.GetTalentPoints(), Data.money.GetMoney()));
    }

    [Fact]
    public void A_workbench_tells_the_room_that_it_has_now()
    {
        using var game = TestGame.Start(Home);
        WorkbenchTreeData.Grant(new() { [WorkbenchParamKey.GamingStorageSpace] = 12 });
        game.OpenScreen<UISkills>(ItemStates.Skills);
        game.Press(Key.E);
        game.Play(0.5f);
        Assert.True(game.Shows("Games on the shelf: 12\nConsoles: 1"));
    }

    [Fact]
    public void Room_from_the_home_and_from_the_skills_is_paid_for_once()
    {
        using var game = TestGame.Start(Home);
        var (first, third) = (TreeOf("Workbench_PC").Nodes.First(), TreeOf("Workbench_PC").Nodes.ElementAt(2));
        Assert.True(first.CanPurchase);
        Inventory.LoadItemPrefab("item_room_parts_2")!.Get<StorageUpgrade>()!.Install();
        Assert.Equal((true, false, true), (first.IsUnlocked, first.CanPurchase, first.nextNodes[0].CanPurchase));

        Inventory.LoadItemPrefab("item_room_parts_4")!.Get<StorageUpgrade>()!.Install();
        Assert.Equal((false, true), (third.IsUnlocked, third.CanPurchase));
        game.OpenScreen<UISkills>(ItemStates.Skills);
        game.Click("Studio");
        game.Play(0.3f);
        EventSystem.Current.Select(game.Scenes.FindObject("ComputerTier3"));
        game.Play(0.2f);
        Assert.True(game.Shows($"Sockets for parts: {Data.inventory.GetHardwareMaxStorage(4)} (yours already)"));

        game.Learn(TreeOf("Workbench_Gaming").Nodes.First());
        Assert.True(Inventory.LoadItemPrefab("item_room_games_2")!.Get<StorageUpgrade>()!.IsReached);
    }

    [Fact]
    public void Who_paid_for_a_lesson_gets_the_points_back_when_the_story_teaches_it()
    {
        using var game = TestGame.Start(Home);
        var lesson = (UnlockScreenplayAction)game.Assets.ReadText("<UnlockScreenplayAction screenplay='Screenplays/Lookbook' />")!;
        game.Learn(NodeOf("Lookbook"));
        float points = Talents.GetTalentPoints();
        lesson.ExecuteAction();
        Assert.Equal(points + NodeOf("Lookbook").talentPointsCost, Talents.GetTalentPoints());
    }

    [Fact]
    public void Only_what_can_be_made_is_sold_and_suggested()
    {
        using var game = TestGame.Start(Home);
        string[] Suggested() =>
            [.. Enumerable.Range(0, 300).Select(_ => Data.db.ScreenplayDiscovery.GetNotSoRandomDiscoveredScreenplay([])!.Name).Distinct().Order()];
        Data.db.ScreenplayDiscovery.DeleteData();
        foreach (string name in (string[])["JustChatting", "Recipe", "LiveGaming", "Vod_Screenplay_19"])
            Screenplay.Load(name)!.Discover();
        Assert.Equal(["JustChatting"], Suggested());
        Assert.False(NodeOf("Vod_Screenplay_19").CanPurchase);

        Data.db.DroneFeatureUnlocked.Save(new DroneFeatureUnlocked { value = DroneFeature.Streaming });
        Assert.Equal(["JustChatting", "Vod_Screenplay_19"], Suggested());
        Assert.True(NodeOf("Vod_Screenplay_19").CanPurchase);
    }

    [Fact]
    public void A_pad_reaches_the_last_tab_and_buys_a_workbench()
    {
        using var game = TestGame.Start(Home, language: "es");
        TimeManager.get.CheatForceSetTime(4.1f);
        Talents.SetTalentPoints(2);
        Data.money.SetMoney(900);
        game.OpenScreen<UISkills>(ItemStates.Skills);

        foreach (
            var button in (GamepadButton[])
                [GamepadButton.RightShoulder, GamepadButton.RightShoulder, GamepadButton.Down, GamepadButton.South, GamepadButton.South]
        )
        {
            game.Press(button);
            game.Play(0.5f);
        }
        game.KeepPicture("skills-pad");

        Assert.True(TreeOf("Workbench_PostpoAudio").IsBought);
    }

    [Fact]
    public void The_lesson_gives_the_gaming_corner_away_without_a_question_and_sells_nothing_else()
    {
        using var game = TestGame.Start(Home);
        Screenplay.Load("Gameplay")!.Discover();
        Data.db.Variable.SetVariable("intro_block_skills_app", 1);
        game.OpenScreen<UISkills>(ItemStates.Skills);
        game.KeepPicture("skills-lesson");

        game.Click("GamingTree");
        game.Play(0.5f);
        Assert.False(UIManager.get.popups.IsAsking);
        Assert.Equal((1, 0), (game.Count("Workbench_Gaming", InventorySpace.WorkbenchUnused), Talents.GetTalentPoints()));

        Talents.SetTalentPoints(5);
        game.Click("GamingTier1");
        Assert.False(UIManager.get.popups.IsAsking || game.CanClick("Screenplays"));
        Assert.True(game.Shows("First install your gaming corner at home."));

        game.Click("GamingTree");
        game.WaitForState(HouseStates.Edit);
        game.Play(1);
        game.KeepPicture("skills-install");
        // Putting it back loses nothing, and shows that the player has the controls.
        game.Press(Key.Escape);
        game.Play(1);
        Assert.Equal((1, false), (game.Count("Workbench_Gaming", InventorySpace.WorkbenchUnused), TreeOf("Workbench_Gaming").IsPlaced));
    }

    [Fact]
    public void A_workbench_that_cannot_be_installed_stays_in_its_box_and_the_player_keeps_the_controls()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var refusals = game.HearRefusals();
        var tree = TreeOf("Workbench_Cooking");
        Talents.SetTalentPoints(2);
        Data.money.SetMoney(320);
        Assert.False(tree.TryUnlockTree());
        Screenplay.Load("Recipe")!.Discover();
        Assert.True(tree.TryUnlockTree());

        tree.InstallWorkbench();

        Assert.Single(refusals);
        Assert.False(tree.IsPlaced);
        game.Press(Key.M);
        game.WaitForState(WorldStates.Map);
    }

    [Fact]
    public void Whoever_buys_a_corner_that_the_home_has_no_room_for_is_told_before()
    {
        using var game = TestGame.Start(Home);
        Talents.SetTalentPoints(2);
        Data.money.SetMoney(900);
        Screenplay.Load("Lookbook")!.Discover();
        game.Give("Workbench_Gaming", InventorySpace.HomeSpace);
        game.OpenScreen<UISkills>(ItemStates.Skills);
        game.Click("Corners");
        foreach (bool isFull in (bool[])[false, true])
        {
            game.Play(0.3f);
            game.Click("FashionTree");
            game.Play(0.5f);
            game.KeepPicture($"skills-corner-{isFull}");
            Assert.Equal(isFull, game.Scenes.FindAll<Label>().Exists(label => label.Text.Contains("No room for another corner")));
            game.Click("No");
            game.Give("Workbench_Cooking", InventorySpace.HomeSpace);
        }
    }

    [Fact]
    public void Karma_remembers_its_highest_ranks_and_when_it_changed_sides()
    {
        using var game = TestGame.Start(Home);
        TimeManager.get.CheatForceSetTime(3.25f);
        var progress = Data.progress;

        progress.AddKarmaSelfless(-60);
        Assert.Equal((2, 0f), (progress.SelflessRank, Data.saveGame.karma_change_date));
        progress.AddKarmaGreedy(500);

        Assert.Equal((-100, 3, 0, 2), (progress.KarmaLevel, progress.GreedyRank, progress.SelflessRank, progress.MaxSelflessRank));
        Assert.Equal(3.25f, Data.saveGame.karma_change_date);
    }
}
