using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Characters;

/// <summary>Finds objects that others registered under a key, and the body of any character.</summary>
public static class ReferencesManager
{
    public const string Player = "player";
    public const string Drone = "dron";

    public static void RegisterObject(string key, SceneObject gameObject) => GameHost.Current.Get<Register>().Objects[key] = gameObject;

    public static SceneObject? GetObject(string key) => GameHost.Current.Get<Register>().Objects.GetValueOrDefault(key).OrNull();

    /// <summary>Null for one who is not there.</summary>
    /// <param name="onlyInScene">Also for one of the town's people who is elsewhere.</param>
    public static CharacterBase? GetCharacter(ClipcasterID clipcasterID, bool onlyInScene = false)
    {
        if (clipcasterID == ClipcasterID.Drone)
            return SpawnerManager.get.OrNull()?.Dron.OrNull()?.Get<CharacterBase>();
        if (clipcasterID == ClipcasterID.you)
            return PlayerManager.get.OrNull()?.CharacterBase;
        var npc = NPCManager.get.OrNull()?.GetNPC(clipcasterID);
        return onlyInScene && npc is StoryNPCController local && !local.IsInscene(SceneManager.get.currentScene) ? null : npc?.CharBase;
    }

    sealed class Register
    {
        public readonly Dictionary<string, SceneObject> Objects = [];
    }
}
