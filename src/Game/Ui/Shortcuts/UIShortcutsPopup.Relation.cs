using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

public partial class UIShortcutsPopup
{
    [Authored]
    SceneObject relationshipBox = null!;

    [Authored]
    Label relationshipName = null!;

    [Authored]
    Picture relationshipIcon = null!;

    /// <summary>How well the player knows this character.</summary>
    [Authored]
    UICommonRelationship relationship = null!;

    /// <summary>Shown for what the player cannot do with them again today or this week.</summary>
    [Authored]
    SceneObject alreadyTalked = null!,
        alreadyGifted = null!,
        alreadyPhoto = null!;

    public void ShowRelation(ClipcasterID id)
    {
        if (DataManager.get.db.Clipcaster.GetByID(id) is not { } character)
            return;
        relationshipName.Text = LocaleManager.getLiteral(character.initial_name);
        relationshipIcon.ShowOrHide(IconsManager.get.GetClipcasterIcon(id));
        relationship.Setup(character);
        alreadyTalked.SetActive(IsUsedUp(SocialInteraction.Talk));
        alreadyGifted.SetActive(IsUsedUp(SocialInteraction.GiftAction));
        alreadyPhoto.SetActive(IsUsedUp(SocialInteraction.TagOnShotlyn));
        relationshipBox.SetActive(true);

        bool IsUsedUp(SocialInteraction interaction) => character.CanInteract(interaction) != InteractionAvailability.Available;
    }
}
