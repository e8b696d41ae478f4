using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Items;

/// <summary>Opens an inventory screen, and says what it shows and allows. The fields mean what they do in <see cref="UIInventoryData"/>.</summary>
public class GameStateUIStorage : GameStateUIGeneric
{
    [Authored]
    InventorySpace storage;

    [Authored]
    InventoryItemType[] availableItemType = [];

    [Authored]
    bool AltStorageAvailable;

    [Authored]
    InventorySpace AltStorage;

    [Authored]
    InventoryItemType[] AltAvailableItemType = [];

    [Authored]
    List<InventoryItemType> selectableItemTypes = [];

    [Authored]
    bool CanOnlyMoveItems,
        CanOnlySelectItems,
        CanOnlySelectBoxedItems,
        CanOnlyUseReqValidItems;

    [Authored]
    bool ShowBagInv = true;

    /// <summary>The kind of video for which the player chooses an item; set before the state is entered.</summary>
    [Authored]
    public ChannelType channelType { get; set; }

    public override void OnEnterImpl()
    {
        if (GetData<UIInventoryData>() is { } data)
        {
            (data.space, data.availableItemType) = (storage, availableItemType);
            (data.AltSpaceAvailable, data.AltSpace, data.AltAvailableItemType) = (AltStorageAvailable, AltStorage, AltAvailableItemType);
            (data.channelType, data.selectableItemTypes, data.ShowBagInv) = (channelType, selectableItemTypes, ShowBagInv);
            (data.CanOnlyMoveItems, data.CanOnlySelectItems) = (CanOnlyMoveItems, CanOnlySelectItems);
            (data.CanOnlySelectBoxedItems, data.CanOnlyUseReqValidItems) = (CanOnlySelectBoxedItems, CanOnlyUseReqValidItems);
        }
        PlayerManager.get.UnEquipItem();
        base.OnEnterImpl();
    }
}
