using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>Whose menu the player has opened in the world.</summary>
public sealed class UIContextualMenuData : UIGenericData
{
    public ItemActions? GameActionMenuItem { get; set; }

    public override void LoadGameData(DAO db) { }
}
