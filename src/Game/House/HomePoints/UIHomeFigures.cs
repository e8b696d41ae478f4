using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <param name="Name">A text or its key.</param>
/// <param name="Colour">None for that of plain text.</param>
public sealed record HomeFigure(string Name, string Value, SKColor? Colour = null)
{
    public static HomeFigure Of(RoomBonus bonus) => new(bonus.Kind.bonus_name_key, bonus.Text, bonus.Modifier > 0 ? Theme.Teal : Theme.Coral);
}

/// <summary>Lines of a name and a figure, which say where points come from.</summary>
public sealed class UIHomeFigures : Component
{
    readonly List<SceneObject> lines = [];

    [Authored]
    Template line = null!;

    public void Show(List<HomeFigure> figures)
    {
        while (lines.Count < figures.Count)
            lines.Add(line.Instantiate(Object));
        for (int i = 0; i < lines.Count; i++)
        {
            lines[i].SetActive(i < figures.Count);
            if (i >= figures.Count)
                continue;
            lines[i].Find("Name")!.Get<Label>()!.Text = LocaleManager.getLiteral(figures[i].Name);
            var value = lines[i].Find("Figure")!.Get<Label>()!;
            (value.Text, value.Colour) = (figures[i].Value, figures[i].Colour);
        }
    }
}
