using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>The build of the body and the form of the head.</summary>
public sealed partial class PlayerCustomizer
{
    (Rig? Build, Model? Skull)? usualForm;

    /// <summary>Whose measures the builds have.</summary>
    [Authored]
    ESex sex = ESex.Female;

    /// <param name="type">What the style is about; none for both.</param>
    /// <param name="style">None for the usual form.</param>
    void TakeForm(InventoryItemType? type, BodyStyle? style)
    {
        bool isUsual = style == null && usualForm == null;
        if (isUsual || Object.GetInChildren<Skeleton>(includeInactive: true) is not { } bones)
            return;
        var usual = usualForm ??= (bones.Rig, headSkin.Model);
        if (type != InventoryItemType.Head)
            bones.Rig = (sex == ESex.Female ? style?.woman : style?.man) ?? usual.Build;
        if (type == InventoryItemType.Body)
            return;
        bones.HeadBuild = style?.head ?? Vector3.One;
        headSkin.Model = style?.skull ?? usual.Skull;
    }
}
