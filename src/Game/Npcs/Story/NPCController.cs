using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Somebody with a name and a row among the characters: one of the town's people, or a guest.</summary>
public abstract partial class NPCController : Component
{
    bool isDressed;

    /// <summary>The trend that a picture or video catches when they are near.</summary>
    [Authored, Provides]
    public TrendName trend { get; private set; }

    /// <summary>Their portrait; by default the one that has their name.</summary>
    [Authored]
    public Sprite? npcIcon
    {
        get => Get<StoryNPCCosmeticChanger>()?.Portrait ?? field;
        private set;
    }

    /// <summary>How they stand and walk, where that is not how everybody does.</summary>
    [Authored]
    public AnimatorController? posture { get; private set; }

    public abstract ClipcasterID ClipcasterId { get; }
    public CharacterBase CharBase => field ??= Get<CharacterBase>()!;
    public ClipcasterRow Row => DataManager.get.db.Clipcaster.GetByID(ClipcasterId)!;

    protected Attention Attention => field ??= Get<Attention>()!;

    /// <summary>What they wear now.</summary>
    public List<BodyPartToLoad> Outfit => [.. DataManager.get.db.ClipcasterBody.LoadCosmetics(Row), .. Get<StoryNPCCosmeticChanger>()?.Pieces ?? []];

    /// <summary>Whether the player can talk to them and the like.</summary>
    public void SetNPCInteractability(bool isInteractable) => CharBase.interactive?.Enabled = isInteractable;

    /// <summary>Turns their eyes to something; none lets them look around again.</summary>
    public void SetLookAt(SceneObject? target) => Attention.FixOn(target);

    /// <summary>Turns all of them to something, and calls back when they face it.</summary>
    public void StartLookAt(SceneObject target, Action? onComplete = null) => Attention.Face(target, onComplete);

    /// <summary>Puts them on their feet there at once.</summary>
    public void WarpToPosition(Vector3 position, Quaternion rotation, Action? onFinished = null)
    {
        Attention.StopFacing();
        CharBase.RestorePositionAnchorImmediate();
        CharBase.CancelEmotion(resumeMovement: true);
        CharBase.aiCharacter!.ResetTarget();
        CharBase.thirdPersonCharacter!.Warp(position, rotation);
        onFinished?.Invoke();
    }

    public void ShowNPC(bool immediately, Action? onFinished = null)
    {
        if (CharBase.IsHiding)
            Dress();
        CharBase.VanishOrShow(isHide: false, immediately, onFinished);
        Get<InterestObject>()!.Enabled = true;
        ShowNPCIcons();
    }

    public void HideNPC(bool immediately, Action? onFinished = null)
    {
        HideNPCIcons();
        CharBase.hooksManager.OrNull()?.DespawnHooks();
        Get<InterestObject>()!.Enabled = false;
        CharBase.VanishOrShow(isHide: true, immediately, onFinished);
    }

    /// <summary>Clothes are made when somebody is first seen, and changed only out of sight.</summary>
    public void Dress()
    {
        bool changes = Get<StoryNPCCosmeticChanger>()?.Update() == true;
        if (isDressed && !changes)
            return;
        isDressed = true;
        Object.GetInChildren<PlayerCustomizer>(includeInactive: true)!.LoadCustomization(Outfit, initEquippedParts: true);
    }

    /// <summary>Links the parts of the body; it begins out of sight.</summary>
    protected void InitBody(CharacterType type)
    {
        CharBase.Init(type, Row.sex, posture ?? PlayerManager.get.OrNull()?.GetDefaultAnimatorController(Row.sex));
        CharBase.thirdPersonCharacter!.Init(isplayer: false);
        if (trend != TrendName.None)
            Get<InterestObject>()!.trends = [trend];
        AddOffers();
        HideNPC(immediately: true);
    }

    protected override void WhenDisabled() => HideNPCIcons();
}
