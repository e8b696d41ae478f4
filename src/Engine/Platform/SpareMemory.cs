using System.Runtime.InteropServices;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// Memory that the game and its libraries have freed stays with the process, so that frames do not wait for the system. After a change
/// of place most of it is not needed again.
/// </summary>
static unsafe class SpareMemory
{
    /// <summary>Null where the system's library has no such function.</summary>
    static readonly delegate* unmanaged<nuint, int> trim =
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, "malloc_trim", out nint function)
            ? (delegate* unmanaged<nuint, int>)function
            : null;

    public static void GiveBack()
    {
        // Only this kind of collection returns the memory that merging a place's meshes has used.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (trim != null)
            trim(0);
    }
}
