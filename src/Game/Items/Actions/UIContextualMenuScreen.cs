using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>The menu of a thing in the world, floating above it.</summary>
public sealed class UIContextualMenuScreen : UIScreen
{
    [Authored]
    UICommonContextualMenu m_contextualMenu = null!;

    [Authored]
    UIContextualMenuData data = null!;

    /// <summary>For a click beside the menu.</summary>
    public void Close() => OnDoCancelAction();

    protected override void WhenStarted()
    {
        var actions = data.GameActionMenuItem;
        m_contextualMenu.OpenMenu(this, actions, null, null);
        m_contextualMenu.Position.PivotWorldPoint = actions?.Get<InteractiveSpot>()?.HintPoint;
    }
}
