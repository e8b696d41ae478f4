using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// Riding the player's own unicycle. It wears out: from a day that luck decides, it breaks a moment into the next ride. The days are in
/// "tables/GameBalance/vehicles.tsv".
/// </summary>
public sealed class GameStateMonocycle : GameStateVehicleBase
{
    public static readonly StateName State = new("GameStateMonocycle");

    static readonly StateName falling = new("GameStatePlayAnimBrokenMonocycle");

    [Provides]
    static readonly GlobalVars hasBroken = new("monocycle_break_hs");

    [Authored]
    float timeForMonocycleToBreak = 3;

    /// <summary>The broken unicycle that rolls away from under the rider.</summary>
    [Authored]
    Template wreck = null!;

    /// <summary>Whether the player, on foot, could take it out here. A broken one counts, so that they are told.</summary>
    public static bool IsAtHand =>
        SceneManager.get.IsOutdoors && GameStateManager.get.currentState is not GameStateVehicleBase && GetMonocycleState() != MonocycleState.Locked;

    static InventoryManager Belongings => DataManager.get.inventory;
    static SaveGame Save => DataManager.get.saveGame;

    protected override bool MayRide => base.MayRide && GetMonocycleState() is MonocycleState.Available or MonocycleState.GonnaBreak;

    public static MonocycleState GetMonocycleState() =>
        Belongings.HasItem(Belongings.monocyleItemBroken, InventorySpace.Wallet) ? MonocycleState.Broken
        : !Belongings.HasItem(Belongings.monocyleItem, InventorySpace.Wallet) ? MonocycleState.Locked
        : Save.day_monocycle_breaks <= 0 || TimeManager.get.Time.Value < Save.day_monocycle_breaks ? MonocycleState.Available
        : Save.monocycle_broken ? MonocycleState.Broken
        : MonocycleState.GonnaBreak;

    /// <summary>Repairs the unicycle and draws the day from which it breaks again.</summary>
    public static void CalculateNextBreakDay()
    {
        var balance = DataManager.get.db.GameBalance;
        int days = Math.Clamp((int)(Save.luck * balance.MaxMonocycleBreakDay), balance.MinMonocycleBreakDay, balance.MaxMonocycleBreakDay);
        int today = (int)TimeManager.get.Time.Value;
        (Save.day_monocycle_breaks, Save.monocycle_broken) = (today + days, false);
        Log.Info($"Today is day = {today} Monocycle will be broken if you use it since day = {today + days}");
        Exchange(Belongings.monocyleItemBroken, Belongings.monocyleItem);
    }

    /// <summary>Marks its button on the HUD until the first ride.</summary>
    public static void PointOutIfNew()
    {
        if (Save.day_monocycle_breaks <= 0 && IsAtHand)
            Highlight(HighlightData.UnicycleMounted);
    }

    public override void OnEnterImpl()
    {
        if (GetMonocycleState() == MonocycleState.Broken)
            TellItIsBroken();
        base.OnEnterImpl();
    }

    protected override void OnReallyEnterImp()
    {
        base.OnReallyEnterImp();
        if (Save.day_monocycle_breaks <= 0)
        {
            Highlight(HighlightData.UnicycleLeft);
            CalculateNextBreakDay();
        }
        if (GetMonocycleState() == MonocycleState.GonnaBreak)
            After(timeForMonocycleToBreak, BreakMonocycle);
    }

    static void TellItIsBroken() => NotificationManager.get.AddError("_drone_dialogue_unicycle_broken");

    void BreakMonocycle()
    {
        Save.monocycle_broken = true;
        Exchange(Belongings.monocyleItem, Belongings.monocyleItemBroken);
        SoundManager.get.PlaySound("broken");
        wreck.Instantiate<UnicycleWreck>()!.RollAwayFrom(Player.Player!);
        GameStateManager.get.ChangeGameState(falling);
        lastVehicle = null;
        TellItIsBroken();
        DataManager.get.db.Variable.SetVariable(hasBroken, 1);
    }

    /// <summary>The old form goes only once the new one is in the wallet, so the unicycle is never lost.</summary>
    static void Exchange(ItemID old, ItemID wanted)
    {
        if (Belongings.HasItem(wanted, InventorySpace.Wallet) || Belongings.AddItem(Inventory.LoadItemPrefab(wanted), 1, InventorySpace.Wallet))
            Belongings.RemoveAnyItem(old, InventorySpace.Wallet, 1);
    }

    static void Highlight(string key) => NotificationManager.get.Add(new FeatureNews(key, TimeManager.get.Time.Value + 1));
}
