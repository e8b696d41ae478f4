namespace Clipcaster.Game.Npcs;

public enum ClipcasterID
{
    None = 0,
    you = 1,
    Edgar = 2,
    Blair = 3,
    Kathia = 4,
    Dimitri = 5,
    Ziggy = 18,
    Xavier = 20,
    Alcaldesa = 26,
    Drone = 40,
    Random = 41,
}
