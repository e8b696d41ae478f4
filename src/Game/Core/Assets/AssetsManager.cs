using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Core;

/// <summary>Loads and unloads scenes, and gives memory back between them. A key it does not know is logged and answered with nothing.</summary>
public sealed class AssetsManager : ManagerSingleton<AssetsManager>
{
    /// <summary>Marks content that is read behind the loading screen, since too much of it would be asked for in one frame.</summary>
    const string ReadAhead = "readAhead";

    /// <summary>The content that is marked to be read ahead and hasn't been yet.</summary>
    sealed class Unread
    {
        readonly Queue<string> keys;

        public Unread()
        {
            var assets = GameHost.Current.Assets;
            var screens = assets.KeysBelow("Ui").Except(assets.KeysBelow("Ui/DevTools"));
            keys = new([.. assets.KeysLabelled(ReadAhead), .. assets.KeysBelow("GameStates"), .. screens]);
        }

        public IEnumerable<string> Take()
        {
            while (keys.TryDequeue(out string? key))
                yield return key;
        }
    }

    /// <summary>Loads a scene at the end of the frame; the callback gets nothing when there is none of this key.</summary>
    public void LoadGameScene(string? assetKey, bool additive, Action<Scene?>? onAction)
    {
        if (assetKey == null || Host.Assets.Load<SceneAsset>(assetKey) == null)
        {
            Log.Warning(assetKey + " is not valid");
            onAction?.Invoke(null);
            return;
        }
        if (additive)
            Host.Scenes.LoadAdditive(assetKey, onAction);
        else
            Host.Scenes.Load(assetKey, onAction);
    }

    public void UnloadGameScene(Scene scene)
    {
        if (scene.IsLoaded)
            Host.Scenes.Unload(scene);
    }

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
        Inventory.UnloadAllLoadedAssets();
        _onFinished?.Invoke();
    }

    public override void FinishInit(Action? onFinished)
    {
        if (Host.Get<RenderWorld>().IsDrawn)
            Run(FrameBudget.Spread(Host.Get<Unread>().Take(), Prepare, FrameBudget.OnScreen));
        onFinished?.Invoke();
    }

    public override void EndManager()
    {
        Inventory.UnloadAllLoadedAssets();
        base.EndManager();
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        Inventory.UnloadAllLoadedAssets();
        _onFinished?.Invoke();
    }

    void Prepare(string key)
    {
        switch (Host.Assets.Load<object>(key))
        {
            case AnimationClip { HasPoses: true } clip:
                clip.Prepare();
                break;
            case Sprite { IsLarge: true } drawing:
                drawing.PaintAhead(MathF.Max(1.5f, Host.Device.Height / 700f));
                break;
        }
    }
}
