using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.DevTools;

public abstract class UICheatsBoxBase : Component
{
    [Authored]
    Label? textName;

    protected CheatTemplate template { get; private set; } = new();

    public virtual void InitCheat(CheatTemplate template, string title)
    {
        this.template = template;
        if (textName.Exists())
            textName.Text = title;
    }
}
