using Clipcaster.Game.Items;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Core;

/// <summary>Holds the settings and the colours that many screens share.</summary>
public sealed class SettingsManager : ManagerSingleton<SettingsManager>
{
    sealed class Slot
    {
        public GameSettings? Settings;
    }

    /// <summary>The ways between the places of the world.</summary>
    [Authored]
    ScenePaths scenePaths = null!;

    /// <summary>A channel of this name opens the tester's screen; empty for none.</summary>
    [Authored]
    public string DeveloperCode { get; private set; } = "";

    /// <summary>One colour for each level of popularity, from the lowest.</summary>
    [Authored]
    public List<SKColor> trendingPopularityColors { get; private set; } = [];

    bool wasFullScreen;

    /// <summary>The player's settings; there before any manager.</summary>
    public static GameSettings GameSettings => GameHost.Current.Get<Slot>().Settings ??= LoadSettings();

    /// <summary>The colourings that items of a kind have, unless they bring their own.</summary>
    [Authored]
    Dictionary<InventoryItemType, ItemPalette> _variations = [];

    public List<ItemCustomization> GetVariations(InventoryItemType type) => _variations.GetValueOrDefault(type)?.All ?? [];

    public override void Reinit(Action? _onFinished)
    {
        scenePaths.InitWalkpointsOnTheScene();
        _onFinished?.Invoke();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (Host.Device.FullScreen == wasFullScreen)
            return;
        // The player has switched with the key or by the desktop's own means.
        wasFullScreen = GameSettings.IsFullscreen = Host.Device.FullScreen;
        PlayerPrefsCustom.Save();
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        wasFullScreen = GameSettings.IsFullscreen;
        scenePaths.Initialize(_onFinished);
    }

    static GameSettings LoadSettings() => GameHost.Current.Assets.Load<GameSettings>("GameSettings") ?? new GameSettings();
}
