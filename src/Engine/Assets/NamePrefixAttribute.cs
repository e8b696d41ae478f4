namespace Clipcaster.Engine.Assets;

/// <summary>The names of the assets of this class begin alike, and content that refers to one may leave that out.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NamePrefixAttribute(string prefix) : Attribute
{
    public string Prefix => prefix;
}
