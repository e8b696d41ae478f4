using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>A bench at which the computer is tuned up a stage, for money. The table ComputerStage has the price.</summary>
public sealed class InteractiveUpgradePC : InteractiveContextual
{
    /// <summary>The message that the computer has been tuned up.</summary>
    [Authored]
    LocaleKey title = new(),
        remark = new();

    protected override void Execute()
    {
        var stages = DataManager.get.db.ComputerStage;
        if (stages.GetNextComputerStage(ComputerPart.RenderPoints) is not { } next)
            NotificationManager.get.AddError("_error_computer_last_stage");
        else if (!DataManager.get.money.SpendMoney(next.price))
            NotificationManager.get.AddError("_error_not_enough_money");
        else
        {
            stages.IncreaseComputerStage(ComputerPart.RenderPoints);
            DataManager.get.inventory.UpdateRenderPoints();
            UIMessage.Show(title, remark);
        }
    }
}
