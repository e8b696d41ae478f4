using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>Teaches a screenplay, and then sells bonuses for its videos one at a time.</summary>
public sealed class ScreenplayNodeData : NodeData
{
    [Authored, Provides]
    public Screenplay screenplayUnlock { get; private set; } = null!;

    [Authored]
    LocaleKey description = new();

    public override string Title => screenplayUnlock.screenplayName.locale;
    public string Description => description.locale;
    public override Sprite? Icon => screenplayUnlock.icon;
    public override bool IsUnlocked => Row != null;

    /// <summary>1 for a screenplay just learnt, and one more with each bonus.</summary>
    public int CurrentLvl => Row?.tier ?? 0;

    public override int OwnedEffects => Math.Max(0, CurrentLvl - 1);

    public override bool CanPurchase => base.CanPurchase && screenplayUnlock.HasDroneFeature;

    protected override DataAsset Target => screenplayUnlock;

    ScreenplayDiscovery? Row => DataManager.get.db.ScreenplayDiscovery.GetByID(screenplayUnlock.Name);

    protected override void AddOneLvl()
    {
        if (Row is { } known)
            known.tier = OwnedEffects + 2;
        else
            screenplayUnlock.Discover();
    }
}
