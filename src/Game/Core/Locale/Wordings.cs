namespace Clipcaster.Game.Core;

/// <summary>
/// Chooses among texts for the same occasion. None comes again before all others that fit have had their turn, and the
/// save remembers the turns. More wordings need no code: texts whose keys end in _2, _3 and so on beside the first, or one
/// more number after a key that ends in an underscore.
/// </summary>
public static class Wordings
{
    /// <summary>The keys of all wordings of a text, or the key alone if the text does not exist.</summary>
    public static List<string> Of(string key)
    {
        var wordings = new List<string>();
        bool isNumbered = key.EndsWith('_');
        if (!isNumbered)
            wordings.Add(key);
        for (int number = wordings.Count + 1; LocaleManager.HasText(Numbered(number)); number++)
            wordings.Add(Numbered(number));
        return wordings is [] ? [key] : wordings;

        string Numbered(int number) => isNumbered ? key + number : $"{key}_{number}";
    }

    /// <summary>The key of the wording whose turn it is.</summary>
    public static string Next(string key) =>
        Of(key) is { Count: > 1 } wordings ? Next(key, wordings, wording => wording[key.Length..].TrimStart('_')) : Of(key)[0];

    /// <summary>Whichever of the choices was taken longest ago; chance decides among those that never were.</summary>
    /// <param name="occasion">Names the memory that these choices share.</param>
    /// <param name="nameOf">Names a choice within the occasion, without spaces; the shorter, the smaller the save.</param>
    public static T Next<T>(string occasion, IReadOnlyList<T> choices, Func<T, string> nameOf)
    {
        var turns = Turns(occasion);
        var fresh = choices.Where(choice => turns.FindIndex(turn => turn.Name == nameOf(choice)) < 0).ToList();
        var chosen = fresh is [] ? choices.MinBy(choice => turns.FindIndex(turn => turn.Name == nameOf(choice)))! : GameHost.Current.Random.Pick(fresh);
        Remember(occasion, nameOf(chosen));
        return chosen;
    }

    /// <summary>Days since a choice was taken; none if it never was.</summary>
    public static int? DaysSince(string occasion, string name) =>
        Turns(occasion).Find(turn => turn.Name == name) is { Name: not null } last ? Today - last.Day : null;

    /// <summary>Whether this wording was taken today, such as "_ui_luck_2_11", or "_ui_luck_2" for the first.</summary>
    public static bool IsOfToday(string wording) =>
        DaysSince(wording, "") == 0 || (wording.LastIndexOf('_') is > 0 and var end && DaysSince(wording[..end], wording[(end + 1)..]) == 0);

    static int Today => (int)Math.Floor(TimeManager.get.Time.realTimeValue);

    static void Remember(string occasion, string name)
    {
        var turns = Turns(occasion);
        turns.RemoveAll(turn => turn.Name == name);
        turns.Add((name, Today));
        DataManager.get.db.VariableString.SetVariable(Saved(occasion), string.Join(' ', turns.Select(turn => $"{turn.Name}@{turn.Day}")));
    }

    /// <summary>The choices taken so far, the one longest ago first.</summary>
    static List<(string Name, int Day)> Turns(string occasion)
    {
        var turns = new List<(string, int)>();
        foreach (string turn in (DataManager.get.db.VariableString.GetByID(Saved(occasion))?.value ?? "").Split(' '))
            if (turn.Split('@') is [var name, var day] && int.TryParse(day, out int number))
                turns.Add((name, number));
        return turns;
    }

    static string Saved(string occasion) => "turns_" + occasion;
}
