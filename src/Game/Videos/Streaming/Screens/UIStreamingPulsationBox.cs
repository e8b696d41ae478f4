using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A line that wants an answer: the arrow of its lane, or a ring around the key that thanks for a donation.</summary>
public sealed class UIStreamingPulsationBox : Component
{
    const float VanishTime = 0.15f;

    [Authored]
    Panel tile = null!;

    [Authored]
    Icon arrow = null!;

    /// <summary>The picture of each lane's button on a gamepad.</summary>
    [Authored]
    List<MaterialIconKind> gamepadSprites = [];

    [Authored]
    SceneObject circle = null!,
        donationObject = null!;

    [Authored]
    Label donationText = null!;

    [Authored]
    float laneWidth;

    public void SetCombo(ChatComment line, SKColor colour)
    {
        bool specialInput = line.Asks == InputManager.inputs.UI.TouchCircle;
        tile.Area.Position += new Vector2(line.Lane * laneWidth, 0);
        tile.Colour = specialInput ? Theme.Cream : colour;
        arrow.Glyph = gamepadSprites[line.Lane];
        arrow.Object.SetActive(!specialInput);
        circle.SetActive(specialInput);
        donationObject.SetActive(line.donation > 0);
        donationText.Text = LocaleManager.formatNumber(line.donation);
    }

    public void RespondComment(bool isRight)
    {
        if (isRight)
            tile.Object.ScaleTo(1.4f, VanishTime);
        Get<CanvasGroup>()!.FadeTo(0, VanishTime);
    }
}
