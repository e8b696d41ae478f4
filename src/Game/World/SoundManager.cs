using Clipcaster.Game.Core;

namespace Clipcaster.Game.World;

/// <summary>Plays music and sounds.</summary>
public sealed class SoundManager : ManagerSingleton<SoundManager>
{
    public void PlaySound(string name, float delay = 0, float pitch = 1) { }
}
