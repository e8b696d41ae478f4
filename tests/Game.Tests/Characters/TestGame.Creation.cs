using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>From the main menu through the making of a character to the first home, taking whatever is offered.</summary>
    public void BeginNewGame()
    {
        Click("New game");
        WaitForScreen<UICharCreation>();
        Click("Done");
        Play(0.5f);
        Click("Yes");
        WaitForScreen<UICharRegister>();
        Click("NameDice");
        Play(0.3f);
        Click("ChannelDice");
        Play(0.3f);
        Click("Done");
        WaitForScreen<UITramWelcome>();
        Click("Skip");
        WaitForScreen<UIHomeSelection>();
        Click("Move in");
        PlayUntil(() => SceneManager.get is { currentScene: SceneType.Home_Basic });
        PlayUntilLoaded();
    }

    /// <summary>Wears these, one after the other, each long enough for the wardrobe to remember.</summary>
    public void Wear(params string[] garments)
    {
        var body = PlayerManager.get.PlayerCustomizer!;
        foreach (string garment in garments)
        {
            body.LoadBodyPart(new(garment));
            body.SaveCurrentCustom(deletePreviousClothes: false);
        }
    }

    /// <summary>What the player can be seen in, shoes apart.</summary>
    public string Clothes()
    {
        var body = PlayerManager.get.PlayerCustomizer!;
        InventoryItemType[] kinds = [InventoryItemType.Dress, InventoryItemType.Torso, InventoryItemType.Legs];
        return string.Join(' ', kinds.Where(body.IsActive).Select(kind => body.GetBodyPart(kind)!.ID.ToString()));
    }
}
