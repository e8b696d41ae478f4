namespace Clipcaster.Game.Input;

/// <summary>Hides what would stand in this camera's way.</summary>
public sealed class LayersCamCulling : Component
{
    [Authored]
    LayerMask layersToDisable = LayerMask.Nothing;

    public void Setup() => CameraManager.get?.HideLayerMask(layersToDisable);

    public void Unsetup() => CameraManager.get?.ShowLayerMask(layersToDisable);
}
