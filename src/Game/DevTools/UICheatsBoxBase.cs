using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;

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
