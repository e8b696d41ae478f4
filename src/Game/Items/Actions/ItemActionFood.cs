using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>The item can be eaten or drunk.</summary>
public sealed class ItemActionFood : ItemActions
{
    [Authored, NotNegative]
    public int energyIncrement;

    /// <summary>Unhealthy food undoes one exercise.</summary>
    [Authored]
    public bool healthy;

    [Authored]
    bool isDrink;

    public void Eat()
    {
        var item = Item;
        if (!Belongings.UseUp(Source))
            return;
        if (!healthy)
            LoseExercise();
        DataManager.get.energy.ModifyEnergy(energyIncrement);
        Belongings.SendUsedItemEvent(item);
        // Both are done standing, and with a free hand.
        Characters.PlayerManager.get.RestoreFromPosAnchorToWalking(inmediate: true);
        Characters.PlayerManager.get.PutAsideForNow();
        GameStateManager.get.ChangeGameState(isDrink ? ItemStates.Drink : ItemStates.Eat);
        if (item != null)
            Characters.PlayerManager.get.HooksManager.OrNull()?.HoldMeal(item);
    }

    protected override void LoadActionsImpl()
    {
        // Whoever is full rather takes it in hand, as a present.
        bool isFull = DataManager.get.energy is var energy && energy.CurrentEnergy >= energy.GetMaximEnergy;
        Offer(isDrink ? "_ui_inventory_drink" : "_ui_inventory_eat", Eat, isFull ? OwnOrder + 2 : OwnOrder, InputManager.inputs.UI.AlternateButton1);
    }

    static void LoseExercise()
    {
        int exercises = DataManager.get.energy.GetCurrentExercises;
        DataManager.get.energy.SetNewExerciseNumber(exercises - 1);
        NotificationManager.get.Add(EnergyNews.ExerciseLost(exercises));
    }
}
