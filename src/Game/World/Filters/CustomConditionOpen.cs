namespace Clipcaster.Game.World;

/// <summary>Whether it is within the opening hours of a place.</summary>
public sealed class CustomConditionOpen : CustomCondition
{
    [Authored]
    SceneType place;

    public override ShownHours? Hours => DataManager.get.db.Scene.GetByID(place)?.OpenHours;

    public override bool IsValid(object[] context) => Hours?.Include(context.OfType<GameDateTime>().FirstOrDefault() ?? TimeManager.get.Time) != false;
}
