/*
 * Stores named texts and adds a row the first time a name is read or written. GetVariable hands a
 * missing name to SetVariable, so even a read can change the table. SetVariable treats one name
 * specially: when the app under it is replaced, the variable of the app that stood there is set to
 * 1 through db.Variable.
 */
namespace Clipcaster.Game.Data;

public sealed class VariableStringDAO(DAO db) : DAOTable<VariableString, string>(db, isReadOnly: false)
{
    /// <summary>Names the phone app that is being installed, by its game state.</summary>
    public const string currentInstallMobileAppVarName = "current_install_mobile_app";

    public string GetVariable(string? id, string default_value = "")
    {
        if (string.IsNullOrWhiteSpace(id))
            return default_value;
        if (GetByID(id) is { } row)
            return row.value;
        SetVariable(id, default_value);
        return default_value;
    }

    /// <summary>
    /// The old text must be read before it is overwritten. With "GameStateUIWorldmap" stored, the
    /// next write sets intro_phone_app_map_installed to 1, even if it writes the same text again.
    /// The first write only creates the row.
    /// </summary>
    public void SetVariable(string id, string value)
    {
        if (GetByID(id) is not { } row)
        {
            Save(new VariableString { id = id, value = value });
            return;
        }
        // When the next app begins to install, the one before is there.
        if (id == currentInstallMobileAppVarName && InstalledVariable(row.value) is { } installed)
            db.Variable.SetVariable(installed, 1);
        row.value = value;
    }

    /// <summary>
    /// A text that is not listed gives null, and SetVariable then marks nothing.
    /// </summary>
    static string? InstalledVariable(string app) =>
        app switch
        {
            "GameStateUIVidora" => "intro_phone_app_freshvid_installed",
            "GameStateUIWorldmap" => "intro_phone_app_map_installed",
            "GameStateUISociva" => "intro_phone_app_glimmo_installed",
            "GameStateUINetworkOrders" => "intro_phone_app_delivery_installed",
            "GameStateUIReactionsDeck" => "intro_phone_app_album_installed",
            "GameStateUIDroneMemory" => "intro_phone_app_drone_installed",
            "GameStateUIStreamingApp" => "intro_phone_app_streemo_installed",
            "GameStateUIOnlineStoreSelection" => "intro_phone_app_buyzaar_installed",
            "GameStateUISkills" => "intro_phone_app_skills_tree_installed",
            "GameStateUIChallenges" => "challenges_working",
            _ => null,
        };
}
