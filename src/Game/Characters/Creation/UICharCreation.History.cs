/*
 * Lets the player step back through earlier looks or have one drawn by chance. Remember pushes the
 * present look before a change, Undo pops the last one, and both Undo and Surprise dress the body
 * through Wear. Wear hands the outfit to PutOn, then refreshes the options of the open section or,
 * with none open, the pictures of all sections.
 */
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>Surprises and second thoughts.</summary>
public sealed partial class UICharCreation
{
    /// <summary>
    /// The 51st look pushes out the oldest, so Undo goes back 50 steps at most.
    /// </summary>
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
        // The undo hint changes only on the step from none to one.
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
        var dice = new OutfitDice(items, currentSex, currentSex == ESex.Male ? notDrawnForMen : notDrawnForWomen);
        // Draws from the same options as the lists, so the limits of shop and wardrobe hold here
        // too.
        Wear(currentSex, dice.Draw(sections.Select(section => (section.Type, OptionsOf(section)))));
        characterRawImage.SetFullBodyCreation();
        characterRawImage.Act(sections.Find(section => section.Type == Torso)?.animChangeClothes, "wow", fade: 0.2f);
        // Holds back the clothes animation in React for a while, so that a quick choice does not
        // cut this one off.
        timeNextAnim = Host.Clock.Time + timeNextAnimDelay;
    }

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
        // Stored first, since RebuildPreview is given only the sex and not the outfit.
        currentCustomization[sex] = outfit;
        if (sex != currentSex)
            RebuildPreview(sex);
        else
            Body.LoadCustomization(outfit.Parts, initEquippedParts: true);
        // Read back from the body, so that the entry holds what is really worn, with a covered hat
        // or mask left out.
        currentCustomization[sex] = Outfit.Of(Body);
    }
}
