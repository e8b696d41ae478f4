using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.World;

/// <summary>Lets events of the interface play effects by name.</summary>
public sealed class PlaySound : Component
{
    public void PlayUISound(string soundName) => SoundManager.get.OrNull()?.PlaySound(soundName);
}
