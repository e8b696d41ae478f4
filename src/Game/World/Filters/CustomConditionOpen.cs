namespace Clipcaster.Game.World;

/// <summary>Whether a counter in the street serves at this hour.</summary>
public sealed class CustomConditionOpen : CustomCondition
{
    [Authored]
    EMapSpot counter;

    public override ShownHours? Hours => DataManager.get.db.WorldMapSpot.GetByID(counter)?.OpenHours;

    public override bool IsValid(object[] context) => Hours?.Include(context.OfType<GameDateTime>().FirstOrDefault() ?? TimeManager.get.Time) != false;
}
