using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>Which trends a recording, a stream or a photo catches where it is made. Which trend each weather is stands in Managers/Data/TrendManager.xml.</summary>
public sealed partial class TrendManager
{
    const string ComputerAnchor = "WorkbenchPC";

    /// <summary>Trends that are in every picture, wherever it is taken.</summary>
    [Authored, Provides]
    List<TrendName> wolrdTrends = [];

    /// <summary>Out of doors the day's weather is in every picture.</summary>
    [Authored, Provides]
    Dictionary<Weather, TrendName> weatherTrends = [];

    /// <summary>Metres within which things and people are in the picture.</summary>
    [Authored]
    public float DistanceActiveTrends { get; set; } = 4;

    /// <summary>The trends around a position. One that several things stand for is listed several times.</summary>
    /// <param name="screenplay">What is being filmed; none for a photo.</param>
    public List<TrendName> GetSceneTrends(Vector3 position, Screenplay? screenplay)
    {
        var scene = SceneManager.get;
        List<TrendName> found = [scene.sceneConfig.OrNull()?.locationTrend ?? TrendName.None, .. PlayerManager.get.EquippedItem.OrNull()?.Trends ?? []];
        foreach (var thing in scene.VisibleObjects)
        {
            if (
                thing.Get<InterestObject>() is { } interest
                && interest.Fits(screenplay)
                && (interest.Reaches(position) && IsShown(interest) || IsSeenFromAfar(interest))
            )
                found.AddRange(interest.trends ?? []);
            // Games and consoles count when they are played, not where they stand.
            if (thing.Get<Item>() is { itemType: not (InventoryItemType.VideoGame or InventoryItemType.Console) } item && IsNear(thing))
                found.AddRange(item.Trends);
        }
        found.AddRange(GetAnchorTrends());
        // Clothes are in every picture, but only a video about them counts their styles.
        if (screenplay is { channelMode: ChannelMode.Fashion })
            found.AddRange(ClothingStyles.Worn().SelectMany(TrendsOf));
        if (scene.IsOutdoors && !WeatherManager.IsClearNight)
            found.Add(weatherTrends.GetValueOrDefault(WeatherManager.Overhead));
        found.AddRange(wolrdTrends.Where(trend => Db.TrendData.GetByTrend(trend)?.GetPopularity() >= 0));
        found.AddRange(
            TrendingPerson
                .All()
                .Where(person => person.IsHere && IsNear(person.Body) && IsShown(person.Body.Position + Vector3.UnitY))
                .Select(person => person.Trend)
        );
        found.AddRange(GetSceneTrendsDaily(screenplay, position));
        found.RemoveAll(trend => trend == TrendName.None);
        return found;

        bool IsNear(SceneObject thing) => Vector3.Distance(thing.Position, position) <= DistanceActiveTrends;
    }

    /// <summary>What only a video gets: the trends captured today, and those of things that wait for this very screenplay.</summary>
    public List<TrendName> GetSceneTrendsDaily(Screenplay? screenplay, Vector3 position)
    {
        if (screenplay == null)
            return [];
        var found = DailyTrends.FindAll(trend => Db.TrendData.GetByTrend(trend) is { capturable: true });
        foreach (var thing in SceneManager.get.VisibleObjects)
            if (
                thing.Get<InterestObject>() is { screenplays.Count: > 0 } interest
                && interest.Fits(screenplay)
                && interest.Reaches(position)
                && IsShown(interest)
            )
                found.AddRange(interest.trends?.Where(trend => trend != TrendName.None) ?? []);
        return found;
    }

    /// <summary>Whether what stands for the trend here is out of the picture.</summary>
    public static bool IsLeftOut(TrendName trend)
    {
        var sights = SceneManager
            .get.VisibleObjects.Select(thing => thing.Get<InterestObject>())
            .OfType<InterestObject>()
            .Where(sight => sight.trends?.Contains(trend) == true);
        return sights.Any() && !sights.Any(IsShown);
    }

    static bool IsShown(InterestObject interest) => interest.ignoreDistance || IsShown(interest.Sight);

    /// <summary>
    /// Whether a place is before the camera, once one films the player. Where the player sits, all that is around them counts.
    /// </summary>
    static bool IsShown(Vector3 place) => PlayerManager.get.CharacterBase.OrNull() is not { IsStanding: true } || CameraManager.get?.LeavesOut(place) != true;

    /// <summary>Whether the picture shows a part of it, wherever in the place one films, and no house hides that.</summary>
    static bool IsSeenFromAfar(InterestObject interest)
    {
        // Metres before a landmark within which things belong to it.
        const float Surroundings = 3;
        if (!interest.IsLandmark || CameraManager.get is not { IsFilming: true } cameras)
            return false;
        var lens = cameras.currentVCamera!.Pose.Position;
        var things = interest.Host.Scenes.FindAll<ModelRenderer>().FindAll(static thing => thing.Visible);
        return new[] { 0, 0.5f, 1 }
            .Select(share => interest.Sight + Vector3.UnitY * (share * interest.rises))
            .Any(part => !cameras.LeavesOut(part) && !IsHidden(part));

        bool IsHidden(Vector3 point) => things.Exists(thing => thing.Crosses(lens, point + Vector3.Normalize(lens - point) * Surroundings));
    }

    /// <summary>What the player sits on or works at; at the computer also what is on the sticks in it.</summary>
    static IEnumerable<TrendName> GetAnchorTrends()
    {
        if (PlayerManager.get.CharacterBase.OrNull() is not { isAnchored: true } body)
            return [];
        var sticks = body.IsOnAnchor(ComputerAnchor)
            ? DataManager.get.inventory.GetInventoryByType(InventorySpace.WorkbenchComputer, InventoryItemType.USB)
            : [];
        return
        [
            body.currentPositionAnchor.OrNull()?.trend ?? TrendName.None,
            .. sticks.Select(stick => Inventory.LoadItemData(new ItemID(stick.id_item))).OfType<ItemData>().SelectMany(TrendsOf),
        ];
    }

    static TrendName[] TrendsOf(ItemData item) => [item.trend_0, item.trend_1, item.trend_2];
}
