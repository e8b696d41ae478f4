namespace Clipcaster.Game.Input;

/// <summary>
/// Closes the room behind the player with walls that stand only for this camera. Made as cutaways, they open again by
/// themselves where the camera looks in from outside.
/// </summary>
public sealed class CaptureCamCulling : Component
{
    bool active;

    /// <summary>Hidden while this camera looks.</summary>
    [Authored]
    LayerMask layerToDisable = LayerMask.Nothing;

    [Authored]
    bool autoSetupOnEnable;

    public void Setup()
    {
        active = true;
        CameraManager.get?.ShowWalls();
        CameraManager.get?.HideLayerMask(layerToDisable);
    }

    public void Unsetup()
    {
        if (!active)
            return;
        active = false;
        CameraManager.get?.ShowLayerMask(layerToDisable);
        CameraManager.get?.HideWalls();
    }

    protected override void WhenEnabled()
    {
        if (autoSetupOnEnable)
            Setup();
    }

    protected override void WhenDisabled() => Unsetup();
}
