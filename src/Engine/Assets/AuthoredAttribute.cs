namespace Clipcaster.Engine.Assets;

/// <summary>
/// Marks a field or property that content files may set. The class is the schema: the name is the attribute or child
/// element, the initial value is the default.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
