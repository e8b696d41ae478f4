using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Logic;

/// <summary>The amount may be negative.</summary>
public sealed class AddMoneyAction : ActionNode
{
    readonly InPort<int> amount = new();

    public override void ExecuteAction() => Data.money.AddMoney(amount.Value);
}

public sealed class AddFollowersAction : ActionNode
{
    readonly InPort<int> amount = new();

    public override void ExecuteAction() => Data.vidoraChannel.AddFollowers(amount.Value);
}

/// <summary>Pays at once, also in a conversation, so that what follows knows whether it worked.</summary>
public sealed class SpendMoneyAction : SentenceNode
{
    readonly SentencePort payed_ok = new(),
        not_enough_money = new();

    readonly InPort<int> amount = new();

    public override void Execute() => ExecutePort(Data.money.SpendMoney(amount.Value) ? payed_ok : not_enough_money);
}

public sealed class AddEnergyAction : ActionNode
{
    readonly InPort<int> amount = new();

    public override void ExecuteAction() => Data.energy.ModifyEnergy(amount.Value);
}

public sealed class SpendEnergyAction : SentenceNode
{
    readonly SentencePort energy_ok = new(),
        not_enough_energy = new();

    readonly InPort<int> amount = new();

    /// <summary>If the player has less, takes all of it.</summary>
    [Authored]
    bool spendAnyway;

    public override void Execute()
    {
        (float wanted, float held) = (amount.Value, Data.energy.CurrentEnergy);
        if (held >= wanted || spendAnyway)
            Data.energy.ModifyEnergy(-Math.Min(wanted, held));
        ExecutePort(held >= wanted ? energy_ok : not_enough_energy);
    }
}

/// <summary>An empty name lets the drone pick one.</summary>
public sealed class DroneNameAction : ActionNode
{
    readonly InPort<string> DroneName = new();

    public override void ExecuteAction() => Data.drone.DroneName = DroneName.Value ?? "";
}

/// <summary>Breaks or mends the drone.</summary>
public sealed class DroneStateAction : ActionNode
{
    [Authored]
    ItemState State;

    public override void ExecuteAction()
    {
        if (State == ItemState.Broken)
            Data.drone.BreakDrone();
        else
            Data.drone.RepairDrone();
    }
}

public sealed class SetDroneCosmetic : ActionNode
{
    [Authored]
    ItemID droneCosmetic = new();

    public override void ExecuteAction() => Data.drone.GetDrone()?.SetCosmetic(droneCosmetic);
}
