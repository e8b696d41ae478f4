/*
 * Sends crew members on to the desk that matches their collaborator number. GetWalkPoint turns the
 * number into a desk; MoveToWalkpoint then either places them there at once or walks them over
 * under a lock held in this object's id, which Release gives up once they have taken their place.
 */
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Sends each of the player's crew who comes here on to their own desk.</summary>
public sealed class NetworkCollaboratorWalkpoint : BaseVirtualWalkpoint
{
    /// <summary>The desks, in the order of the crew's numbers.</summary>
    [Authored]
    List<WalkPointName> _upgradeWalkpoints = [];

    public override bool IsValidWalkPoint(ClipcasterID id) => DataManager.get.db.Clipcaster.IsCollaborator(id);

    public override WalkPoint? GetWalkPoint(ClipcasterID id)
    {
        // Numbers count from 1: with three desks, 1 to 3 give indexes 0 to 2, while 0 or 4 is
        // logged and gives null. A missing row counts as 0.
        int number = DataManager.get.db.Clipcaster.GetByID(id)?.collaborator ?? 0;
        if (number >= 1 && number <= _upgradeWalkpoints.Count)
            return _upgradeWalkpoints[number - 1].FindWalkPoint();
        Log.Error($"Collaborator Id is not valid for \"{id}\" = {number}", this);
        return null;
    }

    public override void MoveToWalkpoint(StoryNPCController npc, bool applyAnchorPosition, Action? onFinish)
    {
        if (GetWalkPoint(npc.clipcasterID) is not { } desk)
        {
            Log.Warning($"{npc.clipcasterID} has no valid WalkPoint in network", this);
            // Without a desk they are put at this point itself, and onFinish is still passed on.
            npc.WarpTo(Object, applyAnchorPosition ? _walkpointSource.positionAnchor : null, onFinish);
        }
        else if (applyAnchorPosition)
            npc.WarpToWalkpoint(desk, applyAnchorPosition: true, onFinish);
        else
        {
            // The lock must come first, as ForceMoveNPC does nothing for an id that holds none.
            // Priority 0 lets scripted scenes take precedence.
            npc.Walk.LockStoryNPC(Object.Id, 0);
            npc.Walk.ForceMoveNPC(Object.Id, desk.Object.Position, desk.Object.Rotation, () => npc.ApplyWalkpoint(desk, Release));
        }

        void Release()
        {
            // Without restorePosition they go on from the desk instead of being put back where
            // their routine has them.
            npc.Walk.UnlockStoryNPC(Object.Id, restorePosition: false);
            onFinish?.Invoke();
        }
    }
}
