namespace Clipcaster.Game.Core;

/// <summary>Anything that hears event channels: managers, screens, components, game states.</summary>
public interface IGameEventListener
{
    void OnBroadcast(GameEventData data);

    /// <summary>Names the listener in log lines.</summary>
    string? GetObjectName() =>
        this switch
        {
            Component component => component.Name,
            DataAsset asset => asset.Name,
            _ => GetType().Name,
        };
}
