namespace Clipcaster.Game.Logic;

/// <summary>A graph that can show, hide and destroy the object that runs it.</summary>
public class GameLogic : VisualLogic
{
    public SceneObject? currentGameObject { get; private set; }

    public override void SetGameObject(SceneObject? go) => currentGameObject = go;

    public override void SetGameObjectActive(bool active) => currentGameObject.OrNull()?.SetActive(active);

    public override void DestroyGameObject() => currentGameObject.OrNull()?.Destroy();
}
