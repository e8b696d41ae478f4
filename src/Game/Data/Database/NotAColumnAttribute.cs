namespace Clipcaster.Game.Data;

/// <summary>Keeps a property of a record out of the table text.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NotAColumnAttribute : Attribute;
