namespace Clipcaster.Game.House;

/// <param name="Name">A text or its key.</param>
/// <param name="IsGain">None for what is neither bonus nor penalty.</param>
public sealed record HomeFigure(string Name, string Value, bool? IsGain = null)
{
    public static HomeFigure Of(RoomBonus bonus) => new(bonus.Kind.bonus_name_key, bonus.Text, bonus.Modifier > 0);
}

/// <summary>Lines of a name and a figure, which say where points come from.</summary>
public sealed class UIHomeFigures : Component
{
    readonly List<PoolMember> lines = [];

    [Authored]
    Template line = null!;

    public void Show(List<HomeFigure> figures)
    {
        SimplePool.Fill(lines, line, Object, figures.Count);
        foreach (var (shown, figure) in lines.Zip(figures))
            shown.Get<UICommonHouseInfoBonusTab>()!.Init(figure);
    }
}
