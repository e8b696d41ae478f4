using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A sign for each module that a drone can have; those of the player's are lit.</summary>
public sealed class UIDronMemoryAccesoriesPanel : Component
{
    [Authored]
    Template m_accesoryButton = null!;

    public void Init(UIDronMemoryData data)
    {
        foreach (var feature in Enum.GetValues<DroneFeature>())
        {
            if (IconsManager.get.GetDroneFeatureIcon(feature) is not { } sign)
                continue;
            var icon = m_accesoryButton.Instantiate<Picture>(Object)!;
            icon.Sprite = sign;
            icon.Colour = data.droneFeatures.Exists(row => row.value.HasFlag(feature)) ? SKColors.White : SKColors.White.WithAlpha(80);
        }
    }
}
