using System.Globalization;

namespace Clipcaster.Game.Npcs;

/// <summary>The days on which something that comes and goes begins, by its name.</summary>
public sealed class DaysFrameHappns : DAOData<string>
{
    /// <summary>Day numbers in rising order, with commas between.</summary>
    public string occurrences { get; set; } = "";
}

public sealed class DaysFrameHappnsDAO(DAO db) : DAOTable<DaysFrameHappns, string>(db, isReadOnly: false)
{
    /// <summary>Whether the thing is there on that day. Once its last stay and the pause after it are over, new ones are drawn.</summary>
    public bool IsValid(CustomConditionDaysFrame conditionFrame, string nameHappn, GameDateTime time)
    {
        int day = (int)Math.Floor(time.realTimeValue);
        var row = GetByID(nameHappn) ?? new DaysFrameHappns { id = nameHappn };
        var starts = LoadInitDaysHappns(row.occurrences);
        if (starts.Count == 0 || day >= conditionFrame.DrawsAgainOn(starts))
        {
            starts = conditionFrame.CreateDaysFrame(day);
            row.occurrences = string.Join(',', starts);
            Save(row, autoinc: false);
        }
        return starts.Exists(start => start <= day && day < start + conditionFrame.daysDuration);
    }

    /// <summary>What should begin on a day that doesn't suit begins on the next. Those after it keep their distance.</summary>
    public void Postpone(CustomConditionDaysFrame conditionFrame, string nameHappn, int day)
    {
        if (GetByID(nameHappn) is not { } row || LoadInitDaysHappns(row.occurrences) is not { } starts || !starts.Contains(day))
            return;
        int earliest = day + 1;
        for (int i = starts.IndexOf(day); i < starts.Count; i++, earliest += conditionFrame.Period)
            earliest = starts[i] = Math.Max(starts[i], earliest);
        row.occurrences = string.Join(',', starts);
    }

    static List<int> LoadInitDaysHappns(string occurrences) =>
        [.. occurrences.Split(',').Select(piece => int.TryParse(piece, CultureInfo.InvariantCulture, out int start) ? start : (int?)null).OfType<int>()];
}
