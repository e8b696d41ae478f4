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

    public bool HasAnyHook()
    {
        for (int i = 0; Place(i, null) is var (_, prefab); i++)
            if (prefab != null)
                return true;
        return false;
    }

    public void SpawnHooks(HooksManager? manager)
    {
        if (!manager.Exists())
            return;
        for (int i = 0; Place(i, manager) is var (hook, prefab); i++)
            manager.SpawnHook(hook, prefab);
    }

    (SceneObject? Hook, Template? Prefab)? Place(int number, HooksManager? at) =>
        number switch
        {
            0 => (at?.hook1, prefabHook1),
            1 => (at?.hook2, prefabHook2),
            2 => (at?.hook3, prefabHook3),
            3 => (at?.hook4, prefabHook4),
            4 => (at?.head, prefabHead),
            5 => (at?.handL, prefabHandL),
            6 => (at?.handR, prefabHandR),
            7 => (at?.Pelvis_bone, prefabBonePelvis),
            8 => (at?.Head_bone, prefabBoneHead),
            9 => (at?.Spine2_bone, prefabBoneSpine2),
            10 => (at?.LHand_bone, prefabBoneLHand),
            11 => (at?.RHand_bone, prefabBoneRHand),
            12 => (at?.LFoot_bone, prefabBoneLFoot),
            13 => (at?.RFoot_bone, prefabBoneRFoot),
            _ => null,
        };
}

/// <summary>Props as an asset, so that animation clips can ask for them.</summary>
public sealed class HooksDefinitionScriptable : DataAsset
{
    [Authored]
    public HooksDefinition hooksDefinition = new();
}
