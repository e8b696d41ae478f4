using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Characters;

/// <summary>The button for one kind of thing that <see cref="UICharCreation"/> lets the player choose, such as hair or shoes.</summary>
public sealed class CharCreationButtonData : Component
{
    [Authored, Provides]
    public InventoryItemType Type { get; private set; }

    [Authored]
    public LocaleKey Title { get; private set; } = new();

    /// <summary>Whether the camera shows the face while this kind is open.</summary>
    [Authored]
    public bool IsCloseUp { get; private set; }

    /// <summary>Whether a choice may change the character's sex.</summary>
    [Authored]
    public bool AllowBothSex { get; private set; }

    /// <summary>What the character does after putting on something new.</summary>
    [Authored]
    public AnimationDefinition? animChangeClothes { get; private set; }

    /// <summary>The expression that goes with <see cref="animChangeClothes"/>.</summary>
    [Authored]
    public AssetName<FaceExpression> Face { get; private set; } = "happy";

    public UIButtonBase Button => Get<UIButtonBase>()!;

    /// <summary>Shows what is worn.</summary>
    public Picture? Picture => Object.Find("Picture")?.Get<Picture>();

    /// <summary>The dot that tells of new clothes.</summary>
    public SceneObject? newClothIcon => Object.Find("New");
}

/// <summary>What is put on to leave bare the skin that a tattoo goes on.</summary>
public sealed class TattoPreviewClothes
{
    [Authored]
    public InventoryItemType tattoType { get; private set; }

    [Authored]
    public ItemID malePart { get; private set; } = null!;

    [Authored]
    public ItemID famelePart { get; private set; } = null!;
}
