/*
 * Hands each callback to the click event of its arrow button. Callbacks are added, not replaced,
 * so a screen should set each one once. The callback for an arrow that was not assigned is dropped
 * without notice.
 */
namespace Clipcaster.Game.Ui;

/// <summary>Four arrow buttons whose meaning the screen around them sets.</summary>
public sealed class DirectionalArrows : Component
{
    [Authored]
    UIButtonBase? upArrow;

    [Authored]
    UIButtonBase? downArrow;

    [Authored]
    UIButtonBase? leftArrow;

    [Authored]
    UIButtonBase? rigthArrow;

    public void SetUpArrowCallback(Action callback) => upArrow.OrNull()?.onClick.AddListener(callback);

    public void SetDownArrowCallback(Action callback) => downArrow.OrNull()?.onClick.AddListener(callback);

    public void SetLeftArrowCallback(Action callback) => leftArrow.OrNull()?.onClick.AddListener(callback);

    public void SetRightArrowCallback(Action callback) => rigthArrow.OrNull()?.onClick.AddListener(callback);
}
