/*
 * Ends character creation in a chain: AskToConfirm leads to Confirm, which saves the look and asks
 * for a portrait; KeepPortrait receives the picture, stores it and starts the flash; GoOn then
 * leaves the screen. Confirm sets isOnPortrait, after which choosing, undoing and surprising do
 * nothing.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>Keeps the chosen look, takes the portrait and goes on.</summary>
public sealed partial class UICharCreation
{
    /// <summary>The trend to photograph once the player has changed their look.</summary>
    [Provides]
    const TrendName FreshlyStyled = TrendName.NewLook;

    const string PortraitFolder = "portrait";

    void AskToConfirm()
    {
        if (!isOnPortrait && !UIManager.get.popups.IsAnyPopupActive())
            Ask("_ui_popup_style_save_question", "_common_yes", "_common_no", Confirm);
    }

    void Confirm()
    {
        isOnPortrait = true;
        card.Leave();
        characterRawImage.SetPortrait();
        var data = DataManager.get;
        if (data.clipcaster.sex != currentSex)
        {
            data.db.ClipcasterData.GetByID((int)ClipcasterID.you)!.sex = currentSex;
            SpawnerManager.get.ResetSpawnedPlayer();
            PlayerManager.get.ResetSpawnedPlayer();
        }
        // Has to come before LoadDBCustomization below, which gives the spawned player the look
        // that was saved.
        Body.SaveCurrentCustom(deletePrevClothes);
        if (loadDefaultCustomization)
            Wardrobe.AddStartupClothes(currentSex);
        if (!deletePrevClothes)
            CheckNewLook();
        PlayerManager.get.PlayerCustomizer.OrNull()?.LoadDBCustomization();
        characterRawImage.CapturePortrait(KeepPortrait);
    }

    void KeepPortrait(SKImage portrait)
    {
        SaveGamedataManager.get.SaveTexture(GameManager.GameId, PortraitFolder, "portrait", portrait);
        SoundManager.get.PlaySound("photo");
        flash.Object.SetActive(true);
        flash.Alpha = 1;
        flash.FadeTo(0, 0.7f).Eased(Ease.OutCubic);
        // Painting takes a moment, which passes in the light of the flash.
        CallLater(0, () => SaveGamedataManager.get.SaveTexture(GameManager.GameId, PortraitFolder, "portrait_oil", OilPainting.Paint(portrait, scale: 4)));
        // Longer than the 0.7 seconds of the fade, so the flash has time to go before the screen
        // changes.
        CallLater(0.8f, GoOn);
    }

    /// <summary>
    /// A set destination wins over the rest. Without one, the default customization leads on to the
    /// tram scene; otherwise the player returns to the phone if they came from there, and to idle
    /// if not.
    /// </summary>
    void GoOn()
    {
        var states = GameStateManager.get;
        if (!destinationState.IsEmpty)
            states.ChangeGameState(destinationState);
        else if (loadDefaultCustomization)
            SceneManager.get.LoadScene(SceneType.TramWelcomeScene);
        else
            states.ChangeGameState(states.previousState?.Name == FreeRoamStates.Phone ? FreeRoamStates.Phone : FreeRoamStates.Idle);
    }

    /// <summary>People talk about somebody who looks different than before.</summary>
    void CheckNewLook()
    {
        // With no previous look the comparison gives null, which counts as unchanged, so only a
        // proven difference raises the trend and the event.
        if (_previousCustomization?.Matches(Outfit.Of(Body)) != false)
            return;
        DataManager.get.trends.ShowTrendActivePoint(FreshlyStyled, showOnNextScene: false, moreThanOneTrend: false);
        _eventNewLook.Broadcast();
    }
}
