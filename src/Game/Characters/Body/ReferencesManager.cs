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
    public static CharacterBase? GetCharacter(ClipcasterID clipcasterID)
    {
        if (clipcasterID == ClipcasterID.Drone)
            return SpawnerManager.get.Dron.OrNull()?.Get<CharacterBase>();
        if (clipcasterID == ClipcasterID.you)
            return PlayerManager.get.CharacterBase;
        return NPCManager.get.GetNPC(clipcasterID)?.CharBase;
    }

    sealed class Register
    {
        public readonly Dictionary<string, SceneObject> Objects = [];
    }
}
