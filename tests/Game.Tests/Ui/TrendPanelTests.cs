using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class TrendPanelTests
{
    static (TestGame, UICommonTrendingPanel) Start(string settings = "")
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        var screen = (
            (Template)
                game.Assets.ReadText(
                    $"<Object name='Screen'><Canvas /><Object name='Panel' template='TrendPanel'><UICommonTrendingPanel {settings} /></Object></Object>"
                )!
        ).Instantiate();
        return (game, screen.GetInChildren<UICommonTrendingPanel>()!);
    }

    [Fact]
    public void A_full_panel_keeps_its_chips_from_who_may_not_come()
    {
        var (game, panel) = Start();
        using var _ = game;
        foreach (var (trend, level) in new[] { (TrendName.Cats, 0), (TrendName.Beach, 4), (TrendName.Retro, 2) })
        {
            var state = DataManager.get.db.TrendData.GetByTrend(trend)!.GetVariation();
            (state.current_quality, state.forced_quality, state.increased_quality, state.combo_trend) = (level, level, 0, TrendName.None);
        }
        panel.AddTrend(TrendName.Cats, limit: 2);
        panel.AddTrend(TrendName.Beach, limit: 2);
        // More popular than the cats, but not among the top: nobody goes for it.
        panel.AddTrend(TrendName.Retro, onlyTop: true, limit: 2);
        Assert.Equal([TrendName.Cats, TrendName.Beach], panel.GetTrends());
        panel.AddTrend(TrendName.Retro, limit: 2);
        panel.AddTrend(TrendName.Cats, limit: 2);
        Assert.Equal([TrendName.Retro, TrendName.Beach], panel.GetTrends());
        // Trends that nobody knows come last and harm nothing.
        List<TrendName> asked = [(TrendName)9999, TrendName.Cats, (TrendName)9998, TrendName.Retro];
        panel.AddTrends(asked);
        Assert.Equal([TrendName.Retro, TrendName.Cats], asked[..2]);
        Assert.Equal(3, panel.GetNumTrends());
    }

    [Fact]
    public void Only_chips_that_are_there_count_against_the_next_with_their_icon()
    {
        var (game, panel) = Start("limitReapeatedTrendType='1'");
        using var _ = game;
        panel.AddTrend(TrendName.Beach);
        panel.AddTrend(TrendName.Home);
        Assert.Equal([TrendName.Beach], panel.GetTrends());
        panel.RemoveTrend(TrendName.Beach);
        panel.AddTrend(TrendName.Home);
        Assert.Equal([TrendName.Home], panel.GetTrends());
        panel.ClearTrends();
        panel.AddTrend(TrendName.Beach);
        Assert.Equal([TrendName.Beach], panel.GetTrends());
    }

    [Fact]
    public void A_chip_that_was_used_up_is_as_good_as_new_for_the_next_trend()
    {
        var (game, panel) = Start();
        using var _ = game;
        panel.AddTrend(TrendName.Cats);
        var chip = panel.Object.GetInChildren<UICommonTrendingPanelTrend>()!;
        var name = chip.Object.GetInChildren<Label>()!;
        chip.SetTrendTextAsWasted();
        // Paler, but still in the colour of its ground: ink could not be read on glass.
        Assert.True(name.Colour == null && name.Get<CanvasGroup>() is { Alpha: < 1 });
        chip.SetTrend(TrendName.Beach, true, -1, true);
        Assert.Equal(("#Beach", 1f), (name.Text, name.Get<CanvasGroup>()!.Alpha));
    }
}
