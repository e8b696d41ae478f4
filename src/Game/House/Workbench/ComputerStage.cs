namespace Clipcaster.Game.House;

/// <summary>One level of a part of the computer.</summary>
public sealed class ComputerStage : DAOData<int>
{
    public ComputerPart computer_part { get; init; }
    public int level { get; init; }
    public int memory_space { get; init; }
    public int component_points { get; init; }
    public int render_points { get; init; }

    [NotNegative]
    public int price { get; init; }
}
