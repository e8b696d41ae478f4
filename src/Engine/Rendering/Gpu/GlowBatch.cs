/*
 * Gathers discs of light in an array in main memory and sends them to the card as plain triangles
 * in one draw call. A picture starts with Clear, calls Add for its discs and ends with Draw, which
 * uploads the list anew. Draw chooses neither shader nor blending, so the caller sets these first.
 */
using System.Numerics;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>The soft discs of light of one picture, drawn together.</summary>
sealed unsafe class GlowBatch : IDisposable
{
    const int Stride = 32;

    readonly uint array = Gl.NewVertexArray(),
        buffer = Gl.NewBuffer();
    Vector4[] corners = new Vector4[12 * 64];
    int count;

    public GlowBatch()
    {
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, buffer);
        for (uint i = 0; i < 2; i++)
        {
            Gl.EnableAttribute(i);
            Gl.AttributePointer(i, 4, Gl.Floats, 0, Stride, (nint)i * 16);
        }
    }

    public int Count => count;

    public void Clear() => count = 0;

    public void Add(in GlowDisc disc, float night)
    {
        float strength = disc.NightOnly ? night : 1;
        if (strength < 0.01f)
            return;
        // A disc takes twelve vectors: six corners of two each. The 65th needs 780 where 768 fit,
        // so the array doubles to 1536.
        if ((count + 1) * 12 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);
        // Those on the ground count their corners from 6.
        int first = disc.OnGround ? 6 : 0;
        for (int i = 0; i < 6; i++)
        {
            corners[count * 12 + i * 2] = new(disc.Centre, disc.Radius);
            // The six corners differ only in this last number, 0 to 5 or 6 to 11, so the shader
            // must tell them apart by it.
            corners[count * 12 + i * 2 + 1] = new(disc.Colour * strength, first + i);
        }
        count++;
    }

    public void Draw()
    {
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, buffer);
        fixed (Vector4* pointer = corners)
            Gl.BufferData(Gl.ArrayBuffer, count * 12 * 16, pointer, Gl.StreamDraw);
        Gl.DrawArrays(Gl.Triangles, 0, count * 6);
    }

    public void Dispose()
    {
        Gl.DeleteVertexArray(array);
        Gl.DeleteBuffer(buffer);
    }
}
