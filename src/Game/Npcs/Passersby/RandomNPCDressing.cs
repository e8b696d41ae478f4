namespace Clipcaster.Game.Npcs;

[Flags]
public enum RandomNPCDressing
{
    Casual = 2,
    Formal = 4,
    Swimsuit = 8,
    Fitness = 16,
    Police = 32,
    Fireman = 64,
    Waiter = 128,
    Security = 256,
    BodyGuard = 512,
    Developer = 1024,
    ZebraZombie = 2048,
    YayaMayYoung = 4096,
    MrsMcTwain = 8192,
    Manager = 16384,
    Scammer = 32768,
    Trooper = 65536,
    TopModel = 131072,
    ComicArtist = 262144,
}
