namespace Clipcaster.Game.Data;

/// <summary>Tells the content check what the text of a column names. A cell may hold several names, with commas between.</summary>
/// <param name="kinds">An enumeration, or a class of names such as <see cref="ItemID"/>. Of several, any one will do.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NamesAttribute(params Type[] kinds) : Attribute
{
    public string? FindProblem(string cell)
    {
        foreach (string name in cell.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var problems = Array.ConvertAll(kinds, kind => FindProblem(name, kind));
            if (!problems.Contains(null))
                return string.Join(' ', problems);
        }
        return null;
    }

    static string? FindProblem(string name, Type kind) =>
        ValueText.TryParse(name, kind, out var value, out string problem) ? (value as IChecked)?.FindProblem() : problem;
}
