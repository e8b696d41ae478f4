using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>One corner of a mesh as the shaders read it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex
{
    public const int Size = 36;

    /// <summary>Layer number that stands for the picture of the drawn instance, such as a face.</summary>
    public const byte OwnPicture = 255;

    /// <summary>Stands in the place of a bone and makes a surface the sea.</summary>
    public const byte Water = 255;

    /// <summary>Makes a surface show the sky outside; its red says how high up.</summary>
    public const byte Sky = 254;

    public Vector3 Position;
    uint normal;
    public ushort U,
        V,
        NightU,
        NightV;
    public byte Red,
        Green,
        Blue,
        Layer;
    public byte Glow,
        Gloss,
        NightGlow,
        NightLayer;
    public byte Bone,
        OtherBone,
        OtherShare,
        WetGloss;

    /// <summary>Three signed numbers of ten bits.</summary>
    public Vector3 Normal
    {
        readonly get => Vector3.Normalize(new Vector3((int)(normal << 22) >> 22, (int)(normal << 12) >> 22, (int)(normal << 2) >> 22));
        set => normal = Pack(value.X) | (Pack(value.Y) << 10) | (Pack(value.Z) << 20);
    }

    public void Tint(SKColor colour)
    {
        Red = (byte)(Red * colour.Red / 255);
        Green = (byte)(Green * colour.Green / 255);
        Blue = (byte)(Blue * colour.Blue / 255);
    }

    static uint Pack(float value) => (uint)(int)MathF.Round(Math.Clamp(value, -1, 1) * 511) & 1023;
}
