using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Happenings that belong together, such as the festivals of the year. Unlike those that a place lists itself, they are
/// known everywhere, so the night can prepare their day. The game finds every handle that carries the label.
/// </summary>
public class HappnHandle : DataAsset
{
    public const string Label = "HappnHandles";

    /// <summary>Whether none of them is on in a place where somebody waits for a date with the player.</summary>
    [Authored]
    bool givesWayToDates;

    /// <summary>A condition that holds for all of them.</summary>
    [Authored]
    CustomFilter filter = new();

    [Authored, Provides]
    List<HappnConfig> happns = [];

    public IReadOnlyList<HappnConfig> Happns => happns;

    /// <summary>Whether one of them may come to a place that day, if its own conditions hold.</summary>
    public virtual bool Allows(HappnConfig happn, SceneType place, int day) =>
        filter.IsValid(place, TimeManager.get.Time) && !(givesWayToDates && SceneManager.get.IsActiveHeartScene());

    /// <summary>Settles in the night before what the day brings, where the happenings themselves leave that open.</summary>
    public virtual void Plan(int day) { }

    public void AddHappn(HappnConfig happn)
    {
        if (!happns.Contains(happn))
            happns.Add(happn);
    }

    public void Clear() => happns.Clear();
}
