/*
 * Holds a vertex array with its vertex and index buffers, and draws either all triangles or one
 * run of them. The constructor that takes counts only reserves memory; Write must fill a range
 * before Draw shows it. Copies of the struct share the same buffers, so a single Dispose ends them
 * all.
 */
namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>A mesh in the graphics card's memory. Only its numbers there, so that coming into sight makes no garbage.</summary>
readonly unsafe struct GpuMesh : IDisposable
{
    readonly uint array = Gl.NewVertexArray(),
        vertices = Gl.NewBuffer(),
        indices = Gl.NewBuffer();

    public GpuMesh(MeshData mesh)
        : this(mesh.Vertices, mesh.Indices) { }

    public GpuMesh(ReadOnlySpan<MeshVertex> corners, ReadOnlySpan<int> triangles)
        : this(corners.Length, triangles.Length)
    {
        Write(0, corners);
        Write(0, triangles);
    }

    /// <summary>Room for so many corners and numbers of corners, to be written piece by piece.</summary>
    public GpuMesh(int corners, int numbers)
    {
        Whole = new(0, numbers);
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.BufferData(Gl.ArrayBuffer, (nint)corners * MeshVertex.Size, null, Gl.StaticDraw);
        // The vertex array remembers this binding, so it must be bound already; Draw then needs to
        // bind nothing else.
        Gl.BindBuffer(Gl.ElementBuffer, indices);
        Gl.BufferData(Gl.ElementBuffer, (nint)numbers * sizeof(int), null, Gl.StaticDraw);
        Attribute(0, 3, Gl.Floats, false, 0);
        Attribute(1, 4, Gl.PackedNormal, true, 12);
        Attribute(2, 4, Gl.Shorts, true, 16);
        Attribute(3, 4, Gl.Bytes, true, 24);
        Attribute(4, 4, Gl.Bytes, true, 28);
        // Not normalized, unlike the bytes before it: 255 reaches the shader as 255, not as 1.
        Attribute(5, 4, Gl.Bytes, false, 32);
        Gl.BindVertexArray(0);

        static void Attribute(uint index, int size, uint type, bool normalized, int offset)
        {
            Gl.EnableAttribute(index);
            Gl.AttributePointer(index, size, type, normalized ? (byte)1 : (byte)0, MeshVertex.Size, offset);
        }
    }

    public MeshRun Whole { get; }

    public void Write(int first, ReadOnlySpan<MeshVertex> corners) => Write(vertices, first, corners);

    public void Write(int first, ReadOnlySpan<int> triangles) => Write(indices, first, triangles);

    public void Draw() => Draw(Whole);

    public void Draw(MeshRun run)
    {
        Gl.BindVertexArray(array);
        // The card wants the start in bytes: a run from index 300 begins at byte 1200.
        Gl.DrawElements(Gl.Triangles, run.Count, Gl.Ints, run.First * sizeof(int));
    }

    public void Dispose()
    {
        Gl.DeleteVertexArray(array);
        Gl.DeleteBuffer(vertices);
        Gl.DeleteBuffer(indices);
    }

    static void Write<T>(uint buffer, int first, ReadOnlySpan<T> values)
        where T : unmanaged
    {
        // Indices go through the array target too. Binding them to the element target would change
        // whichever vertex array happens to be bound.
        Gl.BindBuffer(Gl.ArrayBuffer, buffer);
        fixed (T* pointer = values)
            Gl.BufferSubData(Gl.ArrayBuffer, (nint)first * sizeof(T), (nint)values.Length * sizeof(T), pointer);
    }
}

/// <summary>Neighbouring triangles of a mesh, told by their corners.</summary>
readonly record struct MeshRun(int First, int Count)
{
    /// <summary>
    /// The first index after the run. StillGroup joins two runs into one draw when this equals the
    /// First of the next.
    /// </summary>
    public int End => First + Count;
}
