namespace Clipcaster.Game.Videos;

/// <summary>Puts an effect behind the player that shows how a video has gone. One shows at a time.</summary>
public sealed class ReactVideoBackgroundSpawner : Component, IGameEventListener
{
    [Authored]
    GenericEvent? HideBackgroundsEvent;

    /// <summary>The effects for a bad, a good and a great video.</summary>
    [Authored]
    List<Template> BackgroundFXs = [];

    SceneObject? currentBackground;

    public void ShowBadFXBackground() => Show(0);

    public void ShowGoodFXBackground() => Show(1);

    public void ShowSuperFXBackground() => Show(2);

    public void OnBroadcast(GameEventData data) => currentBackground.OrNull()?.DestroyNow();

    protected override void WhenEnabled() => HideBackgroundsEvent?.AddListener(this);

    protected override void WhenDisabled() => HideBackgroundsEvent?.RemoveListener(this);

    void Show(int index)
    {
        currentBackground.OrNull()?.DestroyNow();
        currentBackground = BackgroundFXs.ElementAtOrDefault(index)?.Instantiate(Object);
    }
}
