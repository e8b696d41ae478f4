using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.House;

/// <summary>The ranks and what each takes, beside the account of every room.</summary>
public sealed class UIHousingHUDSetupPanel : Component
{
    /// <summary>From the lowest rank to the highest.</summary>
    [Authored]
    List<UIHousingHUDSetupPanelBox> ranks = [];

    /// <summary>Holds the rooms.</summary>
    [Authored]
    GridLayout accounts = null!;

    /// <summary>One for each room of the largest home.</summary>
    [Authored]
    List<UIHomeFigures> rooms = [];

    protected override void WhenEnabled()
    {
        var home = DataManager.get.homeSetupManager;
        // What the points would earn, be it in a larger home.
        int current = home.GetCurrentRank(home.CalculateScoreWithoutItem(HouseEditor.Instance?.SelectItem.OrNull()?.config));
        var goals = DataManager.get.db.SetupScore.Fill().ToList();
        for (int rank = 0; rank < ranks.Count; rank++)
            ranks[rank].InitBox(rank, rank == current, goals.ElementAtOrDefault(rank - 1));
        accounts.Columns = HouseEditor.Instance?.Rooms.Count > 1 ? 2 : 1;
        for (int i = 0; i < rooms.Count; i++)
        {
            var room = HouseEditor.Instance?.Rooms.ElementAtOrDefault(i)?.room;
            rooms[i].Object.SetActive(room != null);
            if (room is not { } shown)
                continue;
            var account = home.GetSetupRoom(shown);
            rooms[i]
                .Show([
                    new($"<b>{LocaleManager.getLiteral("_ui_home_room_" + shown)}</b>", LocaleManager.formatNumber(account.Score)),
                    new("_ui_home_furniture", LocaleManager.formatNumber(account.ItemPoints)),
                    .. account.Bonuses.Where(bonus => bonus.IsActive).Select(HomeFigure.Of),
                ]);
        }
    }
}
