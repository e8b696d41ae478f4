namespace Clipcaster.Engine.Platform;

/// <summary>
/// A part of the engine that lives as long as its host. <see cref="GameHost.Get{T}"/> makes it on first use
/// and attaches it, so nobody has to list the services a game needs.
/// </summary>
public interface IHostService
{
    void Attach(GameHost host);
}
