using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    /// <summary>Whether the player's spouse moves out tonight.</summary>
    public bool DivorceFlag { get; set; }

    /// <summary>Who moves in with the player tonight.</summary>
    public ClipcasterID MoveInFlag { get; set; }

    /// <summary>The level of the house from tomorrow on.</summary>
    public HouseLevel HomeUpgradeFlag { get; set; }

    /// <summary>The town the player lives in from tomorrow on.</summary>
    public Town HomeTownFlag { get; set; }

    /// <summary>
    /// Takes the world on to the day that the clock already shows, a step each frame. A step that fails is logged
    /// and the day goes on, so this always calls back.
    /// </summary>
    public void ProcessEndDay(Action? onCompleted) => Run(EndDay(onCompleted));

    IEnumerator<Wait?> EndDay(Action? onCompleted)
    {
        var clock = TimeManager.get;
        int day = (int)clock.Time.Value;
        Log.Info($"DAY = {day}");

        foreach (var step in DaySteps(day, clock))
        {
            IEnumerator<Wait?>? task = null;
            Host.Guard(() => task = step(), this);
            if (task != null)
                // If the task throws, the wait ends as if it had finished.
                yield return Run(task);
            else
                yield return Wait.EndOfFrame;
        }
        onCompleted?.Invoke();
    }

    /// <summary>The order matters: later steps read what earlier ones have left.</summary>
    IEnumerable<Func<IEnumerator<Wait?>?>> DaySteps(int day, TimeManager clock)
    {
        yield return Do(ApplyFlags);
        yield return Do(() => db.Channel.ProcessDailyAI(recalc: true));
        yield return Do(() => ProcessClipcastersNPC(clock.Time));
        yield return Do(relations.ActivateDelayedHeartScenes);
        yield return Do(network.ProcessEndDay);
        yield return trends.cUpdateVariations;
        if (day >= 3)
            yield return () => trends.cCheckDailyVariations(day, isFirstTime: day == 3);
        else
            yield return Do(() => db.TrendData.GetByTrend(TrendName.ArmoredNucleus)?.UpdateDailyCurve(day, isFirstTime: day == 1));
        yield return Do(trends.ResetDailyTrends);
        // An order that ends tonight still counts the views of the night.
        yield return Do(() => videosQueue.UpdateVideos(clock.Time.Value));
        yield return () => MissionManager.get.ProcessEndDay();
        // An order that was fulfilled tonight may have filled a heart, and a letter that is still to be sent is not saved.
        yield return Do(db.SocivaPostDB.ProcessDelayedPosts);
        // It counts all day: for likes, donations, wishes, kisses, repaired clips, what a thief takes, and how long the unicycle lasts.
        yield return Do(() => saveGame.luck = MathHelpers.RandomNormal(0, 99, 3));
        yield return () => db.SocivaPostDB.RemoveOldPosts(day - ObsolescenseDays);
        yield return db.Video.RemovePublishedVideoClips;
        yield return db.Video.RemoveEndedVideos;
        yield return db.SocivaPostDB.RemoveObsoleteImages;
        yield return db.Video.RemoveObsoleteVideoClips;
        yield return Do(() => WeatherManager.get.ProcessNewDay());
        yield return Do(ClearPickedItems);
        yield return () => db.ReactionUnlocked.UnlockCardsBySubs(vidoraChannel.followers);
        yield return Do(subs.ProcessEndDay);
        yield return () => HappnManager.get.ProcessEndDay();
        yield return () =>
        {
            inventory.computerComponentBrokenFlag = false;
            return db.ItemData.CheckReleaseDates();
        };
        yield return Do(ScooterPermit.Expire);
        yield return Do(hackerEffects.RecalculateHackerEffect);
        yield return Do(homeSetupManager.DailyHomePointsRecalculation);
        yield return Do(WorkbenchTrees.Init);
        yield return Do(() => ScreenplayTrees.Init(day));

        static Func<IEnumerator<Wait?>?> Do(Action action) =>
            () =>
            {
                action();
                return null;
            };
    }

    /// <summary>What each character does overnight; marrying calls it too.</summary>
    public void ProcessClipcastersNPC(GameDateTime tdata)
    {
        db.Clipcaster.ProcessDailyNPC((EDayOfWeek)tdata.DayOfWeek);
        var housemate = db.Clipcaster.GetHousemate();
        if (housemate == null || saveGame.home_companion == ClipcasterID.None)
            saveGame.home_companion = housemate?.id ?? ClipcasterID.None;
    }

    void InitFlags()
    {
        DivorceFlag = false;
        MoveInFlag = ClipcasterID.None;
        HomeUpgradeFlag = saveGame.house_level;
        HomeTownFlag = saveGame.current_town;
    }

    /// <summary>What was decided during the day takes effect.</summary>
    public void ApplyFlags()
    {
        if (DivorceFlag)
        {
            db.Clipcaster.Divorce();
            DivorceFlag = false;
        }
        if (db.Clipcaster.GetByID(MoveInFlag) is { } partner)
            db.Clipcaster.MoveIn(partner);
        MoveInFlag = ClipcasterID.None;
        if (saveGame.current_town != HomeTownFlag)
        {
            changeHouseStreet.Broadcast();
            ScenePaths.get?.LockOtherHomePaths(HomeTownFlag);
        }
        if (saveGame.house_level != HomeUpgradeFlag)
        {
            houseUpgrade.Broadcast();
            saveGame.house_level = HomeUpgradeFlag;
            // More of the player's furniture counts in a larger home.
            homeSetupManager.UpdateTrendHome();
        }
        saveGame.current_town = HomeTownFlag;
    }
}
