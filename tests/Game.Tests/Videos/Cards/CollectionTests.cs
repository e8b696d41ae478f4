using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Videos;

public class CollectionTests
{
    [Fact]
    public void A_new_card_is_new_until_it_is_looked_at_and_only_owned_ones_open()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var owned = DataManager.get.db.ReactionUnlocked;
        QuorelController.Instance!.Run(owned.UnlockCardsBySubs(150));
        game.Frames(5);
        Assert.Equal(2, News());
        GameStateManager.get.ChangeGameState(RecordingStates.Deck);
        game.WaitForScreen<UIDeckCollection>();
        game.Play(0.4f);

        Choose("SecondTake");
        Assert.Empty(game.Scenes.FindAll<UICardCloseUp>());
        Choose("PlantTalk");
        Assert.NotNull(game.Get<InterfaceStage>().Find("Lifts the lowest bars level with the next"));
        Assert.Equal((true, 1), (owned.GetByReaction_Name("PlantTalk")!.viewed, News()));

        game.Press(Key.Escape);
        game.Play(0.2f);
        Assert.Equal("PlantTalk", EventSystem.Current.Selected?.Name);
        game.Press(Key.Escape);
        game.WaitForState(FreeRoamStates.Idle);

        static int News() => NotificationManager.get.GetNotifications(NotificationQueueType.NotificationApp).Count(news => news.param1 == RecordingStates.Deck);

        void Choose(string card)
        {
            EventSystem.Current.Select(game.Scenes.FindAll<UIDeckCard>().Single(shown => shown.Name == card).Object);
            game.Press(Key.Enter);
            game.Play(0.3f);
        }
    }

    [Fact]
    public void The_album_shows_the_photo_of_a_trend_and_counts_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        using var pixels = new SKBitmap(8, 8);
        SaveGamedataManager.get.SaveTexture(GameManager.GameId, "VideoClip", "VideoClip_3_0", SKImage.FromBitmap(pixels));
        DataManager.get.db.TrendData.GetByTrend(TrendName.Mudo)!.UsedTrendPhoto("VideoClip", "VideoClip_3_0");
        GameStateManager.get.ChangeGameState(RecordingStates.Deck);
        game.WaitForScreen<UIDeckCollection>();
        game.Press(Key.E);
        game.Play(0.4f);
        Assert.NotNull(game.Get<InterfaceStage>().Find("1 of 16"));
        Assert.Equal("Mudo", Assert.Single(game.Scenes.FindAll<UIAlbumTrend>(), photo => photo.Object.Find("Photo")!.ActiveSelf).Name);
        Assert.Empty(game.Scenes.FindAll<UIDeckCard>());
    }
}
