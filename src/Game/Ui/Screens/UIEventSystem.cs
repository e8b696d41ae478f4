using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Has the interface listen to the game's actions, so that a map that is off, or a pause, also stops clicks and focus.
/// Announces every change of the focused control.
/// </summary>
public sealed class UIEventSystem : Component
{
    const float LeanToMove = 0.5f;

    EventSystem _eventSystem = null!;
    UIActions? bound;
    bool mouse = true;

    public UISelectedEvent? selectedEvent { get; set; }

    /// <summary>Binds the focus to the shared actions.</summary>
    public void RefreshInputs()
    {
        var actions = InputManager.inputs?.UI;
        if (actions == bound)
            return;
        Unbind();
        bound = actions;
        if (bound == null)
            return;
        _eventSystem.ReadsKeys = false;
        bound.Navigate.Performed += Navigate;
        bound.Navigate.Canceled += Navigate;
        bound.ButtonsSubmit.Started += Submit;
        bound.Cancel.Started += Cancel;
    }

    public void EnableMouse()
    {
        mouse = true;
        RefreshPointer();
    }

    /// <summary>While a gamepad is in use, a resting pointer highlights nothing.</summary>
    public void DisableMouse()
    {
        mouse = false;
        RefreshPointer();
    }

    protected override void WhenCreated() => _eventSystem = Object.GetOrAdd<EventSystem>();

    protected override void WhenEnabled()
    {
        _eventSystem.SelectionChanged += Announce;
        RefreshInputs();
    }

    protected override void WhenDisabled()
    {
        _eventSystem.SelectionChanged -= Announce;
        Unbind();
    }

    protected override void EachFrame() => RefreshPointer();

    void RefreshPointer()
    {
        // The interface hears the pointer while any map is on: none is during a pause.
        bool hears = bound == null || (mouse && InputManager.inputs.asset.Maps.Exists(map => map.Enabled));
        if (_eventSystem.ReadsPointer && !hears)
            // Released here, since the event system doesn't hear the release any more.
            _eventSystem.LosePointer();
        _eventSystem.ReadsPointer = hears;
    }

    static MoveDirection? DirectionOf(Vector2 lean) =>
        MathF.Max(MathF.Abs(lean.X), MathF.Abs(lean.Y)) < LeanToMove ? null
        : MathF.Abs(lean.X) > MathF.Abs(lean.Y)
            ? lean.X > 0 ? MoveDirection.Right
                : MoveDirection.Left
        : lean.Y > 0 ? MoveDirection.Up
        : MoveDirection.Down;

    void Navigate(InputContext context) => _eventSystem.Hold(DirectionOf(context.Phase == InputPhase.Canceled ? Vector2.Zero : context.Vector));

    void Submit(InputContext context)
    {
        if (!EndEdit(cancel: false))
            _eventSystem.Submit();
    }

    void Cancel(InputContext context)
    {
        if (!EndEdit(cancel: true))
            _eventSystem.Cancel();
    }

    /// <summary>A button that ends an edit does nothing else, such as leave the screen.</summary>
    bool EndEdit(bool cancel)
    {
        if (_eventSystem.Editing is not { } field)
            return false;
        InputManager.get.SpendPress();
        field.EndEdit(cancel);
        return true;
    }

    void Announce(SceneObject? selected) => selectedEvent?.Broadcast(new UISelectedEventData { Selected = selected });

    void Unbind()
    {
        if (bound == null)
            return;
        bound.Navigate.Performed -= Navigate;
        bound.Navigate.Canceled -= Navigate;
        bound.ButtonsSubmit.Started -= Submit;
        bound.Cancel.Started -= Cancel;
        bound = null;
    }
}
