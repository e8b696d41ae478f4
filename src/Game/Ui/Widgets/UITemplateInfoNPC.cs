using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>One of the town's people as the player knows them: someone never met is a shadow without a name.</summary>
public sealed class UITemplateInfoNPC : Component
{
    [Authored]
    Picture m_image = null!,
        m_relationshipImage = null!;

    /// <summary>Marks those who make videos themselves.</summary>
    [Authored]
    SceneObject m_isClipcasterImage = null!;

    [Authored]
    Label m_name = null!,
        m_location = null!;

    [Authored]
    string m_unknownDataString = "???";

    [Authored]
    SKColor m_normalColor = SKColors.White;

    [Authored]
    SKColor m_unknownColor = new(0, 0, 0, 220);

    /// <summary>In place of the face of somebody who is not known yet. Without one, their own is shown in <see cref="m_unknownColor"/>.</summary>
    [Authored]
    Sprite? m_unknownImage;

    public ClipcasterRow? clipcaster { get; private set; }

    public void Init(ClipcasterRow shown)
    {
        clipcaster = shown;
        bool isKnown = shown.relation_level != SocialRelationLevel.Unknown;
        var stranger = isKnown ? null : m_unknownImage;
        m_image.Sprite = stranger ?? IconsManager.get.GetClipcasterIcon(shown.id);
        m_image.Enabled = m_image.Sprite != null;
        m_image.Colour = isKnown || stranger != null ? m_normalColor : m_unknownColor;
        m_name.Text = isKnown ? LocaleManager.getLiteral(shown.name) : m_unknownDataString;
        m_location.Text = isKnown ? LocaleManager.getLiteral(PlaceOf(shown.id)?.locale_name ?? "_ui_npc_location_unknown") : m_unknownDataString;
        m_relationshipImage.Sprite = IconsManager.get.GetSocialRelationsIcon(shown.relation_level);
        m_isClipcasterImage.SetActive(isKnown && shown.is_clipcaster);
    }

    static SceneRow? PlaceOf(ClipcasterID id) => NPCManager.get.GetStoryNPCByID(id) is { } npc ? DataManager.get.db.Scene.GetByID(npc.Walk.GetScene()) : null;
}
