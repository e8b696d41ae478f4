namespace Clipcaster.Game.Npcs;

/// <summary>A guest, or a group of guests who come together.</summary>
public enum ETalent
{
    None = 0,
    Duo = 1,
    NanaTurbo = 2,
    Mudo = 3,
    Nimbo = 4,
    Quartet = 5,
    Soloist = 6,
}
