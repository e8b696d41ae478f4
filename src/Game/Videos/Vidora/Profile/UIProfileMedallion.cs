using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>The town's medal, of which the player gets a part at a time.</summary>
public sealed class UIProfileMedallion : Component
{
    [Authored]
    Label medallionPartsText = null!;

    /// <summary>Shows as much of the whole medal as the player has.</summary>
    [Authored]
    Picture _medallionImage = null!;

    [Authored]
    GlobalVars globalMedallion = new();

    [Authored]
    int medallionParts = 5;

    public void Init()
    {
        int parts = Math.Clamp(DataManager.get.db.Variable.GetVariable(globalMedallion), 0, medallionParts);
        _medallionImage.Fill = (float)parts / medallionParts;
        medallionPartsText.Text = LocaleManager.getLiteral("_ui_profile_medal_parts", $"{parts}/{medallionParts}");
    }
}
