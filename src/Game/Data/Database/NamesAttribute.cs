namespace Clipcaster.Game.Data;

/// <summary>Tells the content check what the text of a column names. A cell may hold several names, with commas between.</summary>
/// <param name="kind">An enumeration, or a class of names such as <see cref="ItemID"/>.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NamesAttribute(Type kind) : Attribute
{
    public string? FindProblem(string cell) =>
        cell.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(name => ValueText.TryParse(name, kind, out var value, out string problem) ? (value as IChecked)?.FindProblem() : problem)
            .FirstOrDefault(problem => problem != null);
}
