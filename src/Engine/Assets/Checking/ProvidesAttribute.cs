namespace Clipcaster.Engine.Assets;

/// <summary>
/// Marks what a player gets, meets or sees change: a field or input by which content names it, or a name that code keeps since
/// the code does so by itself. From these marks the content check knows which things are out of every player's reach.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ProvidesAttribute : Attribute;
