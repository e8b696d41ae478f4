using Clipcaster.Engine.Interface;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>Tells about the selected screenplay of a skill tree, and about each of its bonuses.</summary>
public sealed class UIScreenplayTreeNodePanel : UITreeNodePanel
{
    [Authored]
    Label screenplayDescription = null!;

    /// <summary>The panels of the screenplay's bonuses, one for each level.</summary>
    [Authored]
    List<UIScreenplayNodeBonusPanel> nodeBonusPanels = [];

    /// <summary>The drone's modules that screenplays wait for.</summary>
    [Authored]
    Dictionary<DroneFeature, ItemID> modules = [];

    public override void Setup(DataAsset data)
    {
        var node = (ScreenplayNodeData)data;
        SetHeader(node.Icon, node.Title, node.IsUnlocked ? CountBonuses(node) : null);
        screenplayDescription.Text = node.Description;
        foreach (var (level, panel) in nodeBonusPanels.Index())
            panel.Setup(node.bonusEffectsPerLvl.ElementAtOrDefault(level), level < node.OwnedEffects, node.IsUnlocked && level == node.OwnedEffects);
        SetOffer(node.CanPurchase ? node.NextPrice : null, WhyNot(node));
    }

    /// <summary>Not told as a level: a screenplay has levels of its own, which come with the cards.</summary>
    static string CountBonuses(ScreenplayNodeData node) =>
        LocaleManager.getLiteral("_skills_bonuses", LocaleManager.formatNumber(node.OwnedEffects), LocaleManager.formatNumber(node.bonusEffectsPerLvl.Count));

    string WhyNot(ScreenplayNodeData node)
    {
        var missing = node.Parent;
        while (missing is { IsUnlocked: true })
            missing = missing.Parent;
        return !node.IsUnlocked && missing != null ? Needs(missing.Title)
            : !node.screenplayUnlock.HasDroneFeature
                ? LocaleManager.getLiteral("_skillstree_video_type_feature_required", modules[node.screenplayUnlock.droneFeature].Locale)
            : LocaleManager.getLiteral("_skills_mastered");
    }
}
