/*
 * Chooses how FloatToStringOperatorNode writes its number as text.
 */
namespace Clipcaster.Game.Logic;

public enum FormattingType
{
    Money = 0,
    Integer = 1,
    Decimal = 2,
}
