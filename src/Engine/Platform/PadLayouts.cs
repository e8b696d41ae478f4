using System.Globalization;
using System.Text;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// The window library hears only gamepads that its table has a line for. It lacks many makes, and known ones with new firmware.
/// Linux numbers the buttons and axes of most gamepads alike, so their lines can be written.
/// </summary>
public static class PadLayouts
{
    /// <param name="name">Its beginning is enough.</param>
    /// <param name="devices">The system's list of devices, as in /proc/bus/input/devices.</param>
    /// <returns>Lines for the table; none for what is no gamepad.</returns>
    public static string LinesFor(string name, string devices) =>
        string.Join(
            '\n',
            devices.Split("\n\n").Where(device => device.Contains($"N: Name=\"{name}", StringComparison.Ordinal)).Select(device => LineFor(name, device))
        );

    static string LineFor(string name, string device)
    {
        const int South = 0x130,
            ThirdInRow = 0x132,
            CrossUp = 0x220;
        const int Z = 2,
            RX = 3,
            RY = 4,
            RZ = 5,
            Gas = 9,
            Brake = 10;
        List<int> buttons = Bits("KEY");
        List<int> axes = Bits("ABS");
        // The table counts no keys of a keyboard, and the axes of crosses apart.
        buttons.RemoveAll(button => button < 0x100);
        bool hasCross = axes.RemoveAll(axis => axis is >= 16 and < 24) > 0;
        // A known gamepad without triggers looks unknown until it is pressed, and the table's own line is the better one.
        // So what is too small for two sticks is left to the table.
        if (!buttons.Contains(South) || axes.Count < 4)
            return "";
        // Gamepads for which Linux has no driver, and the keys beside a drawing tablet, are just numbered through. Only those that
        // name gas and brake, as Android wants, have their buttons and axes in the common order.
        if (buttons.Contains(ThirdInRow) && !axes.Contains(Brake))
            return "";

        string make = Id("Vendor");
        // Sony's and Nintendo's buttons are named by place, all others by the letters X and Y.
        var (left, up) = make is "4c05" or "7e05" ? (0x134, 0x133) : (0x133, 0x134);
        var (rightX, rightY) = axes.Contains(RX) ? (RX, RY) : (Z, RZ);
        var (leftTrigger, rightTrigger) = axes.Contains(Brake) || rightX == Z ? (Brake, Gas) : (Z, RZ);
        return $"{Guid()},Gamepad,platform:Linux,"
            + $"{Button("a", South)}{Button("b", 0x131)}{Button("x", left)}{Button("y", up)}"
            + $"{Button("leftshoulder", 0x136)}{Button("rightshoulder", 0x137)}{Button("back", 0x13a)}{Button("start", 0x13b)}"
            + $"{Button("guide", 0x13c)}{Button("leftstick", 0x13d)}{Button("rightstick", 0x13e)}"
            + $"{Axis("leftx", 0)}{Axis("lefty", 1)}{Axis("rightx", rightX)}{Axis("righty", rightY)}"
            + (axes.Contains(leftTrigger) ? Axis("lefttrigger", leftTrigger) : Button("lefttrigger", 0x138))
            + (axes.Contains(rightTrigger) ? Axis("righttrigger", rightTrigger) : Button("righttrigger", 0x139))
            + (
                hasCross && !buttons.Contains(CrossUp)
                    ? "dpup:h0.1,dpright:h0.2,dpdown:h0.4,dpleft:h0.8,"
                    : $"{Button("dpup", CrossUp)}{Button("dpdown", 0x221)}{Button("dpleft", 0x222)}{Button("dpright", 0x223)}"
            );

        string Button(string control, int button) => buttons.IndexOf(button) is >= 0 and var index ? $"{control}:b{index}," : "";

        string Axis(string control, int axis) => axes.IndexOf(axis) is >= 0 and var index ? $"{control}:a{index}," : "";

        // What lacks one of its numbers goes by the beginning of its name.
        string Guid()
        {
            string[] numbers = [make, Id("Product"), Id("Version")];
            return $"{Id("Bus")}0000"
                + (
                    numbers.Contains("0000")
                        ? Convert.ToHexStringLower(Encoding.UTF8.GetBytes(name)).PadRight(22, '0')[..22] + "00"
                        : string.Concat(numbers.Select(number => number + "0000"))
                );
        }

        // The table has the lower byte first.
        string Id(string part)
        {
            string number = After($"{part}=");
            return number[2..4] + number[..2];
        }

        // Words of 64 bits, the highest first.
        List<int> Bits(string kind)
        {
            string[] words = After($"B: {kind}=").Split(' ', StringSplitOptions.RemoveEmptyEntries);
            return
            [
                .. Enumerable
                    .Range(0, words.Length * 64)
                    .Where(bit => (ulong.Parse(words[^(bit / 64 + 1)], NumberStyles.HexNumber, CultureInfo.InvariantCulture) >> (bit % 64) & 1) != 0),
            ];
        }

        string After(string start) => device.Split(start, 2) is [_, var rest] ? rest.Split('\n')[0] : "";
    }
}
