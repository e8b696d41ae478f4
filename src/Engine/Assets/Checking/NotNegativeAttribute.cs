namespace Clipcaster.Engine.Assets;

/// <summary>Marks a number that makes no sense below 0, such as a price: an authored field, or the column of a table. The content check tells of one.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotNegativeAttribute : Attribute;
