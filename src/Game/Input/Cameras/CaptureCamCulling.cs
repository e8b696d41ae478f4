using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Input.Cameras;

/// <summary>Closes the room behind the player with walls that stand only for this camera.</summary>
public sealed class CaptureCamCulling : Component
{
    // The open side of every recording room faces down the z axis; upstairs it lies further back.
    const float OpenSide = 0;
    const float OpenSideUpstairs = 9;
    const float Upstairs = 1;

    bool isInit;
    bool active;

    /// <summary>Hidden while this camera looks.</summary>
    [Authored]
    LayerMask layerToDisable = LayerMask.Nothing;

    [Authored]
    bool autoSetupOnEnable;

    public void Setup()
    {
        (isInit, active) = (true, false);
        ShowWalls();
        CameraManager.get?.HideLayerMask(layerToDisable);
    }

    public void Unsetup()
    {
        CameraManager.get?.ShowLayerMask(layerToDisable);
        HideWalls();
        active = false;
    }

    protected override void WhenEnabled()
    {
        if (autoSetupOnEnable)
            Setup();
    }

    protected override void WhenDisabled()
    {
        if (active)
            Unsetup();
    }

    protected override void EachFrame()
    {
        if (!isInit || SpawnerManager.get.OrNull()?.Player.OrNull() is not { } player)
            return;
        float z = Object.Position.Z;
        float height = player.Position.Y;
        if ((z < OpenSide && height < Upstairs) || (z < OpenSideUpstairs && height > Upstairs))
            HideWalls();
        // On the way there the camera would fly through them.
        else if (Camera.Main?.Get<CameraBrain>() is not { IsBlending: true })
            ShowWalls();
    }

    void ShowWalls()
    {
        if (!isInit || active)
            return;
        active = true;
        CameraManager.get?.ShowWalls();
    }

    void HideWalls()
    {
        if (!isInit || !active)
            return;
        active = false;
        CameraManager.get?.HideWalls();
    }
}
