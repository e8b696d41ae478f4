using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>Which catalogue the shop's screen shows. Whoever opens the screen says so, and the screen forgets it on closing.</summary>
public sealed class UIStoreData : UIGenericData
{
    public StoreCatalogue? Catalogue { get; set; }

    public static UIStoreData Of(StateName state) => GameStateManager.get.GetGameState<GameStateUIStore>(state)!.GetData<UIStoreData>()!;

    public override void LoadGameData(DAO db) { }
}
