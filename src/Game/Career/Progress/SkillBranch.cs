namespace Clipcaster.Game.Career;

public enum SkillBranch
{
    None = 0,
    ContentCreation = 1,
    Streamer = 2,
    RRPP = 3,
}
