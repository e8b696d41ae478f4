/*
 * Lays out the shaders' shared values as one unbroken run of bytes; every member's size is a
 * multiple of 16, so sequential layout leaves no gaps.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>What all shaders know of the picture being drawn, in the order of frame.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
struct FrameData
{
    public Matrix4x4 ViewProjection,
        FromClip,
        SunView;
    public Vector4 Eye,
        SunFrom,
        Sun,
        Sky,
        Ground,
        Rim,
        Fog,
        SunGlow,
        Zenith,
        Horizon,
        CloudShade,
        CloudLight,
        SunDisc,
        SkyAbove,
        SkyBelow,
        ShadeFrom,
        ShadeCells,
        ShadeSheet,
        Picture;
    public Sixteen Lamps,
        LampLight,
        Blobs;

    [InlineArray(16)]
    public struct Sixteen
    {
        /// <summary>
        /// The runtime repeats this one field sixteen times in place, 256 bytes without a heap
        /// array.
        /// </summary>
        Vector4 first;
    }
}
