using System.Globalization;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    static readonly LocaleKey damaged = LocaleKey.Parse("_ui_error_loadgame_damaged"),
        tooNew = LocaleKey.Parse("_ui_error_loadgame_too_new"),
        badInstall = LocaleKey.Parse("_ui_error_loadgame_installation");

    Action? onFinished;

    /// <summary>
    /// Why the last game could not be loaded; none when it could. The main menu asks once, and tells the player:
    /// while a game loads there is no interface yet.
    /// </summary>
    public static LocaleKey? TakeLoadFailure()
    {
        var failure = GameHost.Current.Get<Failure>();
        var message = failure.Message;
        failure.Message = null;
        return message;
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        if (!Host.Scenes.Active.Name.Contains("MainMenu"))
        {
            UpdateGameData(_onFinished);
            return;
        }
        db = DAOLoader.CreateNewDB();
        _onFinished?.Invoke();
    }

    /// <summary>
    /// Loads the slot of the current game, or begins a new game when there is none. If the slot or the shipped tables
    /// are damaged, nothing is called back and nothing written: the game returns to the main menu.
    /// </summary>
    public void UpdateGameData(Action? onComplete)
    {
        onFinished = onComplete;
        string game = $"UpdateGameData( {GameManager.GameId} )";
        Log.Info($"{game} :: Loading local game...");
        var slots = SaveGamedataManager.get;
        slots.LoadGamedata(
            GameManager.GameId,
            read =>
            {
                Log.Info($"{game} :: Loaded game: {read.Data?.Length.ToString(CultureInfo.InvariantCulture) ?? "data null"}");
                bool isListed = slots.GetAllSavegamesMeta().Exists(meta => meta.GameId == GameManager.GameId);
                if (read.IsError && (isListed || read.ResultCode != EFileResult.FileNotFound))
                    FailLoad(damaged, $"{game} :: The slot cannot be read: {read.ResultCode}");
                else if (read.Data is { } data)
                    LoadSlot(game, data);
                else
                {
                    Log.Info($"{game} :: Data null -> CreateNewDB");
                    if (UseDatabase(DAOLoader.CreateNewDB(), game))
                        CreateDefaultData();
                }
            }
        );
    }

    void LoadSlot(string game, byte[] data)
    {
        if (DAOLoader.LoadDB(data) is not { } loaded)
        {
            FailLoad(damaged, $"{game} :: The slot is damaged");
            return;
        }
        if (!UseDatabase(loaded, game))
            return;
        if (db.SaveGame.GetByID(1) is { } row)
        {
            if (FindProblem(row) is { } problem)
            {
                FailLoad(problem, $"{game} :: The slot of the version '{row.version}' is refused: {problem.key}");
                return;
            }
            Log.Info($"{game} :: SaveGame OK -> LoadData");
            saveGame = row;
            if (SaveVersion.NumberOf(row.version) >= SaveVersion.NumberOf(Host.Device.Version))
                LoadData(news: null);
            else if (DAOLoader.ReadNewGame() is { } news)
                LoadData(news);
            else
                FailLoad(badInstall, $"{game} :: What is new since the version '{row.version}' cannot be read");
            return;
        }
        Log.Info($"{game} :: SaveGame null -> CreateDefaultData");
        if (SaveGamedataManager.get.KeepCopy(GameManager.GameId, data))
            CreateDefaultData();
        else
            FailLoad(damaged, $"{game} :: The slot's data cannot be kept");
    }

    /// <summary>What keeps a whole save from being played.</summary>
    LocaleKey? FindProblem(SaveGame row)
    {
        // A save from a newer version is refused: the next night would drop the tables and columns that this one doesn't know.
        if (SaveVersion.NumberOf(row.version) > SaveVersion.NumberOf(Host.Device.Version))
            return tooNew;
        return db.Channel.GetByOwner(row.clipcaster) == null || db.Inventory.Count == 0 || db.Variable.Count == 0 ? damaged : null;
    }

    /// <summary>Without the shipped catalogue a load would delete all the player owns, and the next save make it final.</summary>
    bool UseDatabase(DAO database, string game)
    {
        if (database.ItemData.Count == 0)
        {
            FailLoad(badInstall, $"{game} :: The shipped tables cannot be read");
            return false;
        }
        db = database;
        saveGame = null!;
        return true;
    }

    void FailLoad(LocaleKey message, string reason)
    {
        Log.Error(reason);
        db = new DAO();
        saveGame = null!;
        onFinished = null;
        Host.Get<Failure>().Message = message;
        // The root is still bringing this manager up; it goes when that call has returned.
        Host.Tasks.Start(BackToMenu());

        static IEnumerator<Wait?> BackToMenu()
        {
            yield return null;
            Loader.LoadMainMenu();
        }
    }

    /// <param name="news">What a new game starts with, for a save from an earlier version: it is given once what it lacks.</param>
    void LoadData(DAO? news)
    {
        vidoraChannel = db.Channel.GetByOwner(saveGame.clipcaster)!;
        clipcaster = db.Clipcaster.GetByID(saveGame.clipcaster)!;
        db.ClipcasterData.Initialize();
        if (news != null)
        {
            db.TakeNews(news);
            db.Channel.AddCreators();
            db.Channel.RecalculateRanking();
            GiveStartingCards();
            TeachStartingScreenplays();
        }
        new SaveGameMigration(this).Run();
        db.ClipcasterHeartScene.Initialize();
        inventory.CheckInitialHardwareComponents();
        inventory.CheckNonInitialHardwareObsolescence();
        trends.InitInvestigations(db);
        hackerEffects.currentHackerEffect = saveGame.hacker_effect;
        foreach (var collection in db.ItemCollectionsData.Fill())
            if (
                collection.unlock == UnlockType.Mission
                && db.MissionState.First(state => state.complete && state.mission_name == collection.missionName) != null
            )
                db.CollectionsInventory.Unlock(collection.id);
        InitializeComplete();
    }

    void CreateDefaultData()
    {
        if (Missions.SkippedStory.IsWanted)
            Missions.SkippedStory.Load().ApplyTo(db);
        db.ClipcasterData.Initialize();
        db.ClipcasterHeartScene.Initialize();
        saveGame = db.SaveGame.Initialize();
        energy.CreateDBData(db);
        clipcaster = db.Clipcaster.GetByID(saveGame.clipcaster)!;
        vidoraChannel = db.Channel.Initialize();
        talentPoints.Init();
        inventory.CreateDefaultData();
        foreach (var item in GetStartupDressing(clipcaster.sex))
            db.Inventory.AddItem(item, 1, InventorySpace.CurrentDressing, equipped: true, checkClothDuplication: false);
        GiveStartingCards();
        if (QuorelController.Instance.OrNull() is { IsInitialized: false } root)
            root.OnInitialized += CreateInitialTrends;
        else
            CreateInitialTrends();
        trends.InitInvestigations(db);
        InitializeComplete();
    }

    /// <summary>What the catalogue offers depends on the date, and the clock starts after the data.</summary>
    void SortOutFurniture()
    {
        QuorelController.Instance.OnInitialized -= SortOutFurniture;
        inventory.CheckFurniture();
    }

    /// <summary>How many sofas stand in the Depot depends on the date, too.</summary>
    void SeatDealers()
    {
        QuorelController.Instance.OnInitialized -= SeatDealers;
        network.FillSofas();
    }

    void CreateInitialTrends()
    {
        if (QuorelController.Instance.OrNull() is { } root)
            root.OnInitialized -= CreateInitialTrends;
        trends.UpdateVariations();
        trends.ResetDailyTrends();
        TeachStartingScreenplays();
    }

    void GiveStartingCards()
    {
        foreach (var card in ReactionUnlockedDAO.Cards)
            if (card.availability == CardAvailability.OnStart && !db.ReactionUnlocked.IsUnlocked(card.Name))
                db.ReactionUnlocked.Save(new ReactionUnlocked { reaction_name = card.Name, viewed = true });
    }

    void TeachStartingScreenplays()
    {
        foreach (var screenplay in Host.Assets.LoadAll<Screenplay>("Screenplays"))
            if (screenplay.discoveryType == ScreenplayDiscoveryType.AlwaysAvailable)
                screenplay.Discover();
    }

    void InitializeComplete()
    {
        LocaleManager.SetGameVar("player", clipcaster?.name ?? "");
        LocaleManager.SetGameVar("drone", drone.DroneName);
        RemoveOrphans();
        RepairHousemate();
        SocialRelationsManager.NamePartner(db);
        ScenePaths.get?.LockOtherHomePaths(saveGame.current_town);

        inventory.Init();
        talentPoints.Init();
        energy.Init(db);
        videosQueue.Init(db, vidoraChannel);
        progress.Init();
        network.Init();
        streaming.Init();
        WorkbenchTrees.Init();
        ScreenplayTrees.Init(saveGame.time);
        if (QuorelController.Instance.OrNull() is { IsInitialized: false } root)
        {
            root.OnInitialized += SortOutFurniture;
            root.OnInitialized += SeatDealers;
        }
        InitFlags();
        timeUpdateVideos.AddListener(this);
        StartingDateTime = Host.Clock.UtcNow;
        db.GoalsMilestonesUnlocked.SetInitDayValues(saveGame.Setup_worth, saveGame.Network_worth, vidoraChannel?.ranking ?? 0, vidoraChannel?.followers ?? 0);
        LocaleManager.resolveCustomVarsBalance();

        Log.Info($"InitializeComplete( {GameManager.GameId} ) :: Completed savegame loading");
        ReportLog.Send(ReportLog.Reason.Savegame);
        var finished = onFinished;
        onFinished = null;
        finished?.Invoke();
    }

    /// <summary>Rows whose item or video is gone would only cause trouble.</summary>
    void RemoveOrphans()
    {
        db.Inventory.DeleteData(row => Inventory.LoadItemData(new ItemID(row.id_item)) == null);
        db.VideoClip.DeleteData(clip => db.Video.GetByID(clip.video_id) == null);
    }

    /// <summary>A married character lives with the player; a second one cannot be married.</summary>
    void RepairHousemate()
    {
        bool isTaken = db.ClipcasterData.First(state => state.living_with_player) != null;
        foreach (var state in db.ClipcasterData.All(state => state.relation_level == SocialRelationLevel.Married && !state.living_with_player))
        {
            if (isTaken)
                state.relation_level = SocialRelationLevel.Hater;
            else
                state.living_with_player = isTaken = true;
        }
    }

    sealed class Failure
    {
        public LocaleKey? Message;
    }
}
