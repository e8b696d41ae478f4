namespace Clipcaster.Game.Npcs;

/// <summary>Shows the housemate's corner of the home, or what stands there while the player lives alone.</summary>
public sealed class CompanionRoomInitializer : QuorelInitializer
{
    [Authored]
    SceneObject companionRoom = null!;

    [Authored]
    SceneObject? emptyCompanionRoom;

    protected override void InitImpl()
    {
        bool shared = DataManager.get.saveGame.home_companion != ClipcasterID.None;
        emptyCompanionRoom?.SetActive(!shared);
        companionRoom.SetActive(shared);
    }
}
