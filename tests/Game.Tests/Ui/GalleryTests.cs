using Clipcaster.Engine.Assets;
using Clipcaster.Game.Core;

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
        foreach (string key in game.Assets.KeysBelow("Ui/Gallery"))
        {
            var sheet = game.Assets.Load<Template>(key)!.Instantiate();
            game.Seconds(1);
            // CLIPCASTER_PICTURES=folder keeps what the test saw.
            if (Environment.GetEnvironmentVariable("CLIPCASTER_PICTURES") is { } folder)
                foreach (var (width, height) in new[] { (1280, 720), (1920, 1080), (3840, 2160), (1024, 768), (2560, 1080) })
                    game.SavePicture(Path.Combine(folder, $"{sheet.Name}-{width}x{height}.png"), width, height);
            sheet.DestroyNow();
        }
    }
}
