using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tests.Platform;

public class PadLayoutTests
{
    // Three ways to have triggers and a right stick, and a version that goes unsaid. For the first three the window library's own
    // table has the same buttons and axes, with other firmware or for a sister model. Of a long name only the beginning is known.
    [Theory]
    [InlineData(
        "Bus=0005 Vendor=045e Product=0b13 Version=0517",
        "7fff000000000000 0 8000000000 0 0",
        "30627",
        "050000005e040000130b000017050000",
        "a:b0 b:b1 back:b10 dpdown:h0.4 dpleft:h0.8 dpright:h0.2 dpup:h0.1 guide:b12 leftshoulder:b6 leftstick:b13 lefttrigger:a5 leftx:a0 lefty:a1 rightshoulder:b7 rightstick:b14 righttrigger:a4 rightx:a2 righty:a3 start:b11 x:b3 y:b4"
    )]
    [InlineData(
        "Bus=0003 Vendor=054c Product=0df2 Version=8111",
        "7fdb000000000000 0 0 0 0",
        "3003f",
        "030000004c050000f20d000011810000",
        "a:b0 b:b1 back:b8 dpdown:h0.4 dpleft:h0.8 dpright:h0.2 dpup:h0.1 guide:b10 leftshoulder:b4 leftstick:b11 lefttrigger:a2 leftx:a0 lefty:a1 rightshoulder:b5 rightstick:b12 righttrigger:a5 rightx:a3 righty:a4 start:b9 x:b3 y:b2"
    )]
    [InlineData(
        "Bus=0005 Vendor=057e Product=2009 Version=8001",
        "7ffb000000000000 0 0 0 0",
        "3001b",
        "050000007e0500000920000001800000",
        "a:b0 b:b1 back:b9 dpdown:h0.4 dpleft:h0.8 dpright:h0.2 dpup:h0.1 guide:b11 leftshoulder:b5 leftstick:b12 lefttrigger:b7 leftx:a0 lefty:a1 rightshoulder:b6 rightstick:b13 righttrigger:b8 rightx:a2 righty:a3 start:b10 x:b3 y:b2"
    )]
    [InlineData(
        "Bus=0003 Vendor=2e95 Product=7777 Version=0000",
        "7cdb000000000000 0 0 0 0",
        "3003f",
        "03000000536f66612047616d65706100",
        "a:b0 b:b1 back:b6 dpdown:h0.4 dpleft:h0.8 dpright:h0.2 dpup:h0.1 guide:b8 leftshoulder:b4 leftstick:b9 lefttrigger:a2 leftx:a0 lefty:a1 rightshoulder:b5 rightstick:b10 righttrigger:a5 rightx:a3 righty:a4 start:b7 x:b2 y:b3"
    )]
    public void A_gamepad_that_the_window_library_lacks_is_described_to_it(string id, string keys, string axes, string guid, string controls)
    {
        string line = PadLayouts.LinesFor(
            "Sofa Gamepad",
            $"I: Bus=0003 Vendor=1 Product=1 Version=1\nN: Name=\"Mouse\"\n\nI: {id}\nN: Name=\"Sofa Gamepad Pro\"\nB: KEY={keys}\nB: ABS={axes}\n\n"
        );

        string[] parts = line.Split(',', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(guid, parts[0]);
        Assert.Equal(controls.Split(' ').Append("platform:Linux").Order(), parts[2..].Order());
    }

    [Theory]
    // A keyboard; the keys beside a drawing tablet, whose axes rest at one end and would have the player walk away; and a gamepad
    // whose buttons are numbered through, with triggers where others have the right stick.
    [InlineData("1000000000007 ff9f207ac14057ff febeffdfffefffff fffffffffffffffe", "100000000")]
    [InlineData("800 3f0000000003ff 0 0 0 0", "10000000103")]
    [InlineData("3fff000000000000 0 0 0 0", "3003f")]
    public void What_is_no_gamepad_or_an_unclear_one_is_left_alone(string keys, string axes) =>
        Assert.Equal("", PadLayouts.LinesFor("Keys", $"I: Bus=0003 Vendor=056a Product=0331 Version=0110\nN: Name=\"Keys\"\nB: KEY={keys}\nB: ABS={axes}\n\n"));
}
