using Clipcaster.Game.Core;

namespace Clipcaster.Game.Npcs;

/// <summary>Knows who is in the scene.</summary>
public sealed class NPCManager : ManagerSingleton<NPCManager>
{
    public StoryNPCController? GetStoryNPCByID(ClipcasterID id) => Host.Scenes.FindAll<StoryNPCController>().Find(npc => npc.id == id);
}
