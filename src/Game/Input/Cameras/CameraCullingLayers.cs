namespace Clipcaster.Game.Input;

/// <summary>Shows and hides layers of the world for as long as its object is active.</summary>
public sealed class CameraCullingLayers : Component
{
    [Authored]
    List<string> cullingLayerEnable = [];

    [Authored]
    List<string> cullingLayerDisable = [];

    protected override void WhenEnabled() => Apply(true);

    protected override void WhenDisabled() => Apply(false);

    void Apply(bool on)
    {
        if (CameraManager.get is not { } director)
            return;
        foreach (string layer in cullingLayerEnable)
            director.ShowOrHide(layer, on);
        foreach (string layer in cullingLayerDisable)
            director.ShowOrHide(layer, !on);
    }
}
