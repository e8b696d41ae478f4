namespace Clipcaster.Game.Npcs;

public enum ClipcasterID
{
    None = 0,
    you = 1,
    Edgar = 2,
    Kathia = 4,
    Dimitri = 5,
    Runa = 6,
    Teo = 7,
    Noor = 8,
    Iker = 9,
    Paloma = 10,
    Reme = 11,
    Balta = 12,
    Ziggy = 18,
    Xavier = 20,
    Alcaldesa = 26,
    Drone = 40,
    Random = 41,
    NanaTurbo = 46,
    Mudo = 47,
    Nimbo = 48,
}
