namespace Clipcaster.Game.Characters;

/// <summary>Props that go with an animation, and where on the body they belong.</summary>
public sealed class HooksDefinition
{
    [Authored]
    public Template? prefabHook1,
        prefabHook2,
        prefabHook3,
        prefabHook4,
        prefabHead,
        prefabHandL,
        prefabHandR,
        prefabBonePelvis,
        prefabBoneHead,
        prefabBoneSpine2,
        prefabBoneLHand,
        prefabBoneRHand,
        prefabBoneLFoot,
        prefabBoneRFoot;

    public bool HasAnyHook() => Places(null).Any(place => place.Prefab != null);

    public void SpawnHooks(HooksManager? manager)
    {
        if (!manager.Exists())
            return;
        foreach (var (hook, prefab) in Places(manager))
            manager.SpawnHook(hook, prefab);
    }

    IEnumerable<(SceneObject? Hook, Template? Prefab)> Places(HooksManager? at) =>
        [
            (at?.hook1, prefabHook1),
            (at?.hook2, prefabHook2),
            (at?.hook3, prefabHook3),
            (at?.hook4, prefabHook4),
            (at?.head, prefabHead),
            (at?.handL, prefabHandL),
            (at?.handR, prefabHandR),
            (at?.Pelvis_bone, prefabBonePelvis),
            (at?.Head_bone, prefabBoneHead),
            (at?.Spine2_bone, prefabBoneSpine2),
            (at?.LHand_bone, prefabBoneLHand),
            (at?.RHand_bone, prefabBoneRHand),
            (at?.LFoot_bone, prefabBoneLFoot),
            (at?.RFoot_bone, prefabBoneRFoot),
        ];
}

/// <summary>The same as an asset, so that clips can ask for it.</summary>
public sealed class HooksDefinitionScriptable : DataAsset
{
    [Authored]
    public HooksDefinition hooksDefinition = new();
}
