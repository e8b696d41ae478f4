using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Reads an asset from text and makes it known under its name, as if a file held it.</summary>
    public T Author<T>(string xml, string folder = "")
        where T : DataAsset
    {
        var asset = (T)Assets.ReadText(xml)!;
        Assets.Put(folder + asset.Name, asset);
        return asset;
    }

    /// <summary>Runs these steps as the start of a graph that has the local variables a, b and c.</summary>
    public VisualLogic RunSteps(string steps)
    {
        var graph = Author<VisualLogic>($"<GameLogic name='test' defaultLocalVariables='a, b, c'><EntryInitLogic>{steps}</EntryInitLogic></GameLogic>");
        graph.Run(isNew: false);
        return graph;
    }
}
