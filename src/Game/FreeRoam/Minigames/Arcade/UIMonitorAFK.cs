using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.FreeRoam;

/// <summary>What the cabinet's monitor shows of a match.</summary>
public sealed class UIMonitorAFK : UIScreen
{
    const float SecondsOfCall = 0.7f;

    [Authored]
    UIFigtherAFK player1 = null!,
        player2 = null!;

    /// <summary>Calls the fight, and later the winner.</summary>
    [Authored]
    SceneObject endPanel = null!;

    [Authored]
    Label messageEnd = null!;

    [Authored]
    SKColor blueColor,
        redColor;

    /// <summary>Lies behind the fighters, and is painted again wherever they move.</summary>
    [Authored]
    Sprite scenery = null!;

    /// <summary>The size of the picture, which is squarer than on other monitors.</summary>
    [Authored]
    Vector2 pictureSize;

    public void Setup(FightGameAFK match)
    {
        Get<Canvas>()!.PictureSize = pictureSize;
        scenery.PaintAhead(1);
        // Only a player who stands at it hears it; a machine that plays all day would tire everybody.
        player1.Setup(match.Player1, isHeard: match.PlayerMode);
        player2.Setup(match.Player2, isHeard: match.PlayerMode);
        var calling = Run(CallFight(match));
        match.onGameEnded += player1Won =>
        {
            calling.Stop();
            Show(LocaleManager.getLiteral("_ui_afk_win", player1Won ? "1" : "2"), player1Won ? blueColor : redColor);
            if (match.PlayerMode)
                SoundManager.get.PlaySound(player1Won ? "video_result_good" : "video_result_bad");
        };
    }

    IEnumerator<Wait?> CallFight(FightGameAFK match)
    {
        Show(LocaleManager.getLiteral("_ui_afk_ready"), Theme.Cream);
        yield return Wait.Until(() => match.IsActive);
        Show(LocaleManager.getLiteral("_ui_afk_fight"), Theme.Sun);
        if (match.PlayerMode)
            SoundManager.get.PlaySound("tram_bell");
        yield return Wait.Seconds(SecondsOfCall);
        endPanel.SetActive(false);
    }

    void Show(string text, SKColor colour)
    {
        (messageEnd.Text, messageEnd.Colour) = (text, colour);
        endPanel.SetActive(true);
    }
}
