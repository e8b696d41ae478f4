using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>
/// Lets trends light up over the things around the player while they roam: what is in today from afar, any other sight
/// when they stand before it.
/// </summary>
public sealed class TrendSigns : Component
{
    const float SecondsBetweenLooks = 0.25f;

    /// <summary>How many signs are made in advance. More seldom show at once.</summary>
    const int UsualSigns = 4;

    readonly Dictionary<SceneObject, UIWorldTooltipsTrend> signs = new(UsualSigns);
    readonly HashSet<long> discovered = new(64);
    SceneConfig? rehearsedIn;

    /// <summary>Metres from which a trend of the day shows.</summary>
    [Authored]
    float farSight = 9;

    /// <summary>Metres above the middle of a thing; people have a marker of their own below the sign.</summary>
    [Authored]
    float overSight = 0.9f,
        overPerson = 1.5f,
        overItem = 0.7f;

    protected override void WhenEnabled() => Run(Watch());

    protected override void WhenDisabled()
    {
        StopTasks();
        TakeAllDown();
    }

    IEnumerator<Wait?> Watch()
    {
        var pause = Wait.Seconds(SecondsBetweenLooks);
        while (true)
        {
            yield return pause;
            if (QuorelController.IsLoading || PlayerManager.get.Player.OrNull() is not { } player || SceneManager.get.sceneConfig.OrNull() is not { } place)
                continue;
            if (rehearsedIn != place)
                Rehearse();
            rehearsedIn = place;
            // A sign would cover the bar that fills over the player's head.
            if (GameStateManager.get.currentState is GameStateWorkProgress)
                TakeAllDown();
            else
                LookAround(player.Position, place.GetInterestDistance);
        }
    }

    /// <summary>Finds the icons and names of this place's sights on arrival, so that walking among them makes no garbage.</summary>
    void Rehearse()
    {
        // Cleared, since the signs were destroyed with the last place.
        signs.Clear();
        if (UIManager.get.WorldTooltips is not { } tooltips)
            return;
        var made = Enumerable.Range(0, UsualSigns).Select(_ => tooltips.SpawnTrend()).ToArray();
        int turn = 0;
        foreach (var thing in SceneManager.get.VisibleObjects)
            if (MostPopular(thing.Get<InterestObject>()?.trends) is { } best)
            {
                var sign = made[turn++ % made.Length];
                sign.Object.SetActive(true);
                sign.SetTooltipTrend(null, best.trend, autoHide: false);
                sign.Rehearse();
            }
        Array.ForEach(made, SimplePool.Despawn);
    }

    void LookAround(Vector3 position, float nearSight)
    {
        var things = SceneManager.get.VisibleObjects;
        for (int i = 0; i < things.Count; i++)
            LookAt(things[i], position, nearSight);
        foreach (var thing in signs.Keys)
            if (!thing.Exists() || !thing.ActiveInHierarchy)
                TakeDown(thing);
    }

    void LookAt(SceneObject thing, Vector3 position, float nearSight)
    {
        var interest = thing.Get<InterestObject>();
        // Trends that count everywhere, like the weather, get no sign.
        var trends =
            interest == null ? thing.Get<Item>()?.Trends
            : interest.ignoreDistance ? null
            : interest.trends;
        var centre = interest?.center ?? thing.Position;
        float distance = Vector3.Distance(centre with { Y = position.Y }, position);
        var best = distance <= (interest == null ? nearSight : farSight) ? MostPopular(trends) : null;
        if (best == null || !(best.GetPopularity() > 0 || IsSight(best, interest) && distance <= nearSight))
            TakeDown(thing);
        // A recording spot before a sight names the same trend, and one sign is enough.
        else if (MapPin.AnyShows(best.trend))
        {
            TakeDown(thing);
            Discover(thing, interest);
        }
        else if (!signs.ContainsKey(thing))
            PutUp(thing, best.trend, centre + Vector3.UnitY * HeightOver(best, interest), interest);
    }

    /// <summary>Something that a player who has the app may photograph, though nobody talks about it today.</summary>
    static bool IsSight(TrendData trend, InterestObject? interest) => interest != null && trend.type != TrendType.People && Gates.SocivaApp.IsSet;

    float HeightOver(TrendData trend, InterestObject? interest) =>
        interest == null ? overItem
        : trend.type == TrendType.People ? overPerson
        : overSight;

    void PutUp(SceneObject thing, TrendName trend, Vector3 place, InterestObject? interest)
    {
        if (UIManager.get.WorldTooltips?.SpawnTrend() is not { } sign)
            return;
        sign.SetTooltipOffset(place - thing.Position);
        sign.SetTooltipTrend(thing, trend, autoHide: false);
        signs[thing] = sign;
        Discover(thing, interest);
    }

    void Discover(SceneObject thing, InterestObject? interest)
    {
        if (interest?.trends is { } trends && discovered.Add(thing.Id))
            DataManager.get.trends.SendInteresObjectTrendsDiscovered(trends);
    }

    void TakeAllDown()
    {
        foreach (var thing in signs.Keys)
            TakeDown(thing);
    }

    void TakeDown(SceneObject thing)
    {
        if (!signs.Remove(thing, out var sign) || !sign.Exists())
            return;
        // The sign forgets its thing, which may be gone when the sign is used again.
        sign.SetTooltip(null);
        sign.Hide();
        SimplePool.Despawn(sign);
    }

    static TrendData? MostPopular(List<TrendName>? trends)
    {
        TrendData? best = null;
        for (int i = 0; i < trends?.Count; i++)
            if (DataManager.get.db.TrendData.GetByTrend(trends[i]) is { } row && (best == null || row.GetPopularity() > best.GetPopularity()))
                best = row;
        return best;
    }
}
