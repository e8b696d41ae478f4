using System.Numerics;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Makes an object, below the one of this name if there is one.</summary>
public sealed class InstantiateObject : ActionNode
{
    [Authored]
    Template? _prefab;

    [Authored]
    ObjectName parentGO;

    [Authored]
    Vector3 _position;

    [Authored]
    Quaternion _rotation = Quaternion.Identity;

    public override void ExecuteAction()
    {
        var made = _prefab!.Instantiate(string.IsNullOrEmpty(parentGO) ? null : GameHost.Current.Scenes.FindObject(parentGO));
        (made.LocalPosition, made.LocalRotation) = (_position, _rotation);
    }

    protected override string? FindProblem() => Needs(_prefab != null, "its prefab");
}

/// <summary>Sets an item into the world, below a bound object.</summary>
public sealed class InstantiateItemAction : ActionNode
{
    readonly InPort<ItemID> itemid = new();

    /// <summary>The turn is in degrees.</summary>
    readonly InPort<Vector3> _position = new(),
        _rotation = new();

    [Authored]
    BoundKey parentGOBindKey;

    public override void ExecuteAction()
    {
        if (itemid.Value is not { } id || Inventory.LoadItemPrefab(id)?.Instantiate(Logic.GetBindedGameobject(parentGOBindKey)).Object is not { } made)
            return;
        var turn = _rotation.Value;
        (made.LocalPosition, made.LocalRotation) = (_position.Value, ValueText.Turn(turn.X, turn.Y, turn.Z));
        made.Add<ApplyParentLayer>();
    }
}

/// <summary>Destroys a bound object, or without a key the graph's own.</summary>
public sealed class DestroyObjectAction : ActionNode
{
    [Authored]
    BoundKey gameObjectBindKey;

    public override void ExecuteAction()
    {
        if (gameObjectBindKey.IsEmpty)
            Logic.DestroyGameObject();
        else
            Logic.DestroyBindedGameObject(gameObjectBindKey);
    }
}

/// <summary>Shows or hides a bound object, or without a key the graph's own.</summary>
public sealed class SetActiveObjectAction : ActionNode
{
    readonly InPort<bool> active = new();

    [Authored]
    BoundKey gameObjectBindKey;

    public override void ExecuteAction()
    {
        if (gameObjectBindKey.IsEmpty)
            Logic.SetGameObjectActive(active.Value);
        else
            Logic.SetBindedGameObjectActive(gameObjectBindKey, active.Value);
    }
}

/// <summary>Shows a bound object, and with it one of its children.</summary>
public sealed class SetActiveGOAction : ActionNode
{
    readonly InPort<int> childToActive = new();

    [Authored]
    BoundKey bindedName;

    [Authored]
    bool activeChild;

    public override void ExecuteAction()
    {
        var bound = Logic.GetBindedGameobject(bindedName);
        bound?.SetActive(true);
        if (activeChild)
            bound?.Children.ElementAtOrDefault(childToActive.Value)?.SetActive(true);
    }
}

/// <summary>Lets a place check again which version of its scenery fits the time and the story.</summary>
public sealed class UpdateSceneArtAction : ActionNode
{
    [Authored]
    BoundKey gameObjectBindKey;

    public override void ExecuteAction() => Logic.GetBindedGameobject(gameObjectBindKey)?.Get<SceneArtConfig>()?.SetSceneArtData();
}
