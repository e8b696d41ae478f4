using static System.FormattableString;

namespace Clipcaster.Game.DevTools;

/// <summary>How much memory the game takes.</summary>
public sealed class UIMemoryTracker : DevOverlay
{
    /// <summary>A report in every frame would mostly measure itself.</summary>
    const float SecondsBetweenReports = 0.5f;

    double nextReport;

    public static string Describe(string counter, long value) =>
        value switch
        {
            > 1L << 31 => Invariant($"{counter}: {value / (double)(1 << 30):.0#}GB"),
            > 1L << 21 => Invariant($"{counter}: {value >> 20}MB"),
            _ => Invariant($"{counter}: {value}"),
        };

    protected override void EachFrame()
    {
        if (Host.Clock.RealTime < nextReport)
            return;
        nextReport = Host.Clock.RealTime + SecondsBetweenReports;
        text.Text = string.Join(
            '\n',
            Describe("Resident", Environment.WorkingSet),
            Describe("Heap in use", GC.GetTotalMemory(forceFullCollection: false)),
            Describe("Heap reserved", GC.GetGCMemoryInfo().TotalCommittedBytes),
            Describe("Allocated so far", GC.GetTotalAllocatedBytes()),
            Describe("Small collections", GC.CollectionCount(0)),
            Describe("Full collections", GC.CollectionCount(GC.MaxGeneration)),
            Describe("Kept for this place", MemoryTracker.Count)
        );
    }
}
