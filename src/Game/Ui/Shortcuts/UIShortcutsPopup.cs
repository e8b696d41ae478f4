using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>What can be done with the thing beside the player: up to four hints.</summary>
public partial class UIShortcutsPopup : UIPopup
{
    readonly Dictionary<InputAction, UICommonShortcutsButton> _buttons = new(7);

    [Authored]
    UICommonShortcutsButton buttonSouth = null!,
        buttonEast = null!,
        buttonNorth = null!,
        buttonWest = null!;

    [Authored]
    UIWorldPosition floating = null!;

    [Authored]
    SceneObject pointer = null!;

    (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position)? restingPlace;
    InteractiveSpot? spot;
    CharacterBase? person;

    /// <summary>Offers this and nothing else, at the bottom of the window.</summary>
    public static void Offer(InputAction inputAction, string text, Action onClick)
    {
        if (UIManager.get.popups.ShowPopup(PopupType.UIShortcutButtons) is not UIShortcutsPopup popup)
            return;
        popup.ClearAll();
        popup.PointAt(null);
        popup.ShowShortcut(inputAction, text, onClick);
    }

    public static void HideAll()
    {
        if (UIManager.get.popups is not { } popups)
            return;
        (popups.GetPopup(PopupType.UIShortcutButtons) as UIShortcutsPopup)?.ClearAll();
        popups.HidePopup(PopupType.UIShortcutButtons);
    }

    public virtual void ShowShortcut(InputAction inputAction, string text, Action? onClick, bool addInputAction = true)
    {
        if (!_buttons.TryGetValue(inputAction, out var button))
        {
            _buttons[inputAction] = button = ButtonOf(inputAction);
            button.Object.SetActive(false);
        }
        button.Init(text, inputAction, onClick);
    }

    /// <summary>Floats the hints over a thing or a person, wherever they go.</summary>
    public void Follow(InteractiveSpot? target)
    {
        PointAt(target?.HintPoint);
        (spot, person) = (target, target?.Get<CharacterBase>());
        floating.IsOverHead = person != null;
        FollowSpot();
    }

    /// <summary>Floats the hints over a point of the world; without one they stand at the bottom of the window.</summary>
    public void PointAt(Vector3? place)
    {
        spot = null;
        var area = floating.Get<Area>()!;
        restingPlace ??= (area.AnchorMin, area.AnchorMax, area.Pivot, area.Position);
        floating.PivotWorldPoint = place;
        pointer.SetActive(place != null);
        if (place == null)
            (area.AnchorMin, area.AnchorMax, area.Pivot, area.Position) = restingPlace.Value;
        else
            // Stands on its point, from the middle of the window.
            (area.AnchorMin, area.AnchorMax, area.Pivot) = (new(0.5f, 0.5f), new(0.5f, 0.5f), new(0.5f, 1));
    }

    public virtual void HideShortcut(InputAction inputAction) => _buttons.GetValueOrDefault(inputAction).OrNull()?.Object.SetActive(false);

    public virtual void ClearAll()
    {
        foreach (var action in _buttons.Keys)
            HideShortcut(action);
    }

    public virtual bool IsAnyShortcutShowing()
    {
        foreach (var (_, button) in _buttons)
            if (button.Object.ActiveSelf)
                return true;
        return false;
    }

    protected override void WhenCreated()
    {
        foreach (var button in new[] { buttonSouth, buttonEast, buttonNorth, buttonWest })
            button.Object.SetActive(false);
        relationshipBox.SetActive(false);
    }

    protected override void EachFrame() => FollowSpot();

    protected override void WhenDisabled() => relationshipBox.SetActive(false);

    void FollowSpot()
    {
        if (spot.Exists())
            floating.PivotWorldPoint = spot.HintPoint + Vector3.UnitY * (person.OrNull()?.Rise ?? 0);
    }

    UICommonShortcutsButton ButtonOf(InputAction action)
    {
        var (ui, walking) = (InputManager.inputs.UI, InputManager.inputs.Walking);
        return action == walking.InteractionEast || action == ui.Cancel ? buttonEast
            : action == walking.InteractionNorth ? buttonNorth
            : action == walking.InteractionWest ? buttonWest
            : buttonSouth;
    }
}
