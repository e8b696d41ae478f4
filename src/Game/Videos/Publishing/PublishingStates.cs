using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The states on the way from a recorded project to a published video, and those that show videos.</summary>
public static class PublishingStates
{
    public static readonly StateName Projects = new("GameStateUIDroneMemorySelection");
    public static readonly StateName Editor = new("GameStateVideoEditor");
    public static readonly StateName Publish = new("GameStatePublishVideo");
    public static readonly StateName Result = new("GameStateVideoEditionResult");
    public static readonly StateName ProjectInfo = new("GameStateUIInfoProject");
    public static readonly StateName VideoInfo = new("GameStateUIInfoVideo");
    public static readonly StateName ChannelPage = new("GameStateUIVidoraChannel");
    public static readonly StateName AudioBench = new("GameStateWorkEditAudio");
    public static readonly StateName ListenAtBench = new("GameStatePlayAnimListenAtBench");
    public static readonly StateName VideoBench = new("GameStateWorkEditVideo");
    public static readonly StateName Vidora = new("GameStateUIVidora");
    public static readonly StateName VidoraBroken = new("GameStateUIVidoraBroken");
    public static readonly StateName DroneApp = new("GameStateUIDroneMemory");
    public static readonly StateName Profile = new("GameStateUIProfile");

    /// <summary>What the screen of a state will show, for whoever is about to open it.</summary>
    public static T DataOf<T>(StateName state)
        where T : UIGenericData => GameStateManager.get.GetGameState<GameStateUIGeneric>(state)!.GetData<T>()!;
}
