namespace Clipcaster.Game.Characters;

public enum CharacterType
{
    Player = 0,
    StoryNPC = 1,
    RandomNPC = 2,
    BrandDealer = 3,
    Drone = 4,
    TalentNPC = 5,
}
