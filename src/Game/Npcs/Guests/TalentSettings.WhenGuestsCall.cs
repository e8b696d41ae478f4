namespace Clipcaster.Game.Npcs;

/// <summary>Which guests there are, in which order they call, and on which days. "Npcs/Guests/Guests.xml" sets it.</summary>
public sealed class TalentSettings : DataAsset
{
    /// <summary>The order for each language. The first serves all that have none.</summary>
    [Authored]
    List<SequenceData> Sequences = [];

    /// <summary>The times in which guests call; one comes on the first day of each.</summary>
    [Authored]
    List<TimeFrame> Calendars = [];

    [Authored]
    public List<TalentData> TalentsData { get; private set; } = [];

    /// <summary>Who calls at this time, if anybody.</summary>
    public TalentData? GetNewActiveTalentData(GameDateTime time)
    {
        var dayBefore = new GameDateTime(Math.Max(0, time.realTimeValue - 1));
        if (!Calendars.Exists(window => window.IsActiveIn(time) && !window.IsActiveIn(dayBefore)))
            return null;
        return GetActiveSequence().Select(id => TalentsData.Find(talent => talent.Id == id)).FirstOrDefault(talent => talent is { IsValid: true });
    }

    public bool IsTalentUnlocked(ClipcasterID id) => TalentsData.Exists(talent => talent.Id == TalentData.ClipcasterIDToETalent(id) && talent.IsUnlocked);

    public List<ClipcasterID> GetUnlockedTalentsID() => [.. Enum.GetValues<ClipcasterID>().Where(IsTalentUnlocked)];

    List<ETalent> GetActiveSequence() =>
        (Sequences.Find(order => order.Language == LocaleManager.currentLanguage && order.Sequence.Count > 0) ?? Sequences.FirstOrDefault())?.Sequence ?? [];
}

public sealed class SequenceData
{
    [Authored]
    public string Language = "";

    [Authored]
    public List<ETalent> Sequence = [];
}
