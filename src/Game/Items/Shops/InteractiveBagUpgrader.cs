using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>The stall at which the next larger bag is sold. It has nothing more to offer once the player has the largest.</summary>
public sealed class InteractiveBagUpgrader : QuorelInitializer, IGameEventListener
{
    [Authored]
    GenericEvent BagBought = null!;

    [Authored]
    DialogueGraph UpgradeDialog = null!;

    public void UpgradeBag() => GameStateDialogue.LaunchDialogue(UpgradeDialog, ClipcasterID.Edgar, forceSpeaker: true, applyTalk: true);

    public void OnBroadcast(GameEventData data) => CloseIfSoldOut();

    protected override void InitImpl()
    {
        BagBought.AddListener(this);
        CloseIfSoldOut();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        BagBought.RemoveListener(this);
    }

    void CloseIfSoldOut()
    {
        if (DataManager.get.inventory.GetBagNextLevel() == null)
            Object.Destroy();
    }
}
