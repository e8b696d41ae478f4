namespace Clipcaster.Game.Ui;

/// <summary>What a screen shows, filled from the database just before it opens.</summary>
public abstract class UIGenericData : DataAsset
{
    public abstract void LoadGameData(DAO db);
}

/// <summary>Several data objects that are loaded together.</summary>
public sealed class UIGenericDataMulti : UIGenericData
{
    [Authored]
    public List<UIGenericData> datas { get; private set; } = [];

    public override void LoadGameData(DAO db) => datas.ForEach(data => data.LoadGameData(db));
}
