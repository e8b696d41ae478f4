using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>How one character gets on with the player.</summary>
public sealed class UICheatsBoxRelation : UICheatsBoxBase
{
    [Authored]
    UICommonRelationship relationIcon = null!;

    [Authored]
    UIButtonBase marryButton = null!;

    /// <summary>Shown while a heart scene waits to be seen.</summary>
    [Authored]
    SceneObject heartSceneActive = null!;

    [Authored]
    UICheatsLocation locationCheats = null!;

    ClipcasterRow clipcaster = new();

    public void InitCheat(ClipcasterRow clipcaster)
    {
        InitCheat(LocaleManager.getLiteral(clipcaster.name));
        this.clipcaster = clipcaster;
        marryButton.Object.SetActive(clipcaster is { can_live_with_player: true, max_relationship: SocialRelationLevel.Married });
        locationCheats.Initialize(clipcaster.id);
        UpdateRelationImage();
    }

    /// <summary>Counts a favour done for them. Unlike a gift, that can be repeated as often as one likes.</summary>
    public void Gift() => Change(() => clipcaster.ApplySocialInteraction(SocialInteraction.CompleteMission));

    public void IncreaseRelationship()
    {
        if (clipcaster.HasPendingLevel)
            Log.Warning($"Lock reached current={clipcaster.relation_level} next={clipcaster.next_relation_level}");
        else
            Change(() => clipcaster.IncrementRelation(100, sendNotification: true));
    }

    /// <summary>Grants the level that waits for a scene or a mission.</summary>
    public void SkipMission() => Change(clipcaster.CommitNewRelationLevel);

    public void DecreaseRelationship() => Change(() => DataManager.get.relations.ModifyRelation(clipcaster, upgrade: false));

    public void SetHater() => Change(() => clipcaster.ModifyRelationLevel(SocialRelationLevel.Hater));

    /// <summary>Marries them to the player. They are there when the player next comes home.</summary>
    public void SetMarry() => Change(() => DataManager.get.db.Clipcaster.Marry(clipcaster));

    void Change(Action change)
    {
        change();
        UpdateRelationImage();
    }

    void UpdateRelationImage()
    {
        relationIcon.Setup(clipcaster);
        heartSceneActive.SetActive(DataManager.get.db.ClipcasterHeartScene.IsHeartSceneActive(clipcaster.id, clipcaster.relation_level));
    }
}
