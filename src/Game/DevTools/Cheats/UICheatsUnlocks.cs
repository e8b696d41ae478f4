/*
 * Unlocks progress by writing it straight to the game's data: onboarding by switching variables to
 * 1, and cards, dances and screenplays through their own tables. Three pickers, filled at start,
 * unlock or activate one thing at a time. The bulk card button and the card picker share
 * UnlockCard, so both announce a card in the same way. Item cheats are in the other half of this
 * partial class and use the same Db.
 */
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.DevTools;

/// <summary>Skips what takes a player hours: the steps of the beginning, and earning cards, screenplays, dances and things.</summary>
public sealed partial class UICheatsUnlocks : Component
{
    /// <summary>The variables that the first day switches on.</summary>
    static readonly string[] firstDay =
    [
        Gates.CharacterMade,
        Gates.FirstVlogRecorded,
        Gates.FirstVideoEdited,
        Gates.FirstWorkbenchPlaced,
        Gates.VidoraApp,
        Gates.Bed,
        Gates.HomeExit,
        Gates.BagKey,
        Gates.FurnishingKey,
        Gates.Editing,
        Gates.RecordingAtComputer,
        Gates.WorkTires,
        Gates.RecordingGames,
    ];

    /// <summary>
    /// Switched on only by the full onboarding cheat, together with the first day's variables and
    /// the gates of the skipped story.
    /// </summary>
    static readonly string[] later =
    [
        Gates.MapApp,
        Gates.SocivaApp,
        Gates.OrdersApp,
        Gates.SkillsApp,
        Gates.CardsApp,
        Gates.DroneApp,
        Gates.LiveApp,
        Gates.ShopApp,
        Gates.DanceKey,
        Gates.StreamingAtBenches,
        Gates.ComputerParts,
        Gates.StreamingAnywhere,
        Gates.MovingFurniture,
        Gates.ChallengesApp,
        "setup_home_active_in_videos",
        Gates.HomePoints,
    ];

    [Authored]
    UICheatsPicker uniqueItemsDropDown = null!,
        unlockReactionsDropDown = null!,
        activateTrendsDropDown = null!;

    static DAO Db => DataManager.get.db;

    /// <summary>
    /// Ends the day through the regular state, so the usual night runs.
    /// </summary>
    public void JumpNextDay() => GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);

    public void UnlockOnboardingFirstDay()
    {
        // The variables are set before the day ends, so that the night and the next morning
        // already find them on.
        SwitchOn(firstDay);
        JumpNextDay();
    }

    /// <summary>Also opens the places and apps that later missions would. The missions themselves go on as they were.</summary>
    public void UnlockOnboarding() => SwitchOn(firstDay.Concat(later).Union(SkippedStory.Load().gates.Select(gate => gate.ToString())));

    public void UnlockAllCards() => ReactionUnlockedDAO.Cards.ForEach(UnlockCard);

    /// <summary>
    /// Goes through all dance ids, including those already unlocked.
    /// </summary>
    public void UnlockAllDances() => Db.Dances.GetIdsList().ForEach(Db.DancesUnlocked.Unlock);

    /// <summary>Teaches all screenplays at their highest level, without the bonuses of the skill trees.</summary>
    public void UnlockAllScreenplays()
    {
        foreach (var screenplay in Host.Assets.LoadAll<Screenplay>("Screenplays"))
        {
            // Discover has to come first: the record fetched by name on the next line is expected
            // to exist afterwards.
            screenplay.Discover();
            // The last entry of levels is taken as the highest, so the list must not be empty and
            // must run upwards. With levels 1, 2 and 3 the record gets level 3, and the tier is
            // set to 1 whatever it was.
            var known = Db.ScreenplayDiscovery.GetByID(screenplay.Name)!;
            (known.tier, known.level) = (1, screenplay.levels[^1].level);
        }
        // Runs once after the loop, when all records have their final tier and level.
        DataManager.get.ScreenplayTrees.Init(TimeManager.get.Time.Value);
    }

    public void FixDron() => DataManager.get.drone.RepairDrone();

    protected override void WhenStarted()
    {
        uniqueItemsDropDown.Offer(UniqueItems, GetUniqueItem);
        // Cards unlocked by now are left out. The list is not rebuilt afterwards, so a card chosen
        // here stays on offer.
        unlockReactionsDropDown.Offer(ReactionUnlockedDAO.Cards.Where(card => !Db.ReactionUnlocked.IsUnlocked(card.Name)), UnlockCard, card => card.Name);
        // The same text sorts the trends and labels them, so the list appears in alphabetical
        // order, ignoring case.
        activateTrendsDropDown.Offer(Db.TrendData.Fill().OrderBy(Describe, StringComparer.OrdinalIgnoreCase), ActivateTrend, Describe);

        static string Describe(TrendData row) => $"{row.trend}/{row.type}/{row.sub_type}";
    }

    /// <summary>
    /// The badge runs out one day from now: unlocked at 12.25, it expires at 13.25.
    /// </summary>
    static void UnlockCard(Reaction card) => Db.ReactionUnlocked.UnlockAndAnnounce(card, badgeExpiry: TimeManager.get.Time.Value + 1);

    /// <summary>Makes a trend as popular as can be for today.</summary>
    static void ActivateTrend(TrendData row) =>
        new TrendQuality
        {
            trend = row.trend,
            qualityLevel = TrendData.TopLevel,
            duration = 1,
        }.ApplyQuality();

    /// <summary>
    /// Each variable is set to 1, not increased, so running it again leaves the same value.
    /// </summary>
    static void SwitchOn(IEnumerable<string> variables)
    {
        foreach (string variable in variables)
            Db.Variable.SetVariable(variable, 1);
    }
}
