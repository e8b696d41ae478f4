namespace Clipcaster.Game.Items;

/// <summary>What the online stores offer.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class StoreCataloguesManager
{
    public void Init() { }

    public void ResetStoreSettings() { }
}
