using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A clip's card in the editor, among the recorded clips or on the timeline. It passes what the player does to the editor.</summary>
public sealed class UIEditorVideoClip : Component, IPointerClick, ISelect, IMove, IDrag
{
    const float LiftTime = 0.25f;
    const float SlideTime = 0.2f;
    const float UsedAlpha = 0.25f;

    /// <summary>The opacity of the other cards while the effects of one are open.</summary>
    const float BystanderAlpha = 0.55f;

    /// <summary>How high a card rises while it is moved.</summary>
    [Authored]
    float lift = 22;

    [Authored]
    Label _textCost = null!;

    [Authored]
    SceneObject _goCost = null!;

    /// <summary>Marks of the greeting and the goodbye.</summary>
    [Authored]
    SceneObject enterMark = null!,
        exitMark = null!;

    [Authored]
    ClipEffectsLook effectsLook = null!;

    /// <summary>Buttons over the card for those who use the pointer.</summary>
    [Authored]
    SceneObject tools = null!,
        mobileArrows = null!;

    [Authored]
    UIButtonBase effectsButton = null!,
        removeButton = null!,
        mobileLeftArrow = null!,
        mobileRightArrow = null!;

    UIEditorVideo editor = null!;
    bool isLifted;
    bool isPlaced;

    public VideoClip VideoClip { get; private set; } = null!;

    public bool IsOnTimeline { get; private set; }

    UICommonClip Face => Get<UICommonClip>()!;

    Vector3 RestingPlace => new(0, isLifted ? -lift : 0, 0);

    public void Initialize(UIEditorVideo owner, VideoClip clip, bool inTimeline)
    {
        (editor, VideoClip, IsOnTimeline) = (owner, clip, inTimeline);
        enterMark.SetActive(clip.is_enter);
        exitMark.SetActive(clip.is_exit);
        _goCost.SetActive(!inTimeline);
        effectsButton.onClick.AddListener(owner.OpenEffectsPanel);
        removeButton.onClick.AddListener(() => owner.RemoveClip(clip));
        mobileLeftArrow.onClick.AddListener(() => Shift(-1));
        mobileRightArrow.onClick.AddListener(() => Shift(1));
    }

    /// <summary>Shows the clip as it is now.</summary>
    /// <param name="isOpen">Whether keys and pad may come here.</param>
    public void Refresh(bool isOpen)
    {
        bool isSpent = !IsOnTimeline && VideoClip.editor_used;
        Face.SetClip(VideoClip);
        effectsLook.Show(VideoClip.effect);
        _textCost.Text = LocaleManager.formatNumber(ClipEffects.TotalCost(VideoClip));
        Get<CanvasGroup>()!.Alpha =
            isSpent ? UsedAlpha
            : editor.EffectsClip is { } edited && edited != VideoClip ? BystanderAlpha
            : 1;
        var button = Get<UIButtonBase>()!;
        button.Interactable = !isSpent;
        button.FocusFollowsPointer = isOpen && !isSpent && !editor.IsMovingVideoClip;
        // A lifted card has no neighbours to go to: the arrows move the card itself.
        button.Navigation = !isOpen ? Navigation.Off : new Navigation { Mode = isLifted ? NavigationMode.Explicit : NavigationMode.Automatic };
    }

    /// <summary>Lights the pins that meet one of a neighbour, and shows what the clip is worth so.</summary>
    public void ShowLinks(string left, string right, int score)
    {
        Face.SetActiveLinks(Face.LeftConnections, left);
        Face.SetActiveLinks(Face.RightConnections, right);
        Face.SetScore(score);
    }

    /// <summary>Takes a place on the timeline at once; only the picture slides there.</summary>
    public void MoveTo(Vector2 place)
    {
        var area = Get<Area>()!;
        if (isPlaced && area.Position == place)
            return;
        Object.LocalPosition += isPlaced ? new Vector3(area.Position - place, 0) : new Vector3(0, -2 * lift, 0);
        (area.Position, isPlaced) = (place, true);
        Settle(SlideTime, Ease.OutCubic);
    }

    public void ActiveMovement(bool active)
    {
        isLifted = active;
        mobileArrows.SetActive(active);
        Object.SiblingIndex = Object.Parent!.Children.Count - 1;
        Settle(LiftTime, Ease.OutBack);
    }

    public void ShowTools(bool withEffects)
    {
        tools.SetActive(true);
        effectsButton.Object.SetActive(withEffects);
    }

    public void HideTools() => tools.SetActive(false);

    public void PointerClicked(PointerEvent pointer)
    {
        // The pointer drags what it wants to move. A click picks the clip, and leaves its tools in reach.
        if (pointer.Button == MouseButton.Left && IsOnTimeline && !editor.IsMovingVideoClip && !editor.IsOpenedEffectsPanel)
            editor.OnClipFocus(this);
        else if (pointer.Button == MouseButton.Left)
            editor.SelectClip(this);
        else if (pointer.Button == MouseButton.Right && VideoClip.editor_used && !editor.IsMovingVideoClip && !editor.IsOpenedEffectsPanel)
            editor.RemoveClip(VideoClip);
    }

    public void Selected() => editor.OnClipFocus(this);

    public void Moved(MoveDirection direction)
    {
        if (isLifted && direction is MoveDirection.Left or MoveDirection.Right)
            Shift(direction == MoveDirection.Left ? -1 : 1);
    }

    public void DragStarted(PointerEvent pointer)
    {
        editor.StartDrag(this);
        editor.Drag(pointer.Position);
    }

    public void Dragged(PointerEvent pointer) => editor.Drag(pointer.Position);

    public void DragEnded(PointerEvent pointer) => editor.EndDrag();

    void Shift(int places) => editor.MoveClip(VideoClip, VideoClip.editor_index + places);

    void Settle(float seconds, Ease ease)
    {
        Tween.KillAll(Object);
        Object.MoveLocallyTo(RestingPlace, seconds).Eased(ease);
    }
}
