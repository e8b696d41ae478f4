using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Interface;

public class InterfaceTests
{
    const string button = """
        <Object>
          <Area size="144 48" /><Panel radius="17" /><Button look="Primary" />
          <Object name="Text"><Area anchor="Fill" /><Label style="Value" align="Centre" text="Publish" /></Object>
        </Object>
        """;

    static TestHost Start(string screen) => Start(("Ui/Button.xml", button), ("Ui/Screen.xml", $"<Object><Canvas /><Area anchor='Fill' />{screen}</Object>"));

    static TestHost Start(params (string, string)[] files)
    {
        var host = TestHost.Start(files);
        host.Assets.Load<Template>("Screen")!.Instantiate();
        host.Frames(1);
        return host;
    }

    [Fact]
    public void A_click_reaches_the_button_and_keys_do_the_same()
    {
        using var host = Start(
            """
            <Object template="Button" name="First"><Area position="40 40" /></Object>
            <Object template="Button" name="Second"><Area position="40 140" /><Object name="Text"><Label text="Rename" /></Object></Object>
            """
        );
        var clicks = new List<string>();
        foreach (var found in host.Scenes.FindAll<Button>())
            found.OnClick.AddListener(() => clicks.Add(found.Name));
        host.Click("Rename");
        host.Press(Key.Up);
        host.Press(Key.Enter);
        Assert.Equal(["Second", "First"], clicks);
    }
}
