using Clipcaster.Engine.Animation;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Offers the dances that the player knows; the chosen one begins at once.</summary>
public sealed class UIDancingMenuPopup : UIPopup
{
    [Authored]
    RadialMenu menu = null!;

    [Authored]
    DanceEvent onDanceStart = null!;

    Action<Dances?>? onDanceFinished;

    /// <param name="callback">Gets the dance when it begins, or none when there is none to choose.</param>
    public void ShowMenu(Action<Dances?>? callback)
    {
        onDanceFinished = callback;
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        var db = DataManager.get.db;
        var dances = db.DancesUnlocked.Fill().Select(row => db.Dances.GetByID(row.dance_id)).OfType<Dances>().ToList();
        if (dances.Count == 0)
        {
            UIManager.get.popups.HidePopup(popupType);
            ReallyDanceEnded(null);
            return;
        }
        var icons = IconsManager.get;
        menu.showMenu(
            [.. dances.Select(dance => new MenuOption(icons.GetDanceIcon(dance.id), dance.name, (int)dance.id))],
            id =>
            {
                if (dances.Find(dance => (int)dance.id == id) is { } chosen)
                    DanceStarted(chosen);
                else
                    ReallyDanceEnded(null);
            }
        );
    }

    public void DanceStarted(Dances dance)
    {
        UIManager.get.popups.HidePopup(popupType);
        SpawnerManager.get.Player.OrNull()?.GetInChildren<Animator>()?.Play(dance.animationName);
        onDanceStart.Broadcast(new DanceEventData { dance = dance });
        ReallyDanceEnded(dance);
    }

    public void ReallyDanceEnded(Dances? dance) => onDanceFinished?.Invoke(dance);
}
