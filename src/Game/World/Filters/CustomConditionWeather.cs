/*
 * Holds when the saved weather shares at least one flag with those asked for.
 */
namespace Clipcaster.Game.World;

public sealed class CustomConditionWeather : CustomCondition
{
    /// <summary>One of these.</summary>
    [Authored]
    Weather weather;

    public override bool IsValid(object[] context) => (weather & DataManager.get.saveGame.weather) != 0;
}
