namespace Clipcaster.Game.Core;

/// <summary>A name out of an open set that authors extend. Equal means the same class and the same text.</summary>
public abstract class SuperEnum : IEquatable<SuperEnum>
{
    public string? val { get; protected set; }

    public override string ToString() => val ?? "";

    public bool Equals(SuperEnum? other) => other is not null && other.GetType() == GetType() && other.val == val;

    public override bool Equals(object? obj) => Equals(obj as SuperEnum);

    public override int GetHashCode() => val?.GetHashCode() ?? 0;

    public static bool operator ==(SuperEnum? a, SuperEnum? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(SuperEnum? a, SuperEnum? b) => !(a == b);
}
