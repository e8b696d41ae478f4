using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>A tree of screenplays that lead on to each other.</summary>
public sealed class ScreenplayTreeData : TreeData
{
    /// <summary>After the first day, whose story teaches them one by one, the player knows the roots that cost nothing.</summary>
    public override void Init()
    {
        if (TimeManager.get.OrNull()?.Time.Value > 1)
            foreach (var root in rootNodes.Cast<ScreenplayNodeData>())
                if (root.screenplayUnlock.discoveryType == ScreenplayDiscoveryType.AlwaysAvailable)
                    root.screenplayUnlock.Discover();
        base.Init();
    }

    public ScreenplayNodeData? GetScreenplayNode(Screenplay screenplay) =>
        Nodes.Cast<ScreenplayNodeData>().FirstOrDefault(node => node.screenplayUnlock.Name == screenplay.Name);
}
