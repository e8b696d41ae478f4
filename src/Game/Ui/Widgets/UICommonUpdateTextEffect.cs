using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Tells a change in green or red and is gone after a moment.</summary>
public sealed class UICommonUpdateTextEffect : Component
{
    [Authored]
    Label m_text = null!;

    public void ShowText(string text, bool sum, float timeToDestroy)
    {
        (m_text.Text, m_text.Colour) = (text, sum ? Theme.TealDeep : Theme.CoralDeep);
        Run(Leave(timeToDestroy));
    }

    IEnumerator<Wait?> Leave(float seconds)
    {
        yield return Yielder.RealSeconds(seconds);
        Object.Destroy();
    }
}
