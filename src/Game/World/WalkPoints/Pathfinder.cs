namespace Clipcaster.Game.World;

/// <summary>Finds the way with the fewest steps between two walk points. It has room for the whole world, and so makes no garbage.</summary>
sealed class Pathfinder(int points)
{
    readonly Dictionary<WalkPointNode, WalkPointNode?> previous = new(points);
    readonly PriorityQueue<Step> frontier = new(points);
    readonly List<WalkPointNode> path = new(points);

    /// <summary>All nodes from start to goal, as long as no other way is sought; null if there is none.</summary>
    public List<WalkPointNode>? GetPath(WalkPointNode? start, WalkPointNode? goal)
    {
        if (start == null || goal == null)
        {
            Log.Error($"PATHFINDER Init error: missing component(s)! Start: {start?.name ?? "node-null"}, Goal: {goal?.name ?? "node-null"}");
            return null;
        }
        if (start.nodeType == NodeType.Blocked || goal.nodeType == NodeType.Blocked)
        {
            Log.Error("PATHFINDER Init error: start and goal Nodes must be unblocked!");
            return null;
        }
        path.Clear();
        // Inside one place people find their own way.
        if (start.scene == goal.scene)
        {
            path.Add(start);
            path.Add(goal);
            return path;
        }
        previous.Clear();
        frontier.Clear();
        previous[start] = null;
        frontier.Enqueue(new Step(start, 0));
        // Nodes reached in the same round share a rank, so the way with the fewest steps is found first.
        for (int explored = 1; frontier.Count > 0 && !previous.ContainsKey(goal); explored++)
        {
            var node = frontier.Dequeue().Node;
            foreach (var way in node.walkpointsConnected)
                if (way.wpNode is { } next && previous.TryAdd(next, node))
                    frontier.Enqueue(new Step(next, explored));
        }
        if (!previous.ContainsKey(goal))
            return null;
        for (var node = goal; node != null; node = previous[node])
            path.Add(node);
        path.Reverse();
        return path;
    }

    readonly record struct Step(WalkPointNode Node, int Rank) : IComparable<Step>
    {
        public int CompareTo(Step other) => Rank.CompareTo(other.Rank);
    }
}
