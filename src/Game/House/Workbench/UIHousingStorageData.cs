using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>A workbench whose room can grow, and the kinds of upgrade that there are for it.</summary>
public sealed class TypesStorageSpace
{
    [Authored]
    public FurnitureItemType workbenchType;

    [Authored]
    public ItemID itemID = new();

    [Authored]
    public List<WorkbenchSection> types = [];
}

/// <summary>Which workbench the screen of storage upgrades is about.</summary>
public sealed class UIHousingStorageData : UIGenericData
{
    [Authored]
    List<TypesStorageSpace> storages = [];

    public TypesStorageSpace storage
    {
        get => field ?? storages[0];
        private set;
    }

    /// <summary>The tab that the screen opens on.</summary>
    public int SelectedType { get; private set; }

    /// <summary>Chooses a workbench; false for one whose room cannot grow.</summary>
    public bool Reset(FurnitureItemType workbenchType)
    {
        if (storages.Find(entry => entry.workbenchType == workbenchType) is not { } found)
            return false;
        (storage, SelectedType) = (found, 0);
        return true;
    }

    public void SetType(int index) => SelectedType = Math.Clamp(index, 0, storage.types.Count - 1);

    public void Open() => GameStateManager.get.ChangeGameState(HouseStates.StorageUpgrade);

    public override void LoadGameData(DAO db) { }
}
