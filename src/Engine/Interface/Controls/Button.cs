using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;

namespace Clipcaster.Engine.Interface;

public sealed class Button : Selectable, IPointerClick, ISubmit
{
    [Authored]
    public AuthoredEvent OnClick { get; set; } = new();

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left && IsInteractable)
            OnClick.Invoke();
    }

    public void Submitted()
    {
        if (!IsInteractable)
            return;
        FlashPress();
        OnClick.Invoke();
    }
}
