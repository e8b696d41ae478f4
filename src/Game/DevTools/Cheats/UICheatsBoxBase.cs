/*
 * Gives the cheat boxes a shared title label, filled by InitCheat.
 */
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.DevTools;

public abstract class UICheatsBoxBase : Component
{
    [Authored]
    Label textName = null!;

    public virtual void InitCheat(string title)
    {
        textName.Text = title;
    }
}
