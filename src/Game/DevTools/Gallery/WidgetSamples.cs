using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>Fills the widgets of a gallery sheet with what a game in progress would show.</summary>
public sealed class WidgetSamples : Component
{
    static ReadOnlySpan<TrendName> Trends =>
        [TrendName.Cats, TrendName.Beach, TrendName.Retro, TrendName.Home, TrendName.TrashtagChallenge, TrendName.JustChatting];

    protected override void WhenStarted()
    {
        FillNavigation();
        FillTrends();
        FillMenus();
        FillClips();
        if (Find<UICommonNumberUpdater>("Counter") is { } counter)
        {
            counter.SetStartValue(12480);
            counter.UpdateValue(12800);
        }
        Find<UICommonTermometer>("Thermometer")?.SetTemperature(65, -1);
        Find<UICommonUpdateTextEffect>("ChangeText")?.ShowText("+12", true, 3600);
        Find<UICommonSkillTooltip>("SkillTooltip")
            ?.SetSkill(new Skills { skill_name = "Keen eye", skill_description = "You see at once what a picture lacks." });
    }

    T? Find<T>(string name)
        where T : class => Object.Find(name)?.GetInChildren<T>(includeInactive: true);

    void FillNavigation()
    {
        if (Find<UICommonTopNavigation>("TopNavigation") is { } tabs)
        {
            foreach (var (icon, title) in new[] { ("MoodLaugh", "Videos"), ("MoodLove", "Friends") })
            {
                var sprite = Host.Assets.Load<Sprite>(icon);
                tabs.AddToggle(sprite, sprite, title);
            }
            tabs.SetSelectedIndex(0, true);
        }
        if (Find<UISlider>("ChoiceSlider") is { } choice)
        {
            choice.AddValues(["Slow", "Normal", "Fast"]);
            choice.SetIndex(1, false);
        }
    }

    void FillTrends()
    {
        if (DataManager.get.db == null)
            return;
        int popularity = Trends.Length;
        foreach (var trend in Trends)
            Find<UICommonTrendingPanel>("Chips")?.AddTrend(trend, forced_popularity: --popularity);
        Find<UICommonRelationship>("Relationship")?.Setup(DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Xavier));
    }

    void FillMenus()
    {
        Find<UICommonContextualMenu>("ContextMenu")
            ?.ActualOpenMenu([
                new() { Label_Key = "Use" },
                new() { Label_Key = "Move" },
                new() { Label_Key = "Give away", Interactable = false },
                new()
                {
                    Label_Key = "Sell",
                    IsSell = true,
                    GetPrice = () => 1200,
                },
            ]);
        string[] moods = ["MoodLaugh", "MoodSurprise", "MoodLove", "MoodThinking", "MoodCalm"];
        Find<RadialMenu>("RadialMenu")?.showMenu([.. moods.Select((mood, i) => new MenuOption(Host.Assets.Load<Sprite>(mood), mood, i))], null, 90);
    }

    void FillClips()
    {
        int score = 74;
        foreach (var card in Object.GetAllInChildren<UICommonClip>())
        {
            card.SetScore(score++);
            card.SetActiveLinks(card.LeftConnections, "101");
            card.SetActiveLinks(card.RightConnections, "110");
        }
    }
}
