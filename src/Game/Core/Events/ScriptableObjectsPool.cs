namespace Clipcaster.Game.Core;

/// <summary>
/// Gives every data asset one shared object per name. Channels are copied on first use, so run-time state stays off
/// the authored asset; other assets are shared as they are.
/// </summary>
public static class ScriptableObjectsPool
{
    sealed class Registry
    {
        public readonly Dictionary<string, DataAsset> Shared = new(StringComparer.Ordinal);
    }

    static Dictionary<string, DataAsset> Shared => GameHost.Current.Get<Registry>().Shared;

    /// <summary>The shared object of this asset's name, registered now if it is the first.</summary>
    public static T? AddScriptableObjectToPool<T>(T? scriptable)
        where T : DataAsset
    {
        if (!scriptable.Exists())
            return scriptable;
        var shared = Shared;
        if (!shared.TryGetValue(scriptable.Name, out var found) || found.IsDestroyed)
            shared[scriptable.Name] = found = NeedsCopy(scriptable) ? scriptable.Copy() : scriptable;
        return (T)found;
    }

    /// <summary>The shared object of this asset's name, or nothing; registers nothing.</summary>
    public static T? GetScriptableObjectFromPool<T>(T? scriptable)
        where T : DataAsset => scriptable.Exists() && Shared.TryGetValue(scriptable.Name, out var found) ? (T?)found.OrNull() : null;

    /// <summary>Removes every listener of every channel; the channels stay.</summary>
    public static void Purge()
    {
        foreach (var channel in Shared.Values.OfType<GameEvent>().ToArray())
            channel.RemoveAllListeners();
    }

    static bool NeedsCopy(DataAsset so) => so is GameEvent;
}
