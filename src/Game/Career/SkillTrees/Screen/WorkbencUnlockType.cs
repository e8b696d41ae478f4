/*
 * Sections of UIWorkbenchTreeNodePanel, whose Describe finds a panel by these values.
 */
namespace Clipcaster.Game.Career;

public enum WorkbencUnlockType
{
    WORKBENCH = 0,
    BOOST = 1,
    COMPONENTS = 2,
    UPGRADE = 3,
}
