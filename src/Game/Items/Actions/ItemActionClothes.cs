using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Items;

/// <summary>The item can be worn.</summary>
public sealed class ItemActionClothes : ItemActions
{
    /// <summary>The body it is made for.</summary>
    [Authored]
    public ESex sex = ESex.Male | ESex.Female;

    /// <summary>A dress that covers the shoes, or a mask that leaves hair and face free.</summary>
    [Authored]
    public bool specialCase;

    public void Equip()
    {
        Belongings.EquipCloth(Item!, Source?.skin_variant ?? -1);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    protected override void LoadActionsImpl() => Offer("_ui_inventory_equip", Equip);
}
