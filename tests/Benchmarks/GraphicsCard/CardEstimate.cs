using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.World;

namespace Clipcaster.Benchmarks.GraphicsCard;

/// <summary>
/// Tells without a graphics card how long a common office laptop (Intel UHD 620) would paint each place at 1920 x 1080, by day and
/// on a wet night: the pixels that are painted, times the steps that a driver's compiler counts for one. It is good to a factor of
/// two. Not counted are corners, shadows, the interface, and what many tiny triangles cost on top: leaves smaller than some pixels
/// cost several times what is told here.
/// </summary>
static class CardEstimate
{
    const int Width = 1920,
        Height = 1080;

    /// <summary>Units that calculate, times their clock.</summary>
    const double StepsInMillisecond = 192 * 1.0e6;

    /// <summary>Cycles to find that a lamp, streak or body is too far away to matter.</summary>
    const int Test = 40;

    const int Loops = 8;

    /// <summary>The balanced picture has fewer rows and columns than the window.</summary>
    const double BalancedShare = 0.85;

    static readonly SceneType[] places =
    [
        SceneType.Street_CityCenter,
        SceneType.Street_CityPort,
        SceneType.Street_Beach,
        SceneType.Street_CityHall,
        SceneType.Shop_Lumen,
        SceneType.Shop_Arcadia,
        SceneType.Shop_Tomos,
        SceneType.Tomos_Archive,
        SceneType.Shop_Brisa,
        SceneType.Bar_Ancla,
        SceneType.Network_Depot,
        SceneType.CityHall_Office,
        SceneType.Wedding_Garden,
        SceneType.Home_Basic,
    ];

    /// <summary>What a pixel costs, in cycles.</summary>
    sealed record Costs(int Plain, int Lamp, int Streak, int Sky);

    /// <param name="only">Parts of the places' names; all without any.</param>
    public static void Go(string[] only)
    {
        var compiler = new ShaderCompiler();
        Costs[] costs = [CostsOf(compiler, ["SEA", "GRAIN"]), CostsOf(compiler, ["BALANCED", "SEA", "GRAIN"])];
        string folder = Directory.CreateTempSubdirectory("clipcaster-card").FullName;
        using var host = WindowHost.Open("Estimate", out string problem, new GameFolders(folder, GameFolders.FindContent())) ?? throw new IOException(problem);
        ClipcasterGame.StartTool(host, new Visit(SceneType.Home_Basic));
        Load(host);
        Console.WriteLine($"{"Milliseconds", -18} painted  Beautiful  Balanced | wet night: painted  Beautiful  Balanced");
        foreach (var place in places.Where(place => only.Length == 0 || only.Any(place.ToString().Contains)))
        {
            var (day, night) = (Count(host, place, 12, Weather.SunnyInPhiladelphia), Count(host, place, 22, Weather.Rain));
            Console.WriteLine($"{place, -18} {Line(day)} |            {Line(night)}");
        }
        Directory.Delete(folder, recursive: true);

        string Line(double[] work) =>
            $"{work[0] / Width / Height, 6:0.00}x {Milliseconds(work, costs[0]), 10:0.0} {Milliseconds(work, costs[1], BalancedShare), 9:0.0}";
    }

    static double Milliseconds(double[] work, Costs costs, double share = 1)
    {
        double cycles = work[0] * costs.Plain + work[1] * (costs.Lamp - Test) + work[2] * (costs.Streak - Test) + work[3] * Test + work[4] * costs.Sky;
        // The compiler counts for 64 pixels on 16 lanes.
        return cycles * share * share * 16 / 64 / StepsInMillisecond;
    }

    static Costs CostsOf(ShaderCompiler compiler, string[] switches)
    {
        int plain = Cycles(0, wet: false),
            lamps = Cycles(Loops, wet: false),
            streaks = Cycles(Loops, wet: true);
        return new Costs(plain, (lamps - plain) / Loops, (streaks - lamps) / Loops, compiler.Cycles("sky.vert", "sky.frag", []));

        int Cycles(int count, bool wet) =>
            compiler.Cycles(
                "world.vert",
                "world.frag",
                switches,
                text => Set(Set(Set(text, "int(picture.z)", $"{count}"), "int(picture.w)", "0"), "sky.w > 0.0", wet ? "true" : "false")
            );
    }

    static string Set(string text, string part, string value) =>
        text.Contains(part, StringComparison.Ordinal)
            ? text.Replace(part, value, StringComparison.Ordinal)
            : throw new InvalidDataException($"The shader says no more '{part}'; tell {nameof(CardEstimate)} what it says now.");

    static double[] Count(WindowHost host, SceneType place, float hour, Weather weather)
    {
        TimeManager.get.TimeScale = ETimeScale.X0;
        TimeManager.get.CheatForceSetTime((int)TimeManager.get.Time.Value + (hour - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay);
        DataManager.get.saveGame.weather = weather;
        SceneManager.get.LoadScene(place);
        Load(host);
        // Whoever comes later is in the picture too. One frame is drawn, and catches up with all that were left out.
        host.DrawsFrames = false;
        for (int frame = 0; frame < 60; frame++)
            host.PlayFrame(1f / 30);
        host.DrawsFrames = true;
        host.PlayFrame(1f / 30);
        var camera = host.Get<RenderWorld>().MainCamera!;
        var picture = new RenderTexture(Width, Height) { Counts = true };
        camera.Target = picture;
        host.PlayFrame(1f / 30);
        camera.Target = null;
        using var counted = picture.Read();
        picture.Destroy();
        // Painted, lamps that shine there, streaks, tests; and how much of the sky is left.
        var work = new double[5];
        var numbers = counted.GetPixelSpan();
        for (int i = 0; i < numbers.Length; i += 4)
        {
            for (int kind = 0; kind < 4; kind++)
                work[kind] += numbers[i + kind];
            work[4] += numbers[i] == 0 ? 1 : 0;
        }
        return work;
    }

    static void Load(WindowHost host)
    {
        do host.PlayFrame(1f / 30);
        while (QuorelController.IsLoading || UILoading.IsActive);
    }
}
