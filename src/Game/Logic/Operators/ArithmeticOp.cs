/*
 * Selects the calculation that ArithmeticOpNode does on its two whole numbers.
 */
namespace Clipcaster.Game.Logic;

public enum ArithmeticOp
{
    Add = 0,
    Sub = 1,
    Mult = 2,
    Div = 3,
    Mod = 4,
    Max = 5,
    Min = 6,
}
