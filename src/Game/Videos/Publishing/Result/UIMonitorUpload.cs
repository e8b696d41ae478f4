using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A bar that fills on a monitor in the world.</summary>
public class UIMonitorUpload : UIScreen
{
    /// <summary>Seconds before the bar starts, and until it is full from then.</summary>
    [Authored]
    float StartDelay = 1,
        UploadBarTime = 2;

    [Authored]
    Bar uploadSlider = null!;

    protected override void WhenStarted() =>
        Tween.Value(this, () => 0f, share => uploadSlider.Value = share, 1, UploadBarTime).Eased(Ease.Linear).Delayed(StartDelay).WhenDone(WhenUploaded);

    /// <summary>Does nothing, since a monitor in the world takes no keys.</summary>
    protected override void WhenEnabled() { }

    protected virtual void WhenUploaded() { }
}
