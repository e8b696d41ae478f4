namespace Clipcaster.Game.World;

/// <summary>Conditions that decide whether something applies now. All must behave as asked; without any it always does.</summary>
public sealed class CustomFilter
{
    [Authored]
    public CustomCondition[] Filters = [];

    public bool HasFilters => Filters.Length > 0;

    /// <param name="context">Scene, object or time that take the place of the present ones.</param>
    public bool IsValid(params object[] context) => Filters.All(condition => condition.IsValid(context) == condition.Valid);
}
