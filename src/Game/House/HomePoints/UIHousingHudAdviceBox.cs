using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.House;

/// <summary>
/// Advice for the room of the marker: its worst penalty in turns with the bonuses that it lacks. While the player holds a
/// piece, nothing covers the wall where it may go.
/// </summary>
public sealed class UIHousingHudAdviceBox : Component
{
    int turn;

    [Authored]
    SceneObject advicesBox = null!,
        negativeAdviceGO = null!,
        positiveAdviceGO = null!;

    [Authored]
    Label adviceText = null!;

    protected override void WhenEnabled()
    {
        HouseEditor.Instance?.onSelectionChange += Show;
        Run(ShowAdvices());
    }

    protected override void WhenDisabled() => HouseEditor.Instance?.onSelectionChange -= Show;

    IEnumerator<Wait?> ShowAdvices()
    {
        for (turn = 0; ; turn++)
        {
            Show();
            yield return Wait.Seconds(DataManager.get.db.GameBalance.TimeBetweenAdvices);
        }
    }

    /// <summary>Advice that the player has followed goes at once.</summary>
    void Show()
    {
        if (!this.Exists())
            return;
        var room = DataManager.get.homeSetupManager.GetSetupRoom(HouseEditor.Instance?.currentRoom ?? Room.A);
        var (penalty, chances) = (room.GetWorstActivePenalty(), room.GetPositiveAdvices());
        bool isFree = HouseEditor.Instance?.SelectItem == null;
        bool warns = penalty != null && (turn % 2 == 0 || chances.Count == 0);
        advicesBox.SetActive(isFree && (warns || chances.Count > 0));
        negativeAdviceGO.SetActive(warns);
        positiveAdviceGO.SetActive(!warns);
        if (advicesBox.ActiveSelf)
            adviceText.Text = LocaleManager.getLiteral(warns ? penalty! : chances[turn / (penalty == null ? 1 : 2) % chances.Count]);
    }
}
