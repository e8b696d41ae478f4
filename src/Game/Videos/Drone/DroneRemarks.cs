using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What the drone says unasked.</summary>
public static class DroneRemarks
{
    const string LastDay = "drone_remarked_on_day";

    static VariableDAO Memory => DataManager.get.db.Variable;
    static int Today => (int)TimeManager.get.Time.Value;

    /// <summary>Speaks of what is special here, the first time each day.</summary>
    /// <param name="about">Tells one such thing from another.</param>
    public static void Announce(string about, LocaleKey text)
    {
        string day = "drone_announced_" + about;
        if (Memory.GetByID(day)?.value == Today)
            return;
        Memory.SetVariable(day, Today);
        Say(text, DroneMoment.InThisPlace, day);
    }

    /// <summary>Whatever was remarked on has been left behind before the drone came to speak of it: it may do so another time.</summary>
    public static void Drop(Notification remark)
    {
        if (DroneNews.Of(remark) is { Mark: not "" and var mark })
            Memory.SetVariable(mark, -1);
        NotificationManager.get.RemoveNotification(remark, removedCallback: false);
    }

    /// <summary>Says a text once in a game, and no more than one a day.</summary>
    public static void Notice(LocaleKey text)
    {
        string said = "drone_noticed" + text.key;
        if (Memory.GetByID(said) != null || Memory.GetByID(LastDay)?.value == Today)
            return;
        Memory.SetVariable(said, 1);
        Say(text);
    }

    static void Say(LocaleKey text, DroneMoment moment = DroneMoment.AnyTime, string mark = "")
    {
        Memory.SetVariable(LastDay, Today);
        NotificationManager.get.AddDroneRemark(text.key, moment, mark);
    }
}
