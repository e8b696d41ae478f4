using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>A card in the hand. It rises when the player turns to it, and is played by a click, a key, or by dragging it up.</summary>
public sealed class UIReaction : Selectable, IPointerClick, ISubmit, IDrag
{
    const float TIME_TO_FOCUS = 0.16f;
    const float TIME_TO_SELECT = 0.3f;
    const float TIME_HOLD_CARD = 0.4f;

    [Authored]
    UIDeckCard face = null!;

    /// <summary>Shows what effects have added to the card.</summary>
    [Authored]
    SceneObject anyBuffRoot = null!;

    [Authored]
    AreaParticles sparks = null!;

    /// <summary>How far above the fan a raised card stands, and how much larger it is.</summary>
    [Authored]
    float heightOnFocus = 26;

    [Authored]
    float scaleOnFocus = 1.1f;

    /// <summary>How far below the fan cards come from and go to.</summary>
    [Authored]
    float depth = 280;

    UIReactionOptions hand = null!;
    Vector2 pos;
    float angle;
    Vector2 dragStart;

    public ReactionState ReactionState { get; private set; } = null!;

    Vector2 Place
    {
        get => new(Object.LocalPosition.X, Object.LocalPosition.Y);
        set => Object.LocalPosition = new Vector3(value, 0);
    }

    /// <param name="changes">What it would do to the goals.</param>
    public void Setup(UIReactionOptions owner, ReactionState state, List<GoalChange> changes)
    {
        (hand, ReactionState) = (owner, state);
        face.ShowInHand(state, changes);
        anyBuffRoot.SetActive(state.hasAnyBuff);
        anyBuffRoot.GetInChildren<Label>(includeInactive: true)!.Text = UIMoodRow.Signed(state.extraAmount);
    }

    /// <summary>Comes up from below to its place in the fan.</summary>
    public void Deal(Vector2 place, float degrees, float delay)
    {
        (pos, angle) = (place, degrees);
        Place = new Vector2(place.X / 2, depth);
        MoveTo(pos, angle, 1, TIME_TO_SELECT, delay);
        SoundManager.get.PlaySound("vod_card_deal", delay, 1 + delay);
    }

    public void Rise() => MoveTo(pos with { Y = -heightOnFocus }, 0, scaleOnFocus, TIME_TO_FOCUS);

    public void Lower() => MoveTo(pos, angle, 1, TIME_TO_FOCUS);

    /// <summary>Lowers the card out of sight and destroys it.</summary>
    public void Leave()
    {
        Withdraw();
        MoveTo(pos with { Y = depth }, angle * 3, 1, TIME_TO_SELECT).WhenDone(Object.Destroy);
    }

    /// <summary>Is thrown onto the table, shows itself, and goes up in sparks.</summary>
    /// <param name="point">In canvas units.</param>
    public void FlyTo(Vector2 point, Action onLanded)
    {
        Withdraw();
        Run(Fly());

        IEnumerator<Wait?> Fly()
        {
            SoundManager.get.PlaySound("vod_card_throw");
            yield return MoveTo(Place + point - Area.Centre, -4, 1.2f, TIME_TO_SELECT);
            SoundManager.get.PlaySound("vod_card_click");
            yield return Wait.Seconds(TIME_HOLD_CARD);
            sparks.Play();
            yield return face.Object.ScaleTo(0, TIME_TO_SELECT).Eased(Ease.InBack);
            onLanded();
            yield return Wait.Until(() => !sparks.IsPlaying);
            Object.Destroy();
        }
    }

    /// <summary>It rises at once. It is chosen when the pointer rests, which on its way to a hint only crosses cards.</summary>
    public override void PointerEntered(PointerEvent pointer)
    {
        base.PointerEntered(pointer);
        if (!Interactable || pointer.IsDragging)
            return;
        hand.Raise(this);
        // It was dealt below the resting pointer.
        if (Host.Get<InputSystem>().Mouse.Delta == Vector2.Zero)
            Select();
    }

    public override void PointerLeft(PointerEvent pointer)
    {
        base.PointerLeft(pointer);
        if (!pointer.IsDragging && EventSystem.Current.Selected.OrNull()?.Get<UIReaction>() is { } chosen)
            hand.Raise(chosen);
    }

    public override void Selected()
    {
        base.Selected();
        hand.Raise(this);
    }

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left && Interactable)
            hand.Play(this);
    }

    public void Submitted()
    {
        // The mouse button is a submit too, but it means what it points at.
        if (Interactable && !Host.Get<InputSystem>().Mouse[MouseButton.Left].PressedThisFrame)
            hand.Play(this);
    }

    public void DragStarted(PointerEvent pointer)
    {
        if (!Interactable)
            return;
        hand.Raise(this);
        Tween.KillAll(Object, complete: true);
        dragStart = Place - (pointer.Position - pointer.Delta) / Area.Canvas!.Scale;
    }

    public void Dragged(PointerEvent pointer)
    {
        if (Interactable)
            Place = dragStart + pointer.Position / Area.Canvas!.Scale;
    }

    public void DragEnded(PointerEvent pointer)
    {
        if (Interactable)
            hand.CheckCardDrop(this);
    }

    void Withdraw()
    {
        if (IsSelected)
            EventSystem.Current.Select(null);
        Interactable = false;
    }

    Tween MoveTo(Vector2 place, float degrees, float scale, float seconds, float delay = 0)
    {
        Tween.KillAll(Object);
        Object.TurnLocallyTo(ValueText.Turn(0, 0, degrees), seconds).Eased(Ease.OutCubic).Delayed(delay);
        Object.ScaleTo(scale, seconds).Eased(Ease.OutCubic).Delayed(delay);
        return Object.MoveLocallyTo(new Vector3(place, 0), seconds).Eased(Ease.OutCubic).Delayed(delay);
    }
}
