namespace Clipcaster.Game.World;

/// <summary>Wants to know when the game is about to leave the current place.</summary>
public interface ISceneChangeListener
{
    void OnSceneChange();
}
