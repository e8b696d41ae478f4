using Clipcaster.Game.Items;

namespace Clipcaster.Game.Core;

/// <summary>
/// The gateway to the asset catalogue. A key it does not know is logged and answered with nothing. What it hands out
/// is recorded with whoever asked, so that a listing can show what is still held.
/// </summary>
public sealed class AssetsManager : ManagerSingleton<AssetsManager>
{
    [Authored]
    bool IsActiveDebug;

    readonly Holdings _loadedAssets = new("Asset", "assets");
    readonly Holdings _loadedInstances = new("Instance", "instances");

    public void LoadGameAsset<T>(string? assetKey, Action<T?>? onAction, Action<float>? onProgress = null)
        where T : class
    {
        if (!IsKeyValid<T>(assetKey))
        {
            Log.Warning(assetKey + " is not valid");
            onAction?.Invoke(null);
            return;
        }
        onProgress?.Invoke(0);
        var asset = Host.Assets.Load<T>(assetKey!);
        onProgress?.Invoke(1);
        if (asset != null)
            _loadedAssets.Add(asset, IsActiveDebug);
        onAction?.Invoke(asset);
    }

    public void UnloadGameAsset<T>(T? asset)
        where T : class
    {
        if (asset != null)
            _loadedAssets.Remove(asset, IsActiveDebug);
    }

    /// <summary>Makes an object from the template of this key below <paramref name="tParent"/>.</summary>
    /// <param name="inWorldSpace">Keeps the place that the template gives, whatever the parent's own.</param>
    public void LoadGameInstance(string? reference, SceneObject? tParent, bool inWorldSpace, Action<SceneObject?>? onAction, Action<float>? onProgress = null)
    {
        if (IsActiveDebug)
            Log.Info($"LoadGameInstance ( {reference} )");
        if (!IsKeyValid<Template>(reference))
        {
            Log.Warning(reference + " is not valid");
            onAction?.Invoke(null);
            return;
        }
        onProgress?.Invoke(0);
        var made = Host.Assets.Load<Template>(reference!)!.Instantiate(inWorldSpace ? null : tParent);
        if (inWorldSpace && tParent.Exists())
            made.SetParent(tParent, keepWorldPose: true);
        onProgress?.Invoke(1);
        _loadedInstances.Add(made, IsActiveDebug);
        onAction?.Invoke(made);
    }

    public void UnloadGameInstance(SceneObject? instance, Action<bool>? onAction = null)
    {
        bool held = instance.Exists();
        if (instance != null)
            _loadedInstances.Remove(instance, IsActiveDebug);
        instance.OrNull()?.Destroy();
        onAction?.Invoke(held);
    }

    /// <summary>Loads a scene at the end of the frame; the callback gets nothing when there is none of this key.</summary>
    public void LoadGameScene(string? assetKey, bool additive, Action<Scene?>? onAction, Action<float>? onProgress = null)
    {
        if (!IsKeyValid<SceneAsset>(assetKey))
        {
            Log.Warning(assetKey + " is not valid");
            onAction?.Invoke(null);
            return;
        }
        onProgress?.Invoke(0);
        if (additive)
            Host.Scenes.LoadAdditive(assetKey!, Loaded);
        else
            Host.Scenes.Load(assetKey!, Loaded);

        void Loaded(Scene scene)
        {
            onProgress?.Invoke(1);
            onAction?.Invoke(scene);
        }
    }

    public void UnloadGameScene(Scene scene, Action<bool>? onAction = null)
    {
        bool loaded = scene.IsLoaded;
        if (loaded)
            Host.Scenes.Unload(scene);
        onAction?.Invoke(loaded);
    }

    /// <summary>The addresses under one label.</summary>
    public void GetAllAssetsWithKey(string key, Action<List<string>> onComplete) => onComplete(Host.Assets.KeysLabelled(key));

    /// <summary>The addresses that carry all of these labels.</summary>
    public void GetAllAssetsWithKeys(IEnumerable<string> key, Action<List<string>> onComplete) => onComplete(Host.Assets.KeysLabelled([.. key]));

    /// <summary>The addresses that carry all of these labels and contain a text.</summary>
    public void GetAllAssetsWithKeysStr(IEnumerable<string> key, string str, Action<List<string>> onComplete) =>
        onComplete(Host.Assets.KeysLabelled([.. key]).FindAll(address => address.Contains(str, StringComparison.Ordinal)));

    /// <summary>Gives unused memory back; does not wait for it.</summary>
    public static void UnloadUnusedAssets() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    /// <summary>A task that gives unused memory back before it calls <paramref name="onComplete"/>.</summary>
    public static IEnumerator<Wait?> UnloadingUnusedAssets(Action? onComplete)
    {
        UnloadUnusedAssets();
        yield return Yielder.EndOfFrame;
        onComplete?.Invoke();
    }

    public override void Reinit(Action? _onFinished)
    {
        ClearSceneMemory();
        _onFinished?.Invoke();
    }

    public override void EndManager()
    {
        ClearSceneMemory();
        base.EndManager();
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        ClearSceneMemory();
        _onFinished?.Invoke();
    }

    void ClearSceneMemory()
    {
        Inventory.UnloadAllLoadedAssets();
        if (!IsActiveDebug)
            return;
        Log.Info(_loadedAssets.ToString());
        Log.Info(_loadedInstances.ToString());
    }

    bool IsKeyValid<T>(string? key)
        where T : class => key != null && Host.Assets.Load<T>(key) != null;

    /// <summary>What has been handed out, with one entry for each request that has not been given back.</summary>
    sealed class Holdings(string kind, string kinds)
    {
        readonly Dictionary<object, List<string>> requesters = new(ReferenceEqualityComparer.Instance);

        public void Add(object held, bool debug)
        {
            if (!requesters.TryGetValue(held, out var traces))
                requesters[held] = traces = [];
            if (debug)
                Log.Info($"Added {kind.ToLowerInvariant()} {Describe(held)}");
            // A trace costs more than most loads, and only the listing reads it.
            traces.Add(debug ? Environment.StackTrace : "");
        }

        public void Remove(object held, bool debug)
        {
            bool known = requesters.TryGetValue(held, out var traces);
            if (debug)
                Log.Info(known ? $"Removed {kind.ToLowerInvariant()} {Describe(held)}" : $"{kind} {Describe(held)} cannot be removed");
            if (!known)
                return;
            traces!.RemoveAt(0);
            if (traces.Count == 0)
                requesters.Remove(held);
        }

        public override string ToString() =>
            $"Loaded {kinds} = {requesters.Count}" + string.Concat(requesters.Select(entry => $"\n{kind} {Describe(entry.Key)} = {entry.Value.Count} refs"));

        static string Describe(object held) =>
            held is IDestroyable { IsDestroyed: true }
                ? "NULL"
                : $"{(held as SceneObject)?.Name ?? (held as DataAsset)?.Name ?? (held as Template)?.Name} <{held.GetType().Name}>";
    }
}
