using System.Text.RegularExpressions;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Npcs;

/// <summary>A guest's first visit: how they call at the door, and the missions after which they come to town for good.</summary>
public sealed class TalentData : IChecked
{
    /// <summary>The missions, in the order in which they are played.</summary>
    [Authored, Provides]
    List<MissionLogic> Missions = [];

    [Authored]
    public ETalent Id { get; private set; }

    /// <summary>A part of its name such as "t2" is a code that the variables of the visit carry too.</summary>
    [Authored, Provides]
    public HappnConfig Launcher { get; private set; } = null!;

    public bool IsUnlocked => IsWon(Missions[^1]);

    /// <summary>Whether they may call: a visit that has failed can be tried again.</summary>
    public bool IsValid => !IsUnlocked && !Missions.Exists(MissionManager.get.IsActiveMission);

    /// <summary>Whether the player has yet to speak to them at the door.</summary>
    public bool IsWaiting => Missions.TrueForAll(mission => DataManager.get.db.MissionState.GetLatest(mission.Name) == null);

    public static bool IsWon(MissionLogic mission) => DataManager.get.db.MissionState.GetLatest(mission.Name) is { complete: true, successful: true };

    public static ETalent ClipcasterIDToETalent(ClipcasterID id) =>
        (int)id switch
        {
            44 or 45 => ETalent.Duo,
            46 => ETalent.NanaTurbo,
            47 => ETalent.Mudo,
            48 => ETalent.Nimbo,
            >= 49 and <= 52 => ETalent.Quartet,
            53 => ETalent.Soloist,
            _ => ETalent.None,
        };

    public void Start()
    {
        Reset();
        HappnConfig.CreateHappn(Launcher);
    }

    public string? FindProblem() =>
        Id == ETalent.None || Launcher == null || Missions.Count == 0 ? "A guest needs an Id, a Launcher and at least one mission." : null;

    /// <summary>Forgets an earlier try.</summary>
    void Reset()
    {
        if (Launcher.Name.Split('_').LastOrDefault(part => part.Length == 2 && char.IsAsciiDigit(part[1])) is not { } code)
            return;
        var db = DataManager.get.db;
        foreach (var mission in Missions)
        {
            foreach (var row in db.MissionState.All(row => row.mission_name == mission.Name))
            {
                db.MissionStateParams.DeleteData(record => record.mission_id == row.id);
                db.MissionState.Delete(row);
            }
            db.Variable.DeleteData(variable => Regex.IsMatch(variable.id, $"(^|_){Regex.Escape(mission.Name)}(_|$)"));
        }
        db.Variable.DeleteData(variable => variable.id.Contains($"_{code}_"));
    }
}
