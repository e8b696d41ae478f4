using Clipcaster.Game.Channels;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests.Data;

/// <summary>What the player has and can still do: energy, money, house, drone, and attacks on the channel.</summary>
public sealed class PlayerStateTests : IDisposable
{
    readonly TestGame game = TestGame.WithoutScene();

    static DataManager Data => DataManager.get;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Energy_is_spent_as_far_as_it_lasts_and_tells_when_it_runs_low()
    {
        var energy = Data.energy;
        var heard = new Recorder();
        foreach (string channel in (string[])["EnergyChanged", "EnergyLow", "EnergyGone", "EnergyMissing"])
            heard.Listen(game.Assets.Load<GameEvent>(channel)!, channel["Energy".Length..]);

        Assert.True(energy.ModifyEnergy(-70));
        Assert.False(energy.ModifyEnergy(-31));
        Assert.Equal(30, energy.CurrentEnergy);
        // Half the effort, and half the rest.
        energy.SetTemporaryExpenseMult(0.5f, duration: 1);
        Assert.True(energy.ModifyEnergy(-50));
        energy.ModifyEnergy(10);
        Assert.Equal(10, energy.CurrentEnergy);
        Assert.True(energy.ModifyEnergy(-90, forceExpense: true));
        Assert.Equal("Changed Missing Changed Changed Low Changed Changed Gone", string.Join(' ', heard.Told));

        energy.SetTemporaryMax(150, duration: 1);
        energy.ModifyEnergy(1000);
        Assert.Equal(150, energy.CurrentEnergy);
        TimeManager.get.TimeLeap(1);
        energy.ModifyEnergy(0);
        Assert.Equal(100, energy.CurrentEnergy);
    }

    [Fact]
    public void Ten_exercises_raise_the_energy_up_to_its_limit()
    {
        for (int series = 0; series < 12; series++)
        {
            Data.energy.SetNewExerciseNumber(15);
            Assert.True(Data.energy.CheckIfEnergyHasToLevelUp());
            Assert.False(Data.energy.CheckIfEnergyHasToLevelUp());
        }
        Assert.Equal(200, Data.energy.GetCurrentMaxEnergy);
    }

    [Fact]
    public void A_larger_house_is_paid_at_once_and_there_in_the_morning()
    {
        Assert.False(Data.house.IncrementHouse());
        Data.money.SetMoney(4000);
        Assert.True(Data.house.IncrementHouse());
        Assert.Equal((0, HouseLevel.HouseB, HouseLevel.HouseA), (Data.money.GetMoney(), Data.house.CurrentLevel, Data.saveGame.house_level));
        Data.ApplyFlags();
        Assert.Equal(6, Data.house.GetNumWorkbenches());

        Data.HomeUpgradeFlag = HouseLevel.HouseD;
        Data.money.SetMoney(1_000_000);
        Assert.False(Data.house.IncrementHouse());
        Assert.Equal(1_000_000, Data.money.GetMoney());
    }

    [Fact]
    public void Modules_give_the_drone_their_abilities_for_good()
    {
        Assert.Equal(4, Data.drone.DroneFreeMemory);
        foreach (string module in (string[])["memory2", "memory1", "nightvision"])
            Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_" + module));
        SavedGame.Save();
        Data.UpdateGameData(null);
        Assert.Equal(8, Data.drone.DroneFreeMemory);
        Assert.True(Data.drone.CanRecordWithoutLight());
        Assert.Equal(3, Data.inventory.GetInventory(InventorySpace.DroneFeature).Length);
    }

    [Fact]
    public void An_attack_on_the_channel_lasts_its_hours_and_survives_a_save()
    {
        var hackers = Data.hackerEffects;
        hackers.Enable();
        Data.vidoraChannel.clipcaster_level = ClipcasterLevel.Silver;
        int attacks = 0;
        for (int day = 0; day < 400; day++)
        {
            hackers.RecalculateHackerEffect();
            attacks += hackers.currentHackerEffect == HackerEffect.None ? 0 : 1;
        }
        // One in twenty days.
        Assert.InRange(attacks, 8, 35);

        Data.saveGame.hacker_effect = HackerEffect.HackedTrends;
        SavedGame.Save();
        Data.UpdateGameData(null);
        var clock = TimeManager.get;
        clock.TimeScale = ETimeScale.X1;
        clock.TimeLeap(5.5f / 24);
        Assert.Equal(HackerEffect.HackedTrends, hackers.currentHackerEffect);
        clock.TimeLeap(1 / 24f);
        Assert.Equal((HackerEffect.None, HackerEffect.None), (hackers.currentHackerEffect, Data.saveGame.hacker_effect));
    }

    [Fact]
    public void Conditions_follow_the_variables_of_the_game()
    {
        var once = new GlobalVarCondition
        {
            activeConditionFlag = new GlobalVars("fed_the_ducks"),
            dynamic = true,
            notEqual = true,
        };
        TimeManager.get.TimeLeap(3);
        Assert.True(once.CheckConditionFlag());
        Assert.Null(Data.db.Variable.GetByID("fed_the_ducks"));
        once.ChangeValue();
        Assert.False(once.CheckConditionFlag());
        TimeManager.get.TimeLeap(1);
        Assert.True(once.CheckConditionFlag());
        Assert.True(new GlobalVarCondition { activeConditionFlagValidValue = 5 }.CheckConditionFlag());

        Data.db.Variable.SetVariable(Gates.SkillsApp, 0);
        Data.db.VariableString.SetVariable("current_install_mobile_app", "GameStateUISkills");
        Assert.Equal(0, Data.db.Variable.GetVariable(Gates.SkillsApp));
        Data.db.VariableString.SetVariable("current_install_mobile_app", "GameStateUIVidora");
        Assert.Equal(1, Data.db.Variable.GetVariable(Gates.SkillsApp));
    }
}
