namespace Clipcaster.Game.DevTools;

/// <summary>One box for everybody the player can get to know.</summary>
public sealed class UICheatsRelations : Component
{
    [Authored]
    Template relationCheat = null!;

    [Authored]
    SceneObject RelationAnchor = null!;

    protected override void WhenStarted()
    {
        foreach (var character in DataManager.get.relations.GetContactsList())
            relationCheat.Instantiate<UICheatsBoxRelation>(RelationAnchor)?.InitCheat(character);
    }
}
