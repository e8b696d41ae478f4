using System.Text.RegularExpressions;

namespace Clipcaster.Game.Data;

/// <summary>The version that wrote a save, as a number that can be compared.</summary>
public static class SaveVersion
{
    /// <summary>The version that brought skill trees, talent points, tickets and research.</summary>
    public const int VERSION_NUMBER_SKILLTREE = 1_03_00_00;

    /// <summary>The version that brought the table of heart scenes. Saves have had their present form since then.</summary>
    public const int VERSION_NUMBER_CITYSTORIES = 1_03_01_00;

    /// <summary>The version in which a parcel for a mission comes out of the chest as closed as it went in.</summary>
    public const int VERSION_NUMBER_CLOSED_PARCEL = 1_13_00_00;

    /// <summary>Such as 1040200 for "1.4.2.0"; 0 without a version.</summary>
    public static int NumberOf(string version)
    {
        string[] parts = Regex.Replace(version, "[^0-9.]", "").Split('.');
        int number = 0;
        for (int i = 0; i < 4; i++)
            number = number * 100 + (int.TryParse(parts.ElementAtOrDefault(i), out int part) ? part : 0);
        return number;
    }
}
