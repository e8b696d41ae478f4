using Clipcaster.Game.Characters;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Npcs;

/// <summary>Runs the graph of a figure, and walks the figure where the graph sends it.</summary>
public sealed class NPCVisualLogicListener : VisualLogicListener
{
    public void MoveToPoint(SceneObject anchor, string anchorName)
    {
        if (Get<AICharacterControl>() is { } agent)
            agent.SetTarget(anchor, () => (logic as NPCLogic)?.NPCArrived(anchorName));
        else
            Log.Error("Missing NavMeshAgent", this);
    }
}
