using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>A step of a skill tree. It can be unlocked once all steps above it are.</summary>
public abstract class NodeData : DataAsset
{
    [Authored]
    public List<NodeData> nextNodes { get; private set; } = [];

    [Authored]
    public List<BaseUnlockEffectData> bonusEffectsPerLvl { get; private set; } = [];

    /// <summary>The talent points that the node itself costs, without its effects.</summary>
    [Authored]
    public int talentPointsCost { get; private set; }

    public TreeData TreeData { get; private set; } = null!;
    public NodeData? Parent { get; private set; }

    public abstract string Title { get; }
    public abstract Sprite? Icon { get; }
    public abstract bool IsUnlocked { get; }

    /// <summary>How many of its effects the player has, from the first on.</summary>
    public abstract int OwnedEffects { get; }

    /// <summary>Whether every step above is unlocked. A mission may teach a screenplay without that.</summary>
    public bool IsRechableFromRoot => Parent is null or { IsUnlocked: true, IsRechableFromRoot: true };

    public BaseUnlockEffectData? NextBonusEffect => IsUnlocked ? bonusEffectsPerLvl.ElementAtOrDefault(OwnedEffects) : null;

    public virtual bool CanPurchase => IsUnlocked ? NextBonusEffect != null : IsRechableFromRoot;

    /// <summary>What the next purchase costs: the node itself, then each effect in turn.</summary>
    public TalentPrice NextPrice => NextBonusEffect is { } effect ? new(effect.talentPointsCost) : UnlockPrice;

    public virtual TalentPrice UnlockPrice => new(talentPointsCost);

    public IEnumerable<NodeData> WithFollowers => nextNodes.SelectMany(next => next.WithFollowers).Prepend(this);

    /// <summary>What the node's bonuses belong to.</summary>
    protected virtual DataAsset? Target => null;

    public ResultCanBuySmth CanAffortNextPurchase() => CanPurchase ? NextPrice.Check() : ResultCanBuySmth.Unknown;

    /// <summary>Buys the node, or its next effect; false, with nothing changed, when the player may not.</summary>
    public bool Purchase()
    {
        if (!CanPurchase || !NextPrice.TryPay())
            return false;
        AddOneLvl();
        TreeData.UpdateNodes();
        return true;
    }

    public void ApplyBonus()
    {
        foreach (var (level, effect) in bonusEffectsPerLvl.Index())
            effect.Apply(Target, isOwned: level < OwnedEffects);
    }

    public void Link(TreeData tree, NodeData? parent)
    {
        (TreeData, Parent) = (tree, parent);
        nextNodes.ForEach(next => next.Link(tree, this));
    }

    /// <summary>Writes the purchase into the save.</summary>
    protected abstract void AddOneLvl();
}
