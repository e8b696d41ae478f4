namespace Clipcaster.Engine.Assets;

/// <summary>
/// An authored value, record, data asset or component that can be wrong though it reads well, such as the name of something that is
/// not there. The content check asks each one when everything is read, and adds file and line to the answer.
/// A component stands among the objects of its template then, with all its fields, but has not woken.
/// </summary>
public interface IChecked
{
    /// <summary>What is wrong, in words for the author; null when all is well.</summary>
    string? FindProblem();
}
