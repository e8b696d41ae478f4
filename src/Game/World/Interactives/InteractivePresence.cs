namespace Clipcaster.Game.World;

/// <summary>Counts that the player has been here.</summary>
public sealed class InteractivePresence : Interactive
{
    bool presenceActivated;

    [Authored]
    PresenceID id;

    [Authored]
    bool activatePresenceOnce;

    public override bool IsZone => true;

    protected override void OnEnter()
    {
        if (activatePresenceOnce && presenceActivated)
            return;
        presenceActivated = true;
        PresenceManager.Get.ActivatePresence(id);
    }
}
