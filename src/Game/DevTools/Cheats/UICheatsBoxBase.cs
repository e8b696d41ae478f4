using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.DevTools;

public abstract class UICheatsBoxBase : Component
{
    [Authored]
    Label? textName;

    public virtual void InitCheat(string title)
    {
        if (textName.Exists())
            textName.Text = title;
    }
}
