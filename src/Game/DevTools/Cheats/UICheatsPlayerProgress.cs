/*
 * Builds one box for each authored numeric or table cheat when the panel starts, and offers
 * buttons for rankings, talents, challenges, screenplays and the house. A numeric box receives two
 * callbacks picked by CheatType, one that sets a figure and one that adds to it. The box parses
 * the text and calls them, so the game's managers are touched only on a button press.
 */
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.DevTools;

/// <summary>What the player owns and is worth, to be changed at will.</summary>
public sealed class UICheatsPlayerProgress : Component
{
    [Authored]
    Template numericCheat = null!;

    [Authored]
    Template tableCheat = null!;

    /// <summary>The boxes hang on this object.</summary>
    [Authored]
    SceneObject playerProgressAnchor = null!;

    /// <summary>
    /// The order of this list is the order in which the boxes are created.
    /// </summary>
    [Authored]
    List<CheatTemplate> playerProgresscheats = [];

    [Authored]
    SceneObject upgradeHouseLevelButton = null!;

    static DataManager Game => DataManager.get;

    /// <summary>Makes the rivals as large as they would be today, which a leap of the clock does not.</summary>
    public void RecalculateRanking() => Game.db.Channel.RegrowRivals((int)TimeManager.get.Time.Value);

    public void ResetTalentPoints() => Game.talentPoints.ResetTalentPoints();

    public void ResetChallenges() => MissionManager.get.ResetChallenges();

    /// <summary>Gives each screenplay the bonuses that its level would bring in an older save.</summary>
    public void ResetTalentLevelSystem()
    {
        // The migration goes first, so that the trees are initialised from the migrated
        // screenplays.
        new SaveGameMigration(Game).MigrateScreenplayLevelToTier();
        Game.ScreenplayTrees.Init(TimeManager.get.Time.Value);
    }

    /// <summary>The player wakes up in the next larger home.</summary>
    public void UpgradeHouseLevel()
    {
        // At the largest home there is no next level, so neither the save nor the day is touched.
        if (!Game.house.HasNextLevel)
            return;
        // The save and the upgrade flag receive the same level, and both must be set before the
        // day ends.
        Game.saveGame.house_level = Game.HomeUpgradeFlag = Game.house.NextLevel;
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
    }

    protected override void WhenStarted()
    {
        // Checked once at start; UpgradeHouseLevel therefore checks again when pressed.
        upgradeHouseLevelButton.SetActive(Game.house.HasNextLevel);
        // The type's name becomes the title of a numeric box, while table boxes get a fixed one.
        // Other template types create nothing here.
        foreach (var cheat in playerProgresscheats)
            if (cheat.templateType == CheatTemplateType.Table)
                tableCheat.Instantiate<UICheatsBoxXlsModifier>(playerProgressAnchor)?.InitCheat("Variable");
            else if (cheat.templateType == CheatTemplateType.Numeric)
                numericCheat
                    .Instantiate<UICheatsBoxNumeric>(playerProgressAnchor)
                    ?.InitCheat(cheat, cheat.type.ToString(), GetNumericCheatChangeCallback(cheat.type), GetNumericCheatAddCallback(cheat.type));
    }

    /// <summary>
    /// Returns the action that makes a figure equal to the typed value, or null for an unknown
    /// type, which leaves the button without effect. Followers and energy are changed by a
    /// difference: typing 500 with 800 followers adds -300. The current figure is read at the
    /// press, not when the box is built. Whole-number figures drop the fraction, so 12.9 becomes
    /// 12.
    /// </summary>
    static Action<float>? GetNumericCheatChangeCallback(CheatType type)
    {
        var data = DataManager.get;
        return type switch
        {
            CheatType.Money => data.money.SetMoney,
            CheatType.Subs => value => data.vidoraChannel.AddFollowers((int)value - data.vidoraChannel.followers),
            CheatType.Energy => value => data.energy.ModifyEnergy(value - data.energy.CurrentEnergy),
            CheatType.VexoTickets => value => data.vexoTicketsManager.SetVexoTickets((int)value),
            CheatType.TalenPoints => value => data.talentPoints.SetTalentPoints((int)value),
            _ => null,
        };
    }

    /// <summary>
    /// Mirrors the set callbacks, but passes the typed value on as the amount itself; a negative
    /// entry is passed on with its sign.
    /// </summary>
    static Action<float>? GetNumericCheatAddCallback(CheatType type)
    {
        var data = DataManager.get;
        return type switch
        {
            CheatType.Money => data.money.AddMoney,
            CheatType.Subs => value => data.vidoraChannel.AddFollowers((int)value),
            CheatType.Energy => value => data.energy.ModifyEnergy(value),
            CheatType.VexoTickets => value => data.vexoTicketsManager.AddVexoTickets((int)value),
            CheatType.TalenPoints => value => data.talentPoints.AddTalentPoints((int)value),
            _ => null,
        };
    }
}
