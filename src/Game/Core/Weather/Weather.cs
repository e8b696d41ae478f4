/*
 * Gives each weather a bit of its own; WeatherYear draws only single-bit kinds.
 */
namespace Clipcaster.Game.Core;

[Flags]
public enum Weather
{
    SunnyInPhiladelphia = 1,
    Rain = 2,
    Snow = 4,
    Fog = 8,
    AcidRain = 16,
    ElectricStorm = 32,
}
