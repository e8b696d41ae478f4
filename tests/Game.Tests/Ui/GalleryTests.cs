namespace Clipcaster.Game.Tests.Ui;

public class GalleryTests
{
    [Fact]
    public void Every_sheet_of_the_gallery_opens()
    {
        using var game = TestGame.Empty();
        GameManager.GameId = "gallery";
        ClipcasterGame.Start(game, "Scenes/Home_Basic");
        game.Frames(1);
        game.PlayUntilLoaded();
        foreach (string key in game.Assets.KeysBelow("Ui/DevTools/Gallery"))
        {
            var sheet = game.Assets.Load<Template>(key)!.Instantiate();
            game.Play(1);
            game.KeepPicture(sheet.Name, (1280, 720), (1920, 1080), (3840, 2160), (1024, 768), (2560, 1080));
            sheet.DestroyNow();
        }
    }
}
