using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Brings the guests: makes their figures when they are needed, and sends the next one to the player's door.</summary>
public sealed class TalentNPCManager
{
    readonly List<TalentNPCController> _instances = [];

    /// <summary>Who has called last, and on which day.</summary>
    (TalentData Guest, int Day)? caller;

    [Authored]
    TalentSettings _settings = null!;

    [Authored]
    Dictionary<ClipcasterID, Template> _prefabs = [];

    /// <summary>The guests who have a figure in this place.</summary>
    public IEnumerable<TalentNPCController> Present => _instances.Where(talent => talent.Exists());

    public static TrendName GetTalentTrend(ClipcasterID id) => DataManager.get.db.TrendData.GetByCharacter(id)?.trend ?? TrendName.None;

    /// <summary>What a guest's figure is made from.</summary>
    public Template? GetData(ClipcasterID id) => _prefabs.GetValueOrDefault(id);

    public TalentNPCController? GetNPC(ClipcasterID id, bool createIfNotFound)
    {
        _instances.RemoveAll(talent => !talent.Exists());
        if (_instances.Find(talent => talent._talentId == id) is { } present)
            return present;
        if (!createIfNotFound || GetData(id)?.Instantiate<TalentNPCController>() is not { } made)
            return null;
        _instances.Add(made);
        return made;
    }

    public List<ClipcasterID> GetUnlockedTalentsID() => _settings.GetUnlockedTalentsID();

    /// <summary>Lets the guest call whose day it is.</summary>
    public void LaunchAvailableTalent()
    {
        var now = TimeManager.get.Time;
        caller = null;
        if (_settings.GetNewActiveTalentData(now) is not { } talent || !talent.Launcher.IsValid(now, SceneManager.get.currentScene))
            return;
        Log.Info($"Launched talent {talent.Id}");
        talent.Start();
        caller = (talent, (int)now.Value);
    }

    /// <summary>Whoever was not let in this morning still stands at the door when the player comes back. Nobody else calls that day.</summary>
    public void KeepWaiting()
    {
        if (caller is { } morning && morning.Day == (int)TimeManager.get.Time.Value && morning.Guest.IsWaiting)
            HappnConfig.CreateHappn(morning.Guest.Launcher);
    }
}
