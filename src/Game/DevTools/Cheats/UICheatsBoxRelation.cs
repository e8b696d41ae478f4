using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>How one character gets on with the player.</summary>
public sealed class UICheatsBoxRelation : UICheatsBoxBase
{
    [Authored]
    UICommonRelationship? relationIcon;

    [Authored]
    UIButtonBase? marryButton;

    ClipcasterRow clipcaster = new();

    public void InitCheat(ClipcasterRow clipcaster)
    {
        InitCheat(LocaleManager.getLiteral(clipcaster.name));
        this.clipcaster = clipcaster;
        marryButton.OrNull()?.Object.SetActive(clipcaster is { can_live_with_player: true, max_relationship: SocialRelationLevel.Married });
        UpdateRelationImage();
    }

    /// <summary>As if the player had done something for them; often enough a day is enough.</summary>
    public void Gift() => Change(() => clipcaster.ApplySocialInteraction(SocialInteraction.CompleteMission));

    public void IncreaseRelationship() => Change(() => clipcaster.IncrementRelation(100, sendNotification: true));

    public void DecreaseRelationship() => Change(() => DataManager.get.relations.ModifyRelation(clipcaster, upgrade: false));

    public void SetHater() => Change(() => clipcaster.ModifyRelationLevel(SocialRelationLevel.Hater));

    /// <summary>They move in, which shows when the player next comes home.</summary>
    public void SetMarry() => Change(() => DataManager.get.db.Clipcaster.Marry(clipcaster));

    void Change(Action change)
    {
        change();
        UpdateRelationImage();
    }

    void UpdateRelationImage() => relationIcon.OrNull()?.Setup(clipcaster);
}
