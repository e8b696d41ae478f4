using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class ChangeOfDeviceTests
{
    [Fact]
    public void Carousels_lists_and_hints_follow_the_device_there_and_back()
    {
        using var game = TestGame.WithManagers("IconsManager", "UIManager", "InputManager");
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        string rows = string.Concat(Enumerable.Range(0, 5).Select(i => $"<Object name='Row {i}' template='Row' />"));
        UIManager.get.ShowScreen(
            (Template)
                game.Assets.ReadText(
                    $"""
                    <Object name='Screen'><Canvas /><Area anchor='Fill' /><UIScreen />
                      <Object name='Entries' template='List'><Area position='100 100' /><Object name='Items'>{rows}</Object></Object>
                      <Object name='Book' template='Carousel'><Area position='700 100' />
                        <UICommonHorizontalCarousel CustomKeys='true' m_keyLeft='UI.LeftShoulder' m_keyRight='UI.RightShoulder' />
                        <Object name='Pages'><Object /><Object /><Object /></Object>
                      </Object>
                      <Object name='ForPads'><Area /><UIDisableOnKeyboard disableOnKeyboard='true' /></Object>
                    </Object>
                    """
                )!
        );
        var screen = UIManager.get.currentScreen!.Object;
        var pages = screen.GetInChildren<PageView>()!;
        game.Play(0.5f);
        Assert.Equal((true, false), Shown());

        EventSystem.Current.Select(screen.Find("Row 0"));
        game.Press(GamepadButton.RightShoulder);
        game.Press(GamepadButton.Down);
        game.Play(0.5f);
        Assert.Equal((false, true), Shown());
        Assert.Equal((1, "Row 1"), (pages.Index, EventSystem.Current.Selected?.Name));

        game.Press(Key.LeftShift);
        game.Play(0.5f);
        game.Press(Key.Down);
        game.Play(0.5f);
        Assert.Equal("Row 2", EventSystem.Current.Selected?.Name);
        Assert.Equal((true, false), Shown());
        game.Click("Forth");
        game.Play(0.3f);
        Assert.Equal(2, pages.Index);

        (bool Arrow, bool Hint) Shown() => (screen.Find("Forth")!.ActiveSelf, screen.Find("ForPads")!.ActiveSelf);
    }
}
