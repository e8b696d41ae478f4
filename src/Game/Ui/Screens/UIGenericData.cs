namespace Clipcaster.Game.Ui;

/// <summary>What a screen shows, filled from the database just before it opens.</summary>
public abstract class UIGenericData : DataAsset
{
    public abstract void LoadGameData(DAO db);
}
