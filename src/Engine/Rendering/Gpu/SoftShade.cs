using System.Numerics;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>
/// Soft shade in corners and under furniture: the still world as small cells, blurred narrowly and widely. Made beside
/// the frame; until the new one is ready the old one stays.
/// </summary>
sealed unsafe class SoftShade : IDisposable
{
    const byte Solid = 255;

    readonly uint texture = Gl.NewTexture();
    Task<Sheet>? work;
    (int Version, SceneLight? Place) wanted = (-1, null),
        started = (-1, null);
    Grid? current;
    int quietFrames;

    /// <summary>
    /// Whether the place was changed before the player's eyes, as for the dressing room. Then its shade may come late, since a
    /// picture that stands still would show more.
    /// </summary>
    bool cameInSight;

    public SoftShade() => Upload(2, 2, new byte[16]);

    /// <summary>Where the cells lie in the world, and in the texture.</summary>
    sealed record Grid(SceneLight Place, Vector3 From, float Cell, int X, int Y, int Z, int Columns, int Width, int Height);

    sealed record Sheet(Grid Grid, byte[] Pixels);

    /// <param name="isCovered">Nobody sees the window, so a new place may get its shade later.</param>
    /// <param name="isPhoto">The picture is kept, so it needs its shade now.</param>
    public void Update(SceneLight? place, StillWorld world, bool isCovered, bool isPhoto)
    {
        if (wanted.Place != place)
            cameInSight = !isCovered && current != null;
        bool mayWait = !isPhoto && (isCovered || cameInSight);
        if (wanted != (world.Version, place))
            (wanted, quietFrames) = ((world.Version, place), 0);
        else
            quietFrames++;
        // A new place waits for its shade, a piece of furniture on the move does not hold up the frame.
        bool isNew = place != null && current?.Place != place;
        if (work != null && (work.IsCompleted || (isNew && !mayWait)))
        {
            TakeWork();
            isNew = current?.Place != place;
        }
        if (place != null && work == null && started != wanted && (isNew || quietFrames > 5))
        {
            started = wanted;
            work = Start(place, world);
            if (isNew && !mayWait)
                TakeWork();
        }
    }

    public void Describe(SceneLight? place, ref FrameData frame)
    {
        frame.ShadeSheet = Vector4.Zero;
        if (current == null || current.Place != place)
            return;
        frame.ShadeFrom = new(current.From, 1 / current.Cell);
        frame.ShadeCells = new(current.X, current.Y, current.Z, current.Columns);
        frame.ShadeSheet = new(1f / current.Width, 1f / current.Height, 1, 1f / current.Columns);
        frame.Ground.W = place!.ShadeStrength;
    }

    public void Bind()
    {
        Gl.ActiveTexture(Gl.Texture0 + WorldPainter.ShadeUnit);
        Gl.BindTexture(Gl.Texture2D, texture);
    }

    public void Dispose() => Gl.DeleteTexture(texture);

    // A separate method, since the captured variables of the task would otherwise be allocated in every frame.
    static Task<Sheet> Start(SceneLight place, StillWorld world)
    {
        var things = world
            .Groups.Where(group => group.Shadow == ShadowMode.Cast)
            .SelectMany(group => group.Members)
            .Select(member => (member.Mesh, member.World))
            .ToArray();
        var (from, to, cell) = (place.ShadeFrom, place.ShadeTo, place.ShadeCell);
        return Task.Run(() => Bake(place, things, from, to, cell));
    }

    /// <summary>If it failed, that is told once, and the shade stays as it is until the place changes.</summary>
    void TakeWork()
    {
        var done = work!;
        work = null;
        var sheet = done.GetAwaiter().GetResult();
        current = sheet.Grid;
        Upload(current.Width, current.Height, sheet.Pixels);
    }

    void Upload(int width, int height, byte[] bytes)
    {
        Bind();
        Gl.PixelStore(Gl.UnpackAlignment, 4);
        Gl.PixelStore(Gl.UnpackRowLength, 0);
        fixed (byte* pixels = bytes)
            Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, width, height, 0, Gl.Rgba, Gl.Bytes, pixels);
        Gl.BlendPoints(Gl.Texture2D);
    }

    static Sheet Bake(SceneLight place, (MeshData Mesh, Matrix4x4 World)[] things, Vector3 from, Vector3 to, float cell)
    {
        int x = Math.Max(1, (int)((to.X - from.X) / cell)),
            y = Math.Max(1, (int)((to.Y - from.Y) / cell)),
            z = Math.Max(1, (int)((to.Z - from.Z) / cell));
        var cells = new byte[x * y * z];
        Parallel.ForEach(things, thing => Mark(thing.Mesh, thing.World));
        for (int level = 0; level < y && from.Y + (level + 0.5f) * cell < 0; level++)
            cells.AsSpan(level * x * z, x * z).Fill(Solid);
        var (near, wide) = ((byte[])cells.Clone(), cells);
        Blur(near, x, y, z, 1);
        Blur(wide, x, y, z, 3);
        int columns = Math.Clamp(4096 / x, 1, y);
        int width = x * columns,
            height = z * ((y + columns - 1) / columns);
        var pixels = new byte[width * height * 4];
        for (int level = 0; level < y; level++)
        for (int row = 0; row < z; row++)
        for (int i = 0; i < x; i++)
        {
            int source = (level * z + row) * x + i,
                target = ((level / columns * z + row) * width + level % columns * x + i) * 4;
            pixels[target] = near[source];
            pixels[target + 1] = wide[source];
            pixels[target + 3] = 255;
        }
        return new Sheet(new Grid(place, from, cell, x, y, z, columns, width, height), pixels);

        void Mark(MeshData mesh, Matrix4x4 world)
        {
            if (!mesh.Bounds.Moved(world).Overlaps(new Bounds(from, to)))
                return;
            Vector3 Corner(int index) => Vector3.Transform(mesh.Vertices[mesh.Indices[index]].Position, world);
            for (int i = 0; i < mesh.Indices.Length; i += 3)
            {
                // Lamps and screens are light, not shade.
                if (mesh.Vertices[mesh.Indices[i]].Glow > 63)
                    continue;
                var (a, b, c) = (Corner(i), Corner(i + 1), Corner(i + 2));
                var normal = Vector3.Cross(b - a, c - a);
                if (normal.LengthSquared() < 1e-14f)
                    continue;
                normal = Vector3.Normalize(normal) * cell;
                // Two cells thick, so that thin walls count as much as solid ones.
                foreach (var point in new TrianglePoints(a, b, c, cell * 0.7f))
                {
                    Fill(point - normal * 0.3f);
                    Fill(point - normal * 1.2f);
                }
            }
        }

        void Fill(Vector3 point)
        {
            var at = (point - from) / cell;
            int i = (int)MathF.Floor(at.X),
                level = (int)MathF.Floor(at.Y),
                row = (int)MathF.Floor(at.Z);
            if (i >= 0 && level >= 0 && row >= 0 && i < x && level < y && row < z)
                cells[(level * z + row) * x + i] = Solid;
        }
    }

    /// <summary>Twice the average of the neighbours along each axis.</summary>
    static void Blur(byte[] cells, int x, int y, int z, int radius)
    {
        Along(1, x, line => line * x);
        Along(x * z, y, line => line);
        Along(x, z, line => line / x * x * z + line % x);

        void Along(int step, int count, Func<int, int> firstOf) =>
            Parallel.For(
                0,
                cells.Length / count,
                line =>
                {
                    int first = firstOf(line);
                    Span<float> values = stackalloc float[count];
                    Span<float> once = stackalloc float[count];
                    for (int i = 0; i < count; i++)
                        values[i] = cells[first + i * step];
                    Average(values, once, radius);
                    Average(once, values, radius);
                    for (int i = 0; i < count; i++)
                        cells[first + i * step] = (byte)Math.Clamp(values[i] + 0.5f, 0, Solid);
                }
            );
    }

    static void Average(ReadOnlySpan<float> source, Span<float> target, int radius)
    {
        int last = source.Length - 1;
        float sum = 0;
        for (int i = -radius; i <= radius; i++)
            sum += source[Math.Clamp(i, 0, last)];
        for (int i = 0; i <= last; i++)
        {
            target[i] = sum / (2 * radius + 1);
            sum += source[Math.Min(i + radius + 1, last)] - source[Math.Max(i - radius, 0)];
        }
    }
}
