using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>A person made up on the spot: a body of either sex, dressed by chance and by what its spawner asks for.</summary>
public sealed class NPCSpawnerCustom : Component
{
    [Authored]
    SceneObject _cosmeticMale = null!,
        _cosmeticFemale = null!;

    [Authored]
    SceneObject? _headAnchorMale,
        _headAnchorFemale;

    [Authored]
    SkinnedRenderer _headSkinMale = null!,
        _headSkinFemale = null!;

    [Authored]
    Face _faceSkinMale = null!,
        _faceSkinFemale = null!;

    PlayerCustomizer? _customizer;

    /// <summary>Shows the body of this sex in <paramref name="randomBodyParts"/>, in colours picked by chance, and then in the fixed parts that fit it.</summary>
    public void ActivateGeneratedCosmetic(
        ESex sex,
        IReadOnlyList<ItemID> randomBodyParts,
        IReadOnlyCollection<InventoryItemType> RequiredBodyPartTypes,
        IReadOnlyCollection<InventoryItemType> OptBodyPartTypes,
        IReadOnlyList<ItemID> NPCBodyParts,
        CullingMode cullingMode,
        out SceneObject? currentCosmetic,
        Action? onComplete = null
    )
    {
        bool female = sex == ESex.Female;
        currentCosmetic = female ? _cosmeticFemale : _cosmeticMale;
        _customizer = currentCosmetic?.GetInChildren<PlayerCustomizer>(includeInactive: true);
        if (_customizer == null)
        {
            Log.Error($"{(female ? "Female" : "Male")} custom cosmetic should have a PlayerCustomizer", this);
            return;
        }
        _customizer.headParent = female ? _headAnchorFemale : _headAnchorMale;
        _customizer.headSkin = female ? _headSkinFemale : _headSkinMale;
        _customizer.faceSkin = female ? _faceSkinFemale : _faceSkinMale;
        if (currentCosmetic!.Get<Animator>() is { } animator)
            animator.Culling = cullingMode;
        _cosmeticMale.SetActive(!female);
        _cosmeticFemale.SetActive(female);
        _customizer.Object.SetActive(true);
        _customizer.LoadCustomization(randomBodyParts, initEquippedParts: true, randomVariant: true);
        foreach (var part in NPCBodyParts)
            if (
                Inventory.LoadItemData(part) is { } data
                && (data.sex & (int)sex) != 0
                && (RequiredBodyPartTypes.Contains(data.type) || OptBodyPartTypes.Contains(data.type))
            )
                _customizer.LoadBodyPart(part);
        onComplete?.Invoke();
    }

    /// <summary>Makes the dressed body a character like any other; the one of the other sex goes.</summary>
    public CharacterBase BringToLife(ESex sex)
    {
        (sex == ESex.Female ? _cosmeticMale : _cosmeticFemale).DestroyNow();
        var character = Get<CharacterBase>()!;
        character.Init(CharacterType.RandomNPC, sex, PlayerManager.get.GetDefaultAnimatorController(sex));
        character.thirdPersonCharacter!.Init(isplayer: false);
        character.aiCharacter!.Init();
        return character;
    }
}
