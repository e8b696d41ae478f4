using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Career;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>A value that is written once and read in several places, or that code fills in.</summary>
public abstract class ConstantNode<T> : BaseVariableNode
{
    [Authored, Output]
    public T? value;
}

public sealed class BrandIDValueNode : ConstantNode<BrandID>;

public sealed class ClipcasterIDValueNode : ConstantNode<ClipcasterID>;

public sealed class DialogueValueNode : ConstantNode<DialogueGraph>;

public sealed class IntValueNode : ConstantNode<int>;

/// <summary>In a mission that somebody gave, the item also counts as needed, so the player cannot part with it.</summary>
public sealed class ItemValueNode : ConstantNode<ItemID>;

public sealed class SceneValueNode : ConstantNode<SceneType>;

public sealed class StoreCatalogueNode : ConstantNode<StoreCatalogue>;

public sealed class StringValueNode : ConstantNode<string>;

public sealed class TrendValueNode : ConstantNode<TrendName>;

/// <summary>Draws anew at every read, from min up to but without max.</summary>
public sealed class RandomValueNode : BaseVariableNode
{
    [Authored]
    int min,
        max;

    [Output]
    int value => Chance.Range(min, max);
}

/// <summary>A text in the player's language. The inputs p0, p1 and so on fill its numbered places.</summary>
public sealed class KeyStringValueNode : BaseVariableNode
{
    [Authored]
    LocaleKey key = new();

    [Output]
    string value => LocaleManager.getLiteral(Wordings.Next(key.key), TextParameters.Read(DynamicInput, key.parameters));

    protected override IEnumerable<(string Name, Type Type)> PossibleInputs => TextParameters.Ports;
}
