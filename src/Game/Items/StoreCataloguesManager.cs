namespace Clipcaster.Game.Items;

/// <summary>What the online stores offer.</summary>
public sealed class StoreCataloguesManager
{
    public void Init() { }

    public void ResetStoreSettings() { }
}
