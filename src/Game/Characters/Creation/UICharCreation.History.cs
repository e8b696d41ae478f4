using Clipcaster.Game.Core;
using Clipcaster.Game.Items;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters.Creation;

/// <summary>Surprises and second thoughts.</summary>
public sealed partial class UICharCreation
{
    const int MostSteps = 50;

    readonly List<(ESex Sex, Outfit Outfit)> history = [];

    void ShowHistoryHints()
    {
        if (history.Count > 0)
            shortcuts.ShowShortcut(Keys.Sort, "_ui_creation_undo", Undo);
        else
            shortcuts.HideShortcut(Keys.Sort);
        if (loadDefaultCustomization && currentSelectedSection == null)
            surpriseShortcut.ShowShortcut(Keys.AlternateButton2, "_ui_creation_random", Surprise);
        else
            surpriseShortcut.HideShortcut(Keys.AlternateButton2);
    }

    /// <summary>Keeps the present look for <see cref="Undo"/>.</summary>
    void Remember()
    {
        history.Add((currentSex, Outfit.Of(Body)));
        if (history.Count > MostSteps)
            history.RemoveAt(0);
        if (history.Count == 1)
            ShowHistoryHints();
    }

    void Undo()
    {
        if (history.Count == 0 || isOnPortrait)
            return;
        var (sex, outfit) = history[^1];
        history.RemoveAt(history.Count - 1);
        Wear(sex, outfit);
        characterRawImage.Act(null, "wink");
    }

    /// <summary>Another look altogether, of the same sex.</summary>
    void Surprise()
    {
        if (isOnPortrait)
            return;
        Remember();
        Wear(currentSex, DrawOutfit());
        characterRawImage.SetFullBodyCreation();
        characterRawImage.Act(sections.Find(section => section.Type == Torso)?.animChangeClothes, "wow", fade: 0.2f);
        timeNextAnim = Host.Clock.Time + timeNextAnimDelay;
    }

    Outfit DrawOutfit()
    {
        var parts = new List<BodyPartToLoad>();
        // A dress covers whatever was put on before it.
        foreach (var section in sections.OrderBy(section => section.Type == Dress))
        {
            var rows = OptionsOf(section).FindAll(row => row.valid_for_randoms && (row.sex & (int)currentSex) != 0);
            if (rows.Count > 0 && Host.Random.Chance(ChanceOf(section.Type)))
                parts.Add(new BodyPartToLoad(new ItemID(Host.Random.Pick(rows).id), -1, RandVariant: true));
        }
        return new Outfit(parts);
    }

    float ChanceOf(InventoryItemType type) =>
        type switch
        {
            Hat or Glasses => 0.25f,
            Dress => currentSex == ESex.Female ? 0.3f : 0.08f,
            Beard => currentSex == ESex.Female ? 0 : 0.35f,
            FacialFeature => 0.4f,
            _ => 1,
        };

    void Wear(ESex sex, Outfit outfit)
    {
        currentCustomization[sex] = outfit;
        if (sex != currentSex)
            RebuildPreview(sex);
        else
            Body.LoadCustomization(outfit.Parts, initEquippedParts: true);
        currentCustomization[sex] = Outfit.Of(Body);
        if (currentSelectedSection is { } open)
            ShowOptions(open);
        else
            sections.ForEach(ShowPicture);
        ShowHistoryHints();
    }
}
