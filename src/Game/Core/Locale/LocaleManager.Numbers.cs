using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Core;

public static partial class LocaleManager
{
    public static string formatNumber(long number) => formatNumber(number.ToString(CultureInfo.InvariantCulture));

    /// <summary>Groups a text of digits by thousands.</summary>
    public static string formatNumber(string num)
    {
        var text = new StringBuilder(num);
        for (int i = num.Length - 3; i > 0 && num[i - 1] != '-'; i -= 3)
            text.Insert(i, Table.ThousandsSeparator);
        return text.ToString();
    }

    /// <summary>Without decimals the fraction is cut off. What is no number, such as a share of nothing, reads as 0.</summary>
    public static string formatNumber(float number, int decimals)
    {
        if (!float.IsFinite(number))
            number = 0;
        if (decimals <= 0)
            return formatNumber((long)number);
        string[] parts = number.ToString("F" + decimals, CultureInfo.InvariantCulture).Split('.');
        return formatNumber(parts[0]) + Table.DecimalSeparator + parts[1];
    }

    public static string formatMoney(float number, int decimals = 0) => formatNumber(number, decimals);

    /// <summary>In thousands, millions or billions: "1.5K".</summary>
    public static string formatNumberShort(float number, int decimals)
    {
        var (value, unit) = number switch
        {
            _ when !float.IsFinite(number) => (0, ""),
            >= 1_000_000_000 => (number / 1_000_000_000, "B"),
            >= 1_000_000 => (number / 1_000_000, "M"),
            > 1000 => (number / 1000, "K"),
            _ => (number, ""),
        };
        return formatNumber(value, value < 100 ? decimals : 0) + unit;
    }

    /// <summary>A count in few letters: "77", "12.3K".</summary>
    public static string formatCount(float count) => formatNumberShort(MathF.Floor(count), count < 1000 ? 0 : 1);

    /// <param name="time">In game days.</param>
    public static string formatTimeLeft(float time)
    {
        int days = (int)MathF.Floor(time);
        int hours = (int)MathF.Floor((time - days) * 24);
        string hoursText = getLiteral("_hora_short", hours.ToString(CultureInfo.InvariantCulture));
        if (days < 1)
            return hoursText;
        string text = $"{days} {getLiteral(days == 1 ? "_dia_short" : "_dias_short").ToLower(CultureInfo.CurrentCulture)}";
        return days > 5 || hours < 1 ? text : $"{text} {hoursText}";
    }

    /// <summary>Removes all rich-text tags.</summary>
    public static string StripTags(string text) => text.Contains('<') ? Tags().Replace(text, "") : text;

    public static string StripColours(string text) => ColourTags().Replace(text, "");

    /// <summary>Cuts a text to the length, with the suffix in place of what is gone.</summary>
    public static string Truncate(string s, int maximumLength, string suffix)
    {
        ArgumentNullException.ThrowIfNull(suffix);
        if (maximumLength < 1)
            throw new ArgumentException("Maximum length must be greater than zero.", nameof(maximumLength));
        if (suffix.Length >= maximumLength)
            throw new ArgumentException("Length of suffix string is greater or equal to maximumLength");
        return s.Length <= maximumLength ? s : s[..(maximumLength - suffix.Length)].Trim() + suffix;
    }

    /// <summary>By the code of a placeholder: "i" grouped, "f" two decimals, "m" money, "t" hour of the day, "d" date.</summary>
    static string Format(long value, string code) =>
        code.Split('/')[0] switch
        {
            "i" => formatNumber((float)value, 0),
            "f" => formatNumber((float)value, 2),
            "m" => formatMoney(value),
            "t" => GameDateTime.GetHourString(value, 1),
            "d" => new GameDateTime((double)value).GetShortDateString(),
            _ => "",
        };

    [GeneratedRegex("<(?!" + PlainText.Mark + ")[^>]*>")]
    private static partial Regex Tags();

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColourTags();
}
