/*
 * Loads a fixed list of places one after another, two rounds in the same process, so that a first
 * visit can be compared with a second. For each door Go asks for the scene, and Arrive plays
 * frames until it is there and prints time and memory.
 */
using System.Diagnostics;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.World;

namespace Clipcaster.Desktop;

/// <summary>Goes through every place twice, and tells how long each door took and how much memory the game then holds.</summary>
static class TownTour
{
    const int FramesInPlace = 10;

    /// <summary>
    /// The order is the route: each place is entered from the one above it, and the second round
    /// enters the first from the last.
    /// </summary>
    static readonly SceneType[] places =
    [
        SceneType.Street_CityCenter,
        SceneType.Shop_Lumen,
        SceneType.Shop_Arcadia,
        SceneType.Shop_Tomos,
        SceneType.Tomos_Archive,
        SceneType.Network_Depot,
        SceneType.Street_CityPort,
        SceneType.Shop_Brisa,
        SceneType.Bar_Ancla,
        SceneType.Street_Beach,
        SceneType.Street_CityHall,
        SceneType.CityHall_Office,
        SceneType.Wedding_Garden,
        SceneType.Home_Basic,
    ];

    public static void Go(WindowHost host)
    {
        host.Device.TargetFrameRate = 60;
        foreach (var place in places.Concat(places))
        {
            SceneManager.get.LoadScene(place);
            Arrive(host, place.ToString());
        }
    }

    static void Arrive(WindowHost host, string place)
    {
        var watch = Stopwatch.StartNew();
        var (worked, allocated) = (Environment.CpuUsage.TotalTime, GC.GetTotalAllocatedBytes());
        // Also ends when PlayFrame returns false, so a host that stops does not leave this
        // waiting.
        while (FrameMeter.IsLoading && host.PlayFrame()) { }
        // Fixed before the extra frames, which therefore count towards the memory but not the
        // door.
        string door = $"{watch.Elapsed.TotalSeconds:0.00} s on the wall, all threads {(Environment.CpuUsage.TotalTime - worked).TotalSeconds:0.00} s";
        for (int i = 0; i < FramesInPlace; i++)
            host.PlayFrame();
        // Passing false forces no collection, so the objects include garbage not yet collected.
        Console.WriteLine(
            $"{place, -18} {door}, {(GC.GetTotalAllocatedBytes() - allocated) >> 20} MB allocated; holds {Environment.WorkingSet >> 20} MB, {GC.GetTotalMemory(false) >> 20} in objects"
        );
    }
}
