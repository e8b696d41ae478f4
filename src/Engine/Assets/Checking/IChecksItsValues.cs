namespace Clipcaster.Engine.Assets;

/// <summary>
/// A data asset within which a word has its meaning, as a paint names a part of its model. The content check asks it about
/// every value and record written in it, so that the slip is told with its own line.
/// </summary>
public interface IChecksItsValues
{
    /// <summary>What is wrong with this value here, in words for the author; null when all is well.</summary>
    string? FindProblem(object value);
}
