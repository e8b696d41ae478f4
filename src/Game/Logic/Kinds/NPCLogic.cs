using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Logic;

/// <summary>The graph of a figure that stands at one place or another.</summary>
public sealed class NPCLogic : GameLogic
{
    public SceneObject? NPCGo => currentGameObject.OrNull();

    public override void Run(bool isNew)
    {
        base.Run(isNew);
        CheckNPCPosition();
    }

    public void CheckNPCPosition() => GetNodes<EntryNPCPosition>().ForEach(node => node.Execute());

    public SceneObject? GetAnchor(string anchorName) => GameHost.Current.Scenes.FindObject(anchorName);

    public void WalkToAnchor(string anchorName)
    {
        if (GetAnchor(anchorName) is { } anchor)
            NPCGo?.Get<NPCVisualLogicListener>()?.MoveToPoint(anchor, anchorName);
    }

    public void WarpToAnchor(string anchorName)
    {
        if (GetAnchor(anchorName) is { } anchor && NPCGo is { } figure)
            figure.Position = anchor.Position;
    }

    /// <summary>The figure fades away, as if it had gone in at a door.</summary>
    public void VanishAndDestroy()
    {
        if (NPCGo is { } figure)
            figure.Get<CharacterBase>()?.VanishOrShow(isHide: true, immediately: false, () => figure.SetActive(false));
    }

    public void NPCArrived(string anchorName) =>
        GetNodes<EntryNPCArrived>().FindAll(node => node.GetAnchorName() == anchorName).ForEach(node => node.Execute());
}
