using Clipcaster.Game.Items;
using SkiaSharp;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>Surprises and second thoughts.</summary>
public sealed partial class UICharCreation
{
    const int MostSteps = 50;

    readonly List<(ESex Sex, Outfit Outfit)> history = [];

    /// <summary>What surprises leave out; the player may choose it all the same.</summary>
    [Authored]
    List<ItemID> notDrawnForMen = [],
        notDrawnForWomen = [];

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
        history.Add((currentSex, Look));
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
        var colours = new List<SKColor>();
        var leftOut = currentSex == ESex.Male ? notDrawnForMen : notDrawnForWomen;
        // A dress covers whatever was put on before it.
        foreach (var section in sections.OrderBy(section => section.Type == Dress))
        {
            var rows = OptionsOf(section)
                .FindAll(row => row.valid_for_randoms && (row.sex & (int)currentSex) != 0 && !leftOut.Exists(item => item.ToString() == row.id));
            if (rows.Count == 0 || !Host.Random.Chance(ChanceOf(section.Type)))
                continue;
            string id = Host.Random.Pick(rows).id;
            bool isGarment = section.Type is Torso or Legs or Dress or Shoes or Hat;
            parts.Add(
                new BodyPartToLoad(new ItemID(id), isGarment && LoadItem(id) is { } garment ? DrawColouring(garment, colours) : -1, RandVariant: !isGarment)
            );
        }
        return new Outfit(parts);
    }

    /// <summary>A colouring that goes with what was drawn before, if there is one.</summary>
    int DrawColouring(Item garment, List<SKColor> colours)
    {
        if (garment.Customizer is not { HasVariants: true } customizer)
            return -1;
        var free = Enumerable.Range(-1, customizer.ItemVariants.Count + 1).Where(index => index < 0 || !customizer.ItemVariants[index].lockForRandoms).ToList();
        var fitting = free.FindAll(index => colours.TrueForAll(other => GoTogether(other, customizer.GetColor(index))));
        int drawn = Host.Random.Pick(fitting.Count > 0 ? fitting : free);
        colours.Add(customizer.GetColor(drawn));
        return drawn;
    }

    /// <summary>Neighbours and opposites of the colour wheel do, and so does whatever is nearly white, grey or black.</summary>
    static bool GoTogether(SKColor a, SKColor b)
    {
        a.ToHsl(out float hue, out float strength, out float light);
        b.ToHsl(out float otherHue, out float otherStrength, out float otherLight);
        if (IsCalm(strength, light) || IsCalm(otherStrength, otherLight))
            return true;
        float apart = MathF.Abs(hue - otherHue);
        return MathF.Min(apart, 360 - apart) is < 30 or > 145;

        static bool IsCalm(float strength, float light) => strength < 32 || light is < 24 or > 86;
    }

    static float ChanceOf(InventoryItemType type) =>
        type switch
        {
            Hat or Glasses or Dress => 0.25f,
            Beard => 0.35f,
            FacialFeature => 0.4f,
            _ => 1,
        };

    void Wear(ESex sex, Outfit outfit)
    {
        PutOn(sex, outfit);
        if (currentSelectedSection is { } open)
        {
            Keep();
            BareSkin(open.Type);
            ShowOptions(open);
        }
        else
            sections.ForEach(ShowPicture);
        ShowHints();
    }

    void PutOn(ESex sex, Outfit outfit)
    {
        currentCustomization[sex] = outfit;
        if (sex != currentSex)
            RebuildPreview(sex);
        else
            Body.LoadCustomization(outfit.Parts, initEquippedParts: true);
        currentCustomization[sex] = Outfit.Of(Body);
    }
}
