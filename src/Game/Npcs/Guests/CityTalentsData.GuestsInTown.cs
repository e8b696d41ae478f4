using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Where in town the guests whom the player has won over turn up, and how often. The places and their number are in
/// "Npcs/Guests/Guests.xml".
/// </summary>
public sealed class CityTalentsData : DataAsset
{
    [Authored]
    int maxAppearancesPerWeek = 1;

    [Authored]
    List<CityTalentsDataSpawnPoint> spawnPoints = [];

    /// <summary>Draws the week that begins today. Each guest and each place has one visit at most, and no two follow on each other's day.</summary>
    public List<CityTalents> GetNextWeekAppearances(IEnumerable<ClipcasterID> unlocked)
    {
        var random = GameHost.Current.Random;
        var (days, talents, spots) = (Enum.GetValues<EDayOfWeek>().ToList(), unlocked.ToList(), spawnPoints.ToList());
        var drawn = new List<CityTalents>();
        while (drawn.Count < maxAppearancesPerWeek && days.Count > 0 && talents.Count > 0)
        {
            var day = random.Pick(days);
            days.Remove(day);
            var date = new GameDateTime((int)TimeManager.get.Time.Value + (int)day);
            if (spots.FindAll(spot => spot.IsAvailableAtTime(date)) is not { Count: > 0 } open)
                continue;
            var (chosen, talent) = (random.Pick(open), random.Pick(talents));
            spots.RemoveAll(spot => spot.scene == chosen.scene);
            talents.Remove(talent);
            days.RemoveAll(other => Math.Abs(other - day) == 1);
            drawn.Add(
                new CityTalents
                {
                    day = day,
                    talent_id = talent,
                    scene = chosen.scene,
                    happn_index = HappnsIn(chosen.scene).IndexOf(random.Pick(chosen.happnConfigs)),
                }
            );
        }
        return drawn;
    }

    /// <param name="index">Counts through the happenings of all spots of that place.</param>
    public HappnConfig? GetHappn(SceneType scene, int index) => HappnsIn(scene).ElementAtOrDefault(index);

    List<HappnConfig> HappnsIn(SceneType scene) => [.. spawnPoints.Where(spot => spot.scene == scene).SelectMany(spot => spot.happnConfigs)];
}

/// <summary>A spot for a guest, with the happenings that can be played there.</summary>
public sealed class CityTalentsDataSpawnPoint : IChecked
{
    /// <summary>The days on which it can be used; without it, all.</summary>
    [Authored]
    CalendarEvent? calendar;

    [Authored]
    public SceneType scene { get; private set; }

    [Authored, Provides]
    public List<HappnConfig> happnConfigs { get; private set; } = [];

    public bool IsAvailableAtTime(GameDateTime time) => calendar?.data is not CalendarEventData days || days.IsActiveInDay(time);

    public string? FindProblem() =>
        happnConfigs.Count == 0 || happnConfigs.Exists(happn => happn.scene != scene) ? "A spot needs happenings, and they must be in its place." : null;
}
