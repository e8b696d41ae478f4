namespace Clipcaster.Game.Career;

/// <summary>One tier of a badge that tickets buy.</summary>
public sealed class Badges : DAOData<int>
{
    public string badge_name { get; init; } = "";
    public int tier { get; init; }
    public BadgeType badge_type { get; init; }
    public string description { get; init; } = "";
    public int value { get; init; }

    [NotNegative]
    public int price { get; init; }
}
