/*
 * Gives code a typed name for the variables that switch parts of the game on. The fields hold only
 * the names: the values live in the Variable table of the running game, and IsSet looks them up
 * there at each call. A name that has no row yet reads as 0, so its gate is closed. Since the
 * string is the key of the row, changing it here makes the gate read another row, and a value
 * stored under the old name no longer counts.
 */
namespace Clipcaster.Game.Data;

/// <summary>The variables by which the story opens one thing after another. Each is 1 once the player may use it.</summary>
public static class Gates
{
    public static readonly GlobalVars CharacterMade = new("intro_user_creation_complete");
    public static readonly GlobalVars FirstVideoEdited = new("intro_first_edition_complete");
    public static readonly GlobalVars FirstVlogRecorded = new("intro_first_vlog_complete");
    public static readonly GlobalVars FirstWorkbenchPlaced = new("intro_first_workbench_installed");
    public static readonly GlobalVars WorkTires = new("intro_energy_consume_enabled");
    public static readonly GlobalVars Bed = new("intro_interactives_bed_enabled");
    public static readonly GlobalVars HomeExit = new("intro_interactives_home_exit_enabled");
    public static readonly GlobalVars RecordingAtComputer = new("intro_interactives_pc_recording_enabled");
    public static readonly GlobalVars RecordingGames = new("intro_interactives_gaming_video_enabled");
    public static readonly GlobalVars Editing = new("intro_interactives_video_edit_enabled");
    public static readonly GlobalVars ComputerParts = new("intro_interactives_pc_upgrades_enabled");
    public static readonly GlobalVars StreamingAtBenches = new("intro_interactives_streaming_enabled");

    /// <summary>
    /// Its name differs from that of StreamingAtBenches only by "live_", but the two are separate
    /// rows.
    /// </summary>
    [Provides]
    public static readonly GlobalVars StreamingAnywhere = new("intro_interactives_live_streaming_enabled");
    public static readonly GlobalVars MovingFurniture = new("intro_house_edit_enabled");
    public static readonly GlobalVars HomePoints = new("tutorial_setup_home_done");
    public static readonly GlobalVars Tattoos = new("unlock_customization_tattoo");
    public static readonly GlobalVars BagKey = new("intro_shortcuts_inventory_active");
    public static readonly GlobalVars FurnishingKey = new("intro_shortcuts_housing_active");
    public static readonly GlobalVars DanceKey = new("intro_shortcuts_dance_active");
    /// <summary>
    /// This gate and those below it are each paired with a phone app in VariableStringDAO, which
    /// sets the gate to 1 once another text replaces that app under current_install_mobile_app. An
    /// app that is still installing therefore leaves its gate as it was.
    /// </summary>
    public static readonly GlobalVars VidoraApp = new("intro_phone_app_freshvid_installed");
    public static readonly GlobalVars MapApp = new("intro_phone_app_map_installed");
    public static readonly GlobalVars SocivaApp = new("intro_phone_app_glimmo_installed");
    public static readonly GlobalVars OrdersApp = new("intro_phone_app_delivery_installed");
    public static readonly GlobalVars CardsApp = new("intro_phone_app_album_installed");
    public static readonly GlobalVars DroneApp = new("intro_phone_app_drone_installed");
    public static readonly GlobalVars LiveApp = new("intro_phone_app_streemo_installed");
    public static readonly GlobalVars ShopApp = new("intro_phone_app_buyzaar_installed");
    public static readonly GlobalVars SkillsApp = new("intro_phone_app_skills_tree_installed");
    /// <summary>
    /// Unlike the other app gates, this name has no "intro_phone_app_" prefix, so the app gates
    /// cannot be found by prefix alone.
    /// </summary>
    public static readonly GlobalVars ChallengesApp = new("challenges_working");
}
