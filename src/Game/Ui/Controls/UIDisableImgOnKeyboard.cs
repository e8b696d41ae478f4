/*
 * Shows a graphic only while a gamepad is active and the graphic overlaps the viewport of the
 * scroll view above it. Enabling decides on the device first, then checks the position and listens
 * to scrolling; with a keyboard it never listens.
 */
using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>A hint for the gamepad on an entry of a list; it shows only while the entry is in sight.</summary>
public sealed class UIDisableImgOnKeyboard : UIDeviceFollower
{
    Graphic? _image;
    ScrollView? _scroll;
    bool _enableImage;

    public bool CheckRuntimeEnable => _enableImage && _image.Exists() && _scroll.Exists();

    public void CheckDisable() => _enableImage = _image.Exists() && InputManager.get.OrNull() is { ControllerActive: true };

    public void OnScrollValueChanged(Vector2 offset)
    {
        if (!CheckRuntimeEnable)
            return;
        var (seen, rect) = (_scroll!.Viewport.Extent, _scroll.Viewport.RectOf(_image!.Area));
        // Partial overlap is enough: in a viewport 300 high, a graphic from 290 to 330 shows, one
        // that starts at 300 does not.
        _image.Enabled = rect.Right > 0 && rect.Bottom > 0 && rect.Left < seen.X && rect.Top < seen.Y;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _image = Get<Graphic>();
        _scroll = Object.GetInParents<ScrollView>();
    }

    protected override void WhenEnabled()
    {
        CheckDisable();
        if (_image.Exists())
            _image.Enabled = _enableImage;
        if (!CheckRuntimeEnable)
            return;
        OnScrollValueChanged(_scroll!.Offset);
        _scroll.OnScrolled.AddListener(OnScrollValueChanged);
    }

    protected override void WhenDisabled() => _scroll.OrNull()?.OnScrolled.RemoveListener(OnScrollValueChanged);

    protected override void WhenDeviceChanged()
    {
        if (!IsActive)
            return;
        // Removes the scroll listener first, since WhenEnabled may add it again.
        WhenDisabled();
        WhenEnabled();
    }
}
