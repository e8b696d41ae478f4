using System.Text.RegularExpressions;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Core;

/// <summary>
/// Every visible text of the game, by key. Texts may hold {0}, {name:player}, {trend:Beach}, {var:MaxFameLevel:i},
/// {number:5000:m}, {key:Walking.ShowMap} and {his/her}, which follows the sex of whom the text is about.
/// </summary>
public static partial class LocaleManager
{
    public const string default_locale = "en";
    public const string language_name = "_language_name";
    const string PreferenceKey = "LANGUAGE";

    public static string currentLanguage => Table.Language;

    /// <summary>The languages there are texts for, with the names they have in themselves.</summary>
    public static IReadOnlyList<(string Code, string Name)> available_languages => Table.Languages;

    /// <summary>Who {name:...} may stand for.</summary>
    public static IReadOnlyList<string> GameVars => ["player", "drone", "partner"];

    static LocaleTable Table => GameHost.Current.Get<LocaleTable>();

    /// <summary>The text of a key, or the key itself when there is none.</summary>
    public static string getLiteral(string? key, params string[] labels) => getLiteral(key, PlayerSex, labels);

    public static string getLiteral(string? key, ESex sex, params string[] labels)
    {
        var table = Table;
        if (table.Texts == null)
            loadCurrentLocale();
        if (key == null || table.Texts == null || !table.Texts.TryGetValue(key, out string? text))
            return key ?? "";

        text = Fill(text, sex, labels);
        if (!string.IsNullOrWhiteSpace(text))
            return text;
        Log.Error("Literal en blanco: " + key);
        return key;
    }

    /// <summary>Whether there is a text for a key that not every kind of thing has.</summary>
    public static bool HasText(string key)
    {
        if (Table.Texts == null)
            loadCurrentLocale();
        return Table.Texts?.ContainsKey(key) == true;
    }

    /// <summary>Whether the text of this key names keys or buttons, and so changes with the device in use.</summary>
    public static bool NamesKeys(string key) => Table.Texts?.TryGetValue(key, out string? text) == true && Keys().IsMatch(text);

    /// <summary>Fills the placeholders of words that stand in no text file, such as the lines of a conversation.</summary>
    public static string Fill(string text, params string[] labels) =>
        Fill(Balance().Replace(Numbers().Replace(text, NumberText), BalanceText), PlayerSex, labels);

    /// <summary>Loads another language and remembers the choice.</summary>
    public static void ChangeLocaleLanguege(string lang)
    {
        PlayerPrefsCustom.SetString(PreferenceKey, lang);
        ReloadLocale();
    }

    /// <summary>Loads the language of the preferences, whatever is loaded now.</summary>
    public static void ReloadLocale()
    {
        Table.IsChosen = false;
        loadCurrentLocale();
        resolveCustomVarsBalance();
    }

    /// <summary>Loads the stored language, or else that of the system. Does nothing once that has happened.</summary>
    public static void loadCurrentLocale()
    {
        var table = Table;
        if (table.IsChosen)
            return;
        table.IsChosen = true;
        string stored = PlayerPrefsCustom.GetString(PreferenceKey, "");
        table.Load(stored != "" ? stored : SystemLanguage);
        if (table.Texts == null)
            return;
        if (stored == "")
            PlayerPrefsCustom.SetString(PreferenceKey, table.Language);

        string thousands = table.Texts.GetValueOrDefault("Thousands_separator", "");
        string decimals = table.Texts.GetValueOrDefault("Decimal_separator", "");
        (table.ThousandsSeparator, table.DecimalSeparator) = thousands.Length == 1 && decimals.Length == 1 ? (thousands, decimals) : (" ", ".");
        Resolve(Numbers(), NumberText);
    }

    /// <summary>Writes the balance numbers into the texts; they stay the same while a database is loaded.</summary>
    public static void resolveCustomVarsBalance() => Resolve(Balance(), BalanceText);

    /// <summary>Sets what {name:...} stands for, such as the player's name; null for nobody.</summary>
    public static void SetGameVar(string varname, string? vardata)
    {
        if (vardata == null)
            Table.GameVariables.Remove(varname);
        else
            Table.GameVariables[varname] = vardata;
    }

    static ESex PlayerSex => DataManager.get.OrNull()?.clipcaster?.sex ?? ESex.Male;

    static string SystemLanguage =>
        GameHost.Current.Device.Language switch
        {
            "eu" or "ca" => "es",
            "pt" => "pt-br",
            "" => default_locale,
            var code => code,
        };

    static string Fill(string text, ESex sex, string[] labels) => text.Contains('{') ? FillPlaceholders(text, sex, labels) : text;

    static string FillPlaceholders(string text, ESex sex, string[] labels)
    {
        for (int i = 0; i < labels.Length; i++)
            text = text.Replace($"{{{i}}}", labels[i]);
        text = Names().Replace(text, match => Table.GameVariables.GetValueOrDefault(match.Groups[1].Value, $"[name:{match.Groups[1].Value}]"));
        text = Keys().Replace(text, match => Ui.IconsManager.NameOf(Input.InputActionKey.Parse(match.Groups[1].Value)));
        text = Trends().Replace(text, match => TrendText(match.Groups[1].Value));
        return Genders().Replace(text, match => match.Groups[sex == ESex.Female ? "F" : "M"].Value);
    }

    static string NumberText(Match match) => long.TryParse(match.Groups[1].Value, out long number) ? Format(number, match.Groups[2].Value) : "";

    static string BalanceText(Match match)
    {
        long value = DataManager.get.db.GameBalance.GetByID(match.Groups[1].Value)?.value ?? 0;
        return match.Groups[2].Success ? Format(value, match.Groups[2].Value) : formatNumber(value);
    }

    static void Resolve(Regex placeholder, MatchEvaluator value)
    {
        if (Table.Texts is not { } texts)
            return;
        foreach (var (key, text) in texts)
            if (text.Contains('{') && placeholder.IsMatch(text))
                texts[key] = placeholder.Replace(text, value);
    }

    static string TrendText(string name)
    {
        if (!Enum.TryParse<TrendName>(name, out var trend))
            return "#" + name;
        if (trend == TrendName.None)
            return "";
        if (DataManager.get.db?.TrendData.First(row => row.trend == trend) is not { } data)
            return "#" + name;
        var tag = LocaleConfigData.GetConfig().CustomTags.Find(tag => tag.TagName == "quality" + data.GetPopularity());
        return tag == null ? "#" + data.GetTrendLiteral() : tag.startTag + data.GetTrendLiteral() + tag.endTag;
    }

    [GeneratedRegex(@"\{name:([^}]*)\}")]
    private static partial Regex Names();

    [GeneratedRegex(@"\{key:(\w+\.\w+)\}")]
    private static partial Regex Keys();

    [GeneratedRegex(@"\{trend:([^}]*)\}")]
    private static partial Regex Trends();

    [GeneratedRegex(@"\{var:([^:}]*)(?::([^}]*))?\}")]
    private static partial Regex Balance();

    [GeneratedRegex(@"\{number:([^:}]*):?([^}]*)\}")]
    private static partial Regex Numbers();

    [GeneratedRegex(@"\{(?!" + PlainText.Mark + @")(?<M>[^{^}]+?)/(?<F>[^{^}]+?)\}")]
    private static partial Regex Genders();
}
