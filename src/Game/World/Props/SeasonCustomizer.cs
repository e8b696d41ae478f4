namespace Clipcaster.Game.World;

/// <summary>Knows which holidays the player's own calendar is near to, so that songs and shops can join in.</summary>
public sealed class SeasonCustomizer
{
    static readonly (int From, int To, RealLifeSeasonName Season)[] periods =
    [
        (1015, 1104, RealLifeSeasonName.Halloween),
        (1215, 1231, RealLifeSeasonName.Christmas),
        (525, 530, RealLifeSeasonName.Easter),
        (205, 220, RealLifeSeasonName.Lunar),
        (625, 705, RealLifeSeasonName.Summer),
        (1122, 1203, RealLifeSeasonName.Autumn),
    ];

    RealLifeSeasonName? season;

    /// <summary>0 outside all periods, or when the player wants none of it. It stays the same until the game is left.</summary>
    public static RealLifeSeasonName GetCurrentSeason()
    {
        var own = GameHost.Current.Get<SeasonCustomizer>();
        return own.season ??= Find(GameHost.Current.Clock.UtcNow.ToLocalTime());
    }

    static RealLifeSeasonName Find(DateTime date)
    {
        if (PlayerPrefsCustom.GetInt("CustomizationsDisabled") >= 1)
            return 0;
        int day = date.Month * 100 + date.Day;
        return periods.FirstOrDefault(period => day >= period.From && day <= period.To).Season;
    }
}
