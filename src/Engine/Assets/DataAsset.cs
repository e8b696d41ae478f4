using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>A named record of authored data. Every running game has its own copy of each, so it may hold run-time state.</summary>
public abstract class DataAsset : IDestroyable
{
    public string Name { get; set; } = "";

    /// <summary>The address it was loaded from; empty for copies and assets made by code.</summary>
    public string Key { get; internal set; } = "";

    public bool IsDestroyed { get; private set; }

    /// <summary>After its fields are set, when loaded and when copied.</summary>
    protected internal virtual void WhenLoaded() { }

    protected virtual void WhenDestroyed() { }

    /// <summary>Gives a copy what it holds beside its authored fields.</summary>
    protected virtual void CopyRestInto(DataAsset copy) { }

    /// <summary>A deep copy of the authored fields; referenced assets stay shared.</summary>
    public DataAsset Copy()
    {
        var copy = (DataAsset)AuthoredFields.Copy(this)!;
        copy.Name = Name;
        CopyRestInto(copy);
        copy.WhenLoaded();
        return copy;
    }

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        WhenDestroyed();
    }

    public override string ToString() => Name;
}
