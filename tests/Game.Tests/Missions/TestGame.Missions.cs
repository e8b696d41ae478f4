using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Opens a mission of the content, as a talk or the story would.</summary>
    public MissionLogic OpenMission(string name)
    {
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName(name), sendNotif: true);
        return MissionManager.get.GetOpenMissionByName(name)!;
    }

    /// <summary>Authors a mission whose title is "Mission", and opens it.</summary>
    public MissionLogic OpenMission(string name, string attributes, string script = "")
    {
        Author<MissionLogic>($"<MissionLogic name='{name}' localeGoal='_ui_quest_none' {attributes}>{script}</MissionLogic>", "Missions/");
        return OpenMission(name);
    }

    /// <summary>Draws the day's orders anew.</summary>
    public List<OrderLogic> DrawOrders()
    {
        var drawing = MissionManager.get.Run(MissionManager.get.ProcessEndDay());
        PlayUntil(() => drawing.IsFinished);
        return MissionManager.get.NewDailyOrders;
    }

    /// <summary>Draws until an order of this kind is offered, and takes it.</summary>
    public T AcceptOrder<T>()
        where T : OrderLogic
    {
        OrderLogic? offer = null;
        for (int draws = 0; offer == null && draws < 30; draws++)
            offer = DrawOrders().Find(order => order.GetType() == typeof(T));
        Assert.True(MissionManager.get.AcceptOrder(offer!));
        return (T)MissionManager.get.GetOpenMissionByName(offer!.Name)!;
    }
}
