namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>A mesh in the graphics card's memory.</summary>
sealed unsafe class GpuMesh : IDisposable
{
    readonly uint array = Gl.NewVertexArray(),
        vertices = Gl.NewBuffer(),
        indices = Gl.NewBuffer();

    public GpuMesh(MeshData mesh)
        : this(mesh.Vertices, mesh.Indices) { }

    public GpuMesh(ReadOnlySpan<MeshVertex> corners, ReadOnlySpan<int> triangles)
    {
        Whole = new(0, triangles.Length);
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        fixed (MeshVertex* pointer = corners)
            Gl.BufferData(Gl.ArrayBuffer, (nint)corners.Length * MeshVertex.Size, pointer, Gl.StaticDraw);
        Gl.BindBuffer(Gl.ElementBuffer, indices);
        fixed (int* pointer = triangles)
            Gl.BufferData(Gl.ElementBuffer, (nint)triangles.Length * sizeof(int), pointer, Gl.StaticDraw);
        Attribute(0, 3, Gl.Floats, false, 0);
        Attribute(1, 4, Gl.PackedNormal, true, 12);
        Attribute(2, 4, Gl.Shorts, true, 16);
        Attribute(3, 4, Gl.Bytes, true, 24);
        Attribute(4, 4, Gl.Bytes, true, 28);
        Attribute(5, 4, Gl.Bytes, false, 32);
        Gl.BindVertexArray(0);

        static void Attribute(uint index, int size, uint type, bool normalized, int offset)
        {
            Gl.EnableAttribute(index);
            Gl.AttributePointer(index, size, type, normalized ? (byte)1 : (byte)0, MeshVertex.Size, offset);
        }
    }

    public MeshRun Whole { get; }

    public void Draw() => Draw(Whole);

    public void Draw(MeshRun run)
    {
        Gl.BindVertexArray(array);
        Gl.DrawElements(Gl.Triangles, run.Count, Gl.Ints, run.First * sizeof(int));
    }

    public void Dispose()
    {
        Gl.DeleteVertexArray(array);
        Gl.DeleteBuffer(vertices);
        Gl.DeleteBuffer(indices);
    }
}

/// <summary>Neighbouring triangles of a mesh, told by their corners.</summary>
readonly record struct MeshRun(int First, int Count)
{
    public int End => First + Count;
}
