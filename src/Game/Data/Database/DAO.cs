/*
 * Builds the tables of a game and moves them to and from one text. The constructor creates each
 * table, keeps them in a fixed order and indexes them by name. Load cuts a text into sections and
 * hands the lines to the table named in each heading, while FormatData lets the tables append
 * themselves to a common text. TakeNews pairs the tables of two databases by position. The parsing
 * and writing of rows is left to the tables, and IsReadOnly separates content from what a save
 * consists of.
 */
using System.Globalization;
using System.Text;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

/// <summary>The database of one game: all content and all state of the player, as tables in memory.</summary>
public sealed class DAO
{
    /// <summary>
    /// Filled once at the end of the constructor from the names the tables give themselves; Load
    /// finds the table of a heading through it.
    /// </summary>
    readonly Dictionary<string, IDAOTable> byName;

    /// <summary>
    /// Tables receive this object while it is still being built. They are created from top to
    /// bottom of the list, so in a table's constructor the properties of later tables, the list
    /// itself and the name index are still null. A table may keep the reference, but must not look
    /// up others through it until later. A new table needs both a property and an entry in the
    /// list: without the entry its property stays null, and it is neither loaded nor written.
    /// </summary>
    public DAO()
    {
        // Makes formatting and parsing that name no culture follow the table format too. The
        // setting belongs to the current thread and stays after the constructor returns, which is
        // why Load and FormatData, which may run on another thread, set it again.
        CultureInfo.CurrentCulture = Cells.Culture;

        // Tables are written in this order.
        tables =
        [
            Achievements = new(this),
            Badges = new(this),
            Brand = new(this),
            BrandBalance = new(this),
            ChallengeTypes = new(this),
            ChannelGeneration = new(this),
            ClickbaitEffects = new(this),
            ComputerStage = new(this),
            Dances = new(this),
            FameBalance = new(this),
            FameLevelDifficulty = new(this),
            FameStreaming = new(this),
            FollowersBalance = new(this),
            GameBalance = new(this),
            GoalsBalance = new(this),
            GoalsMilestones = new(this),
            HackingEffectsGameBalance = new(this),
            HomeSetupBonuses = new(this),
            HomeSetupGameBalance = new(this),
            ItemCollectionsData = new(this),
            ItemData = new(this),
            ItemSets = new(this),
            MissionBalance = new(this),
            NetworkCCBalance = new(this),
            NetworkRoom = new(this),
            NetworkUpgrade = new(this),
            NetworkUpgradeLevel = new(this),
            Presences = new(this),
            RandomNameGenerator = new(this),
            ReactionEffects = new(this),
            Record_ClipsDeck = new(this),
            Scene = new(this),
            SetupScore = new(this),
            Skills = new(this),
            SocialInteractions = new(this),
            SocialRelationLevels = new(this),
            StreamingChatLog = new(this),
            StreamingCommentFormules = new(this),
            StreammingInputPatterns = new(this),
            SubscribersTier = new(this),
            SubsEngagement = new(this),
            TrendData = new(this),
            TrendInvestigationLevels = new(this),
            TrendRating = new(this),
            TrendVariationData = new(this),
            VideoClipBalance = new(this),
            VideoEffectBalance = new(this),
            VideoProgressionBalance = new(this),
            VideoTrendsBalance = new(this),
            WorldMapScene = new(this),
            WorldMapSpot = new(this),
            Clipcaster = new(this),
            ClipcasterLevelBalance = new(this),
            AudioPlayables = new(this),
            BrandProgress = new(this),
            Channel = new(this),
            CityTalents = new(this),
            CollectionsInventory = new(this),
            CurrentBadges = new(this),
            CurrentChallenges = new(this),
            DailyOrders = new(this),
            DancesUnlocked = new(this),
            DaysFrameHappns = new(this),
            DroneFeatureUnlocked = new(this),
            FountainAmount = new(this),
            GlitchStreamers = new(this),
            GoalsMilestonesUnlocked = new(this),
            Inventory = new(this),
            ItemDiscounts = new(this),
            ItemDynamicData = new(this),
            ItemSetsUnlocked = new(this),
            ItemUseData = new(this),
            MissionState = new(this),
            MissionStateParams = new(this),
            NetworkRoomUnlocked = new(this),
            NetworkUpgradeUnlocked = new(this),
            NetworkVideo = new(this),
            Notification = new(this),
            PresencesData = new(this),
            PurchasedItems = new(this),
            ReactionUnlocked = new(this),
            ReadItems = new(this),
            SaveGame = new(this),
            SaveGameEnergy = new(this),
            ScreenplayDiscovery = new(this),
            SkillsData = new(this),
            StoreItems = new(this),
            TrendInvestigation = new(this),
            TrendVariation = new(this),
            UITracking = new(this),
            UnlockedItems = new(this),
            SocivaFollower = new(this),
            SocivaPostDB = new(this),
            SocivaTrend = new(this),
            Variable = new(this),
            VariableString = new(this),
            Video = new(this),
            VideoClip = new(this),
            VideoEffectPurchase = new(this),
            VideoItem = new(this),
            VideoTrend = new(this),
            WeatherSeason = new(this),
            WorkbenchConfig = new(this),
            WorkbenchesTiers = new(this),
            WorldMapData = new(this),
            ClipcasterBody = new(this),
            ClipcasterData = new(this),
            ClipcasterHeartScene = new(this),
            ClipcastersGift = new(this),
            ClipcasterSocialInteractions = new(this),
        ];
        // Has to come after the list is complete. Two tables with the same name make ToDictionary
        // throw, so a clash shows as soon as a database is created.
        byName = tables.ToDictionary(table => table.GetName());
    }

    /// <summary>
    /// The order matters beyond the layout of the text: TakeNews matches the tables of two
    /// databases by their position here.
    /// </summary>
    public IReadOnlyList<IDAOTable> tables { get; }

    // Shipped content.
    public AchievementsDAO Achievements { get; }
    public BadgesDAO Badges { get; }
    public BrandDAO Brand { get; }
    public BrandBalanceDAO BrandBalance { get; }
    public ChallengeTypesDAO ChallengeTypes { get; }
    public ChannelGenerationDAO ChannelGeneration { get; }
    public ClickbaitEffectsDAO ClickbaitEffects { get; }
    public ComputerStageDAO ComputerStage { get; }
    public DancesDAO Dances { get; }
    public FameBalanceDAO FameBalance { get; }
    public FameLevelDifficultyDAO FameLevelDifficulty { get; }
    public FameStreamingDAO FameStreaming { get; }
    public FollowersBalanceDAO FollowersBalance { get; }
    public GameBalanceDAO GameBalance { get; }
    public GoalsBalanceDAO GoalsBalance { get; }
    public GoalsMilestonesDAO GoalsMilestones { get; }
    public HackingEffectsGameBalanceDAO HackingEffectsGameBalance { get; }
    public HomeSetupBonusesDAO HomeSetupBonuses { get; }
    public HomeSetupGameBalanceDAO HomeSetupGameBalance { get; }
    public ItemCollectionsDataDAO ItemCollectionsData { get; }
    public ItemDataDAO ItemData { get; }
    public ItemSetsDAO ItemSets { get; }
    public MissionBalanceDAO MissionBalance { get; }
    public NetworkCCBalanceDAO NetworkCCBalance { get; }
    public NetworkRoomDAO NetworkRoom { get; }
    public NetworkUpgradeDAO NetworkUpgrade { get; }
    public NetworkUpgradeLevelDAO NetworkUpgradeLevel { get; }
    public PresencesDAO Presences { get; }
    public RandomNameGeneratorDAO RandomNameGenerator { get; }
    public ReactionEffectsDAO ReactionEffects { get; }
    public Record_ClipsDeckDAO Record_ClipsDeck { get; }
    public SceneDAO Scene { get; }
    public SetupScoreDAO SetupScore { get; }
    public SkillsDAO Skills { get; }
    public SocialInteractionsDAO SocialInteractions { get; }
    public SocialRelationLevelsDAO SocialRelationLevels { get; }
    public StreamingChatLogDAO StreamingChatLog { get; }
    public StreamingCommentFormulesDAO StreamingCommentFormules { get; }
    public StreammingInputPatternsDAO StreammingInputPatterns { get; }
    public SubscribersTierDAO SubscribersTier { get; }
    public SubsEngagementDAO SubsEngagement { get; }
    public TrendDataDAO TrendData { get; }
    public TrendInvestigationLevelsDAO TrendInvestigationLevels { get; }
    public TrendRatingDAO TrendRating { get; }
    public TrendVariationDataDAO TrendVariationData { get; }
    public VideoClipBalanceDAO VideoClipBalance { get; }
    public VideoEffectBalanceDAO VideoEffectBalance { get; }
    public VideoProgressionBalanceDAO VideoProgressionBalance { get; }
    public VideoTrendsBalanceDAO VideoTrendsBalance { get; }
    public WorldMapSceneDAO WorldMapScene { get; }
    public WorldMapSpotDAO WorldMapSpot { get; }
    public ClipcasterDAO Clipcaster { get; }
    public ClipcasterLevelBalanceDAO ClipcasterLevelBalance { get; }

    // The state of the player.
    public AudioPlayablesDAO AudioPlayables { get; }
    public BrandProgressDAO BrandProgress { get; }
    public ChannelDAO Channel { get; }
    public CityTalentsDAO CityTalents { get; }
    public CollectionsInventoryDAO CollectionsInventory { get; }
    public CurrentBadgesDAO CurrentBadges { get; }
    public CurrentChallengesDAO CurrentChallenges { get; }
    public DailyOrdersDAO DailyOrders { get; }
    public DancesUnlockedDAO DancesUnlocked { get; }
    public DaysFrameHappnsDAO DaysFrameHappns { get; }
    public DroneFeatureUnlockedDAO DroneFeatureUnlocked { get; }
    public FountainAmountDAO FountainAmount { get; }
    public GlitchStreamersDAO GlitchStreamers { get; }
    public GoalsMilestonesUnlockedDAO GoalsMilestonesUnlocked { get; }
    public InventoryDAO Inventory { get; }
    public ItemDiscountsDAO ItemDiscounts { get; }
    public ItemDynamicDataDAO ItemDynamicData { get; }
    public ItemSetsUnlockedDAO ItemSetsUnlocked { get; }
    public ItemUseDataDAO ItemUseData { get; }
    public MissionStateDAO MissionState { get; }
    public MissionStateParamsDAO MissionStateParams { get; }
    public NetworkRoomUnlockedDAO NetworkRoomUnlocked { get; }
    public NetworkUpgradeUnlockedDAO NetworkUpgradeUnlocked { get; }
    public NetworkVideoDAO NetworkVideo { get; }
    public NotificationDAO Notification { get; }
    public PresencesDataDAO PresencesData { get; }
    public PurchasedItemsDAO PurchasedItems { get; }
    public ReactionUnlockedDAO ReactionUnlocked { get; }
    public ReadItemsDAO ReadItems { get; }
    public SaveGameDAO SaveGame { get; }
    public SaveGameEnergyDAO SaveGameEnergy { get; }
    public ScreenplayDiscoveryDAO ScreenplayDiscovery { get; }
    public SkillsDataDAO SkillsData { get; }
    public StoreItemsDAO StoreItems { get; }
    public TrendInvestigationDAO TrendInvestigation { get; }
    public TrendVariationDAO TrendVariation { get; }
    public UITrackingDAO UITracking { get; }
    public UnlockedItemsDAO UnlockedItems { get; }
    public SocivaFollowerDAO SocivaFollower { get; }
    public SocivaPostDBDAO SocivaPostDB { get; }
    public SocivaTrendDAO SocivaTrend { get; }
    public VariableDAO Variable { get; }
    public VariableStringDAO VariableString { get; }
    public VideoDAO Video { get; }
    public VideoClipDAO VideoClip { get; }
    public VideoEffectPurchaseDAO VideoEffectPurchase { get; }
    public VideoItemDAO VideoItem { get; }
    public VideoTrendDAO VideoTrend { get; }
    public WeatherSeasonDAO WeatherSeason { get; }
    public WorkbenchConfigDAO WorkbenchConfig { get; }
    public WorkbenchesTiersDAO WorkbenchesTiers { get; }
    /// <summary>
    /// DataManager.IsSettled looks here for the row of the town centre, and its presence is what
    /// marks a player as having a home.
    /// </summary>
    public WorldMapDataDAO WorldMapData { get; }
    public ClipcasterBodyDAO ClipcasterBody { get; }
    public ClipcasterDataDAO ClipcasterData { get; }
    public ClipcasterHeartSceneDAO ClipcasterHeartScene { get; }
    public ClipcastersGiftDAO ClipcastersGift { get; }
    public ClipcasterSocialInteractionsDAO ClipcasterSocialInteractions { get; }

    /// <summary>Adds the rows of a table text to the tables; rows of the same key are replaced.</summary>
    /// <returns>How many tables had a section in it.</returns>
    public int Load(ReadOnlySpan<char> data)
    {
        // Set before the first line is handed on, so that the tables parse under the table culture
        // whatever thread calls this.
        CultureInfo.CurrentCulture = Cells.Culture;
        // Stays null before the first heading and within a section whose name is unknown; the
        // lines there are skipped without an error.
        IDAOTable? table = null;
        // True from a heading until the next line that is not empty, which holds the column names.
        bool namesFollow = false;
        // Counts headings, not distinct tables: a text with two known headings and one unknown
        // gives 2, and a table that appears twice counts twice.
        int sections = 0;
        // Split yields ranges into the text, so the lines are not copied, which matters for a text
        // that holds a whole game.
        foreach (var range in data.Split('\n'))
        {
            // Removes the carriage return of Windows line ends. Tabs must survive, because a tab
            // at either end of a row marks an empty cell; trimming all white space would shift or
            // drop cells.
            var line = data[range].Trim("\r\n");
            // Checked before anything else, so a row must not begin with ### itself, or it would
            // be taken for a heading and end the section.
            if (line.StartsWith("###"))
            {
                // Closes the previous section before table is replaced. At the first heading, or
                // after an unknown section, there is nothing to close.
                table?.FinishLoad();
                // The name must follow the ### directly and match exactly, since neither spaces
                // nor case are evened out.
                table = GetTableByName(line[3..].ToString());
                namesFollow = true;
                // Counted at the heading, so a section without rows counts as well. A result of 0
                // means that no known table was found in the text.
                if (table != null)
                    sections++;
            }
            else if (table != null && !line.IsEmpty)
            {
                // Column names come with each section, so the table is told them before its first
                // row. An empty line between the two does no harm, as it never gets this far and
                // leaves the flag set.
                if (namesFollow)
                    table.FillTranslator(line);
                else
                    table.AddParseData(line);
                // Cleared after the names line, so the lines up to the next heading go in as rows.
                namesFollow = false;
            }
        }
        // No heading follows the last section, so it has to be closed here.
        table?.FinishLoad();
        return sections;
    }

    /// <summary>Adds the rows of a new game that an older save lacks.</summary>
    public void TakeNews(DAO shipped)
    {
        // Pairing by position is sound because both databases come from the same constructor and
        // so list the same tables in the same order. Read-only tables are passed over: they hold
        // content rather than the player's state.
        foreach (var (mine, theirs) in tables.Zip(shipped.tables))
            if (!mine.IsReadOnly())
                mine.TakeNews(theirs);
    }

    /// <summary>The table text of all tables, or only of those that a save consists of.</summary>
    public string FormatData(bool onlyDynamic)
    {
        // Numbers must not be written with, say, a decimal comma from the player's system, or the
        // text could not be read back under the table culture.
        CultureInfo.CurrentCulture = Cells.Culture;
        var text = new StringBuilder();
        // Whether a table goes into a save is decided by its IsReadOnly, not by the group its
        // property stands in above. With onlyDynamic false, the read-only content is written too.
        // The tables append to the same builder in list order.
        foreach (var table in tables)
            if (!onlyDynamic || !table.IsReadOnly())
                table.FormatData(text);
        return text.ToString();
    }

    /// <summary>
    /// Gives null for an unknown name, which Load relies on to skip a section. The name itself must
    /// not be null, as the dictionary throws for that.
    /// </summary>
    public IDAOTable? GetTableByName(string tablename) => byName.GetValueOrDefault(tablename);
}
