namespace Clipcaster.Game.DevTools;

/// <summary>Skips what takes a player hours: the days, and the steps of the beginning.</summary>
public sealed class UICheatsUnlocks : Component
{
    /// <summary>What the first day switches on.</summary>
    static readonly string[] firstDay =
    [
        "intro_user_creation_complete",
        "intro_first_vlog_complete",
        "intro_first_edition_complete",
        "intro_first_workbench_installed",
        "intro_phone_app_freshvid_installed",
        "intro_interactives_bed_enabled",
        "intro_interactives_home_exit_enabled",
        "intro_shortcuts_inventory_active",
        "intro_shortcuts_housing_active",
        "intro_interactives_video_edit_enabled",
        "intro_interactives_pc_recording_enabled",
        "intro_energy_consume_enabled",
        "intro_interactives_gaming_video_enabled",
    ];

    static readonly string[] later =
    [
        "intro_phone_app_map_installed",
        "intro_phone_app_glimmo_installed",
        "intro_phone_app_delivery_installed",
        "intro_phone_app_skills_tree_installed",
        "intro_phone_app_album_installed",
        "intro_phone_app_drone_installed",
        "intro_phone_app_streemo_installed",
        "intro_phone_app_buyzaar_installed",
        "intro_shortcuts_dance_active",
        "intro_interactives_streaming_enabled",
        "intro_interactives_pc_upgrades_enabled",
        "intro_interactives_live_streaming_enabled",
        "intro_house_edit_enabled",
        "challenges_working",
        "setup_home_active_in_videos",
        "tutorial_setup_home_done",
    ];

    /// <summary>Every variable that a step of the beginning switches on.</summary>
    public static IEnumerable<string> Onboarding => firstDay.Concat(later);

    public void JumpNextDay() => GameStateManager.get.ChangeGameState("GameStateDayEnds");

    public void UnlockOnboardingFirstDay()
    {
        SwitchOn(firstDay);
        JumpNextDay();
    }

    public void UnlockOnboarding() => SwitchOn(Onboarding);

    static void SwitchOn(IEnumerable<string> variables)
    {
        foreach (string variable in variables)
            DataManager.get.db.Variable.SetVariable(variable, 1);
    }
}
