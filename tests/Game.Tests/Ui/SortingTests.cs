using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

/// <summary>What stands where, whatever was asked for first.</summary>
public class SortingTests
{
    public sealed class Offers : ItemActions
    {
        public List<(string Label, int Order)> Wanted { get; set; } = [];

        protected override void LoadActionsImpl() => Wanted.ForEach(offer => Offer(offer.Label, () => { }, offer.Order));
    }

    static (TestGame Game, SceneObject Widget) Start(string template)
    {
        var game = TestGame.WithoutScene();
        UIManager.get.ShowScreen((Template)game.Assets.ReadText($"<Object><Canvas /><UIScreen /><Object name='Widget' template='{template}' /></Object>")!);
        return (game, UIManager.get.currentScreen!.Object.Find("Widget")!);
    }

    static string Texts<T>(SceneObject widget)
        where T : Component => string.Join(' ', widget.GetAllInChildren<T>().Select(button => button.Object.GetInChildren<Label>()!.Text));

    [Fact]
    public void Hints_end_with_confirm_and_back()
    {
        var (game, bar) = Start("ShortcutBar");
        using var _ = game;
        var ui = InputManager.inputs.UI;
        foreach (
            var (action, text) in new[]
            {
                (ui.Cancel, "Back"),
                (ui.AlternateButton1, "Save"),
                (ui.Submit, "Choose"),
                (ui.AlternateButton2, "Reset"),
                (ui.Sort, "Sort"),
            }
        )
            bar.Get<UICommonShortcuts>()!.ShowShortcut(action, text, null);
        Assert.Equal("Sort Reset Save Choose Back", Texts<UICommonShortcutsButton>(bar));
    }

    [Fact]
    public void A_menu_sorts_the_actions_of_place_and_item_together_and_the_place_wins_a_tie()
    {
        var (game, menu) = Start("ContextMenu");
        using var _ = game;
        var (item, place) = (new SceneObject("Item").Add<Offers>(), new SceneObject("Place").Add<Offers>());
        item.Wanted = [("Drop", 9), ("Hold", 2), ("Eat", 1)];
        place.Wanted = [("Sell", 5), ("Store", 2)];
        menu.Get<UICommonContextualMenu>()!.OpenMenu(UIManager.get.currentScreen!, item, place, null);
        Assert.Equal("Eat Store Hold Sell Drop", Texts<UICommonContextualMenuButton>(menu));
    }
}
