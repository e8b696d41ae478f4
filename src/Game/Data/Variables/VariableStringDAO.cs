using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

public sealed class VariableStringDAO(DAO db) : DAOTable<VariableString, string>(db, isReadOnly: false)
{
    /// <summary>Names the phone app that is being installed, by its game state.</summary>
    static readonly (StateName State, GlobalVars Installed)[] apps =
    [
        (PublishingStates.Vidora, Gates.VidoraApp),
        (WorldStates.Map, Gates.MapApp),
        (SocivaStates.App, Gates.SocivaApp),
        (MissionStates.Orders, Gates.OrdersApp),
        (RecordingStates.Deck, Gates.CardsApp),
        (PublishingStates.DroneApp, Gates.DroneApp),
        (StreamingStates.App, Gates.LiveApp),
        (ItemStates.ShopApp, Gates.ShopApp),
        (ItemStates.Skills, Gates.SkillsApp),
        (MissionStates.Challenges, Gates.ChallengesApp),
    ];

    public const string currentInstallMobileAppVarName = "current_install_mobile_app";

    /// <summary>The variable that tells whether this app is installed; none if there is no such app.</summary>
    public static GlobalVars? InstallationOf(string? app) => Array.Find(apps, known => known.State == app).Installed;

    public string GetVariable(string? id, string default_value = "")
    {
        if (string.IsNullOrWhiteSpace(id))
            return default_value;
        if (GetByID(id) is { } row)
            return row.value;
        SetVariable(id, default_value);
        return default_value;
    }

    public void SetVariable(string id, string value)
    {
        if (GetByID(id) is not { } row)
        {
            Save(new VariableString { id = id, value = value });
            return;
        }
        // Only one app installs at a time: when the next begins, the one before counts as installed.
        if (id == currentInstallMobileAppVarName && InstallationOf(row.value) is { } installed)
            db.Variable.SetVariable(installed, 1);
        row.value = value;
    }
}
