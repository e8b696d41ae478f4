using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

public partial class UIShortcutsPopup
{
    [Authored]
    SceneObject? relationshipBox;

    [Authored]
    Label? relationshipName;

    [Authored]
    Picture? relationshipIcon;

    /// <summary>How well the player knows this character.</summary>
    [Authored]
    UICommonRelationship? relationship;

    /// <summary>Shown for what the player cannot do with them again today or this week.</summary>
    [Authored]
    SceneObject? alreadyTalked,
        alreadyGifted,
        alreadyPhoto;

    public void ShowRelation(ClipcasterID id)
    {
        if (!relationshipBox.Exists() || DataManager.get.db.Clipcaster.GetByID(id) is not { } character)
            return;
        var icons = IconsManager.get;
        if (relationshipName.Exists())
            relationshipName.Text = LocaleManager.getLiteral(character.initial_name);
        if (relationshipIcon.Exists())
        {
            relationshipIcon.ShowOrHide(icons.GetClipcasterIcon(id));
        }
        relationship.OrNull()?.Setup(character);
        alreadyTalked.OrNull()?.SetActive(IsUsedUp(SocialInteraction.Talk));
        alreadyGifted.OrNull()?.SetActive(IsUsedUp(SocialInteraction.GiftAction));
        alreadyPhoto.OrNull()?.SetActive(IsUsedUp(SocialInteraction.TagOnShotlyn));
        relationshipBox.SetActive(true);

        bool IsUsedUp(SocialInteraction interaction) => character.CanInteract(interaction) != InteractionAvailability.Available;
    }
}
