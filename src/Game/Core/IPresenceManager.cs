namespace Clipcaster.Game.Core;

/// <summary>Hears what the player is doing.</summary>
public interface IPresenceManager
{
    /// <returns>Whether this activation counts.</returns>
    bool ActivatePresence(PresenceID id);
}
