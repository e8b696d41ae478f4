/*
 * Decides which box prefab the progress panel builds for a CheatTemplate.
 */
namespace Clipcaster.Game.DevTools;

public enum CheatTemplateType
{
    Numeric = 0,
    Relation = 1,
    Table = 2,
}
