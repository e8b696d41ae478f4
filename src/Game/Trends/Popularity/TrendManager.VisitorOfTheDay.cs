using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>
/// On some days a visitor comes to town for a day, who is a trend themselves. Who may come, and how often, is in
/// "Managers/Data/TrendManager.xml".
/// </summary>
public sealed partial class TrendManager
{
    static ReadOnlySpan<SceneType> Streets => [SceneType.Street_CityCenter, SceneType.Street_CityHall, SceneType.Street_CityPort];

    /// <summary>The trends of the visitors who may come to town for a day.</summary>
    [Authored, Provides]
    List<TrendName> randomNPCTrends = [];

    [Authored]
    TimeFrame randomNPCTimeFrame = new();

    /// <summary>One day in so many has a visitor; no Sunday does.</summary>
    [Authored]
    int randomNPCFrequency = 3;

    /// <summary>Messages of people who have seen the visitor: {0} is their trend, {1} the station.</summary>
    [Authored]
    List<LocaleKey> randomNPCGlimmoMessage = [];

    public TrendName todayRandomNPCTrend => DataManager.get.saveGame?.todayRandomNPCTrend ?? TrendName.None;

    public SceneType todayRandomNPCScene => DataManager.get.saveGame?.todayRandomNPCScene ?? SceneType.None;

    /// <summary>The trend of the day's visitor, in their street only.</summary>
    public TrendName GetTodayRandomNPCTrend() => SceneManager.get.currentScene == todayRandomNPCScene ? todayRandomNPCTrend : TrendName.None;

    static void ForgetVisitor()
    {
        if (DataManager.get.saveGame is { } save)
            (save.todayRandomNPCTrend, save.todayRandomNPCScene) = (TrendName.None, SceneType.None);
    }

    bool IsDayOfVisitor() =>
        randomNPCTrends.Count > 0
        && randomNPCGlimmoMessage.Count > 0
        && TimeManager.get.OrNull()?.Time is { DayOfWeek: not (int)EDayOfWeek.Sunday } now
        && randomNPCTimeFrame.IsActiveIn(now)
        && GameHost.Current.Random.Range(0, randomNPCFrequency) == 0;

    void InviteVisitor()
    {
        var random = GameHost.Current.Random;
        var save = DataManager.get.saveGame;
        var trend = save.todayRandomNPCTrend = random.Pick(randomNPCTrends);
        save.todayRandomNPCScene = Streets[random.Range(0, Streets.Length)];
        if (Db.TrendData.GetByTrend(trend) == null)
            return;
        new TrendQuality
        {
            trend = trend,
            qualityLevel = TrendData.GetRandomQuality(1, TrendData.TopLevel),
            duration = 1,
        }.ApplyQuality();
        string station = Db.Scene.GetByID(save.todayRandomNPCScene)?.town switch
        {
            Town.CityHall => "_ui_common_hall_station",
            Town.Port => "_ui_common_port_station",
            Town.Center => "_ui_common_center_station",
            _ => "",
        };
        Db.SocivaPostDB.PostSelfie(
            Wordings.Next("visitors", randomNPCGlimmoMessage, message => message.key).key,
            [TrendData.Mention(trend), station],
            ClipcasterID.Random,
            [trend],
            show_gray_trends: false
        );
    }
}
