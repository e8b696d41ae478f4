using System.Numerics;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>
/// What the sun sees. Still things are drawn only when they, the sun or the place change; moving ones are added to a
/// copy each frame.
/// </summary>
sealed unsafe class SunShadow : IDisposable
{
    const float Distance = 40;

    readonly int size;
    readonly bool isSoft;
    readonly Map still;

    /// <summary>None until something that moves casts a shadow, which it never does in the cheapest picture.</summary>
    Map? whole;
    (Vector3 Centre, Vector3 From, float Width, int Version) known;

    /// <param name="isSoft">Blends its points at the edges, which is work for a processor.</param>
    public SunShadow(int size, bool isSoft)
    {
        (this.size, this.isSoft) = (size, isSoft);
        still = new Map(size, isSoft);
    }

    public Matrix4x4 View { get; private set; }
    public float Texel => 1f / size;
    public uint Texture { get; private set; }

    public Frustum Area => new(View);

    /// <summary>Sets the view and tells whether the still things must be drawn again.</summary>
    public bool Aim(Vector3 centre, Vector3 from, float width, int version)
    {
        // The shadow map follows the sun and the viewer in small steps, so that it is not drawn again in every frame.
        if (Vector3.Dot(from, known.From) > 0.99998f)
            from = known.From;
        var wanted = (centre, from, width, version);
        if (wanted == known)
            return false;
        known = wanted;
        var up = MathF.Abs(from.Y) > 0.98f ? Vector3.UnitZ : Vector3.UnitY;
        View = Matrix4x4.CreateLookAt(centre + from * Distance, centre, up) * Matrix4x4.CreateOrthographic(width, width, 1, 2 * Distance) * DepthFromMinusOne;
        return true;
    }

    /// <summary>Has the still things drawn again, such as when the graphics card lost them.</summary>
    public void Forget() => known = default;

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, still.Frame);
        Texture = still.Texture;
    }

    public void BeginStill() => Begin(still, clear: true);

    public void BeginMoving()
    {
        whole ??= new Map(size, isSoft);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, still.Frame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, whole.Frame);
        Gl.Blit(0, 0, size, size, 0, 0, size, size, Gl.DepthBit, Gl.Nearest);
        Begin(whole, clear: false);
    }

    public void Dispose()
    {
        still.Dispose();
        whole?.Dispose();
    }

    void Begin(Map map, bool clear)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, map.Frame);
        Gl.Viewport(0, 0, size, size);
        if (clear)
            Gl.Clear(Gl.DepthBit);
        Texture = map.Texture;
    }

    public void UseStillOnly() => Texture = still.Texture;

    /// <summary>System.Numerics puts the nearest depth at 0, OpenGL at -1.</summary>
    public static Matrix4x4 DepthFromMinusOne { get; } = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    sealed class Map : IDisposable
    {
        public readonly uint Texture = Gl.NewTexture(),
            Frame = Gl.NewFramebuffer();

        public Map(int size, bool isSoft)
        {
            Gl.ActiveTexture(Gl.Texture0 + WorldPainter.ShadowUnit);
            Gl.BindTexture(Gl.Texture2D, Texture);
            Gl.TexImage2D(Gl.Texture2D, 0, Gl.Depth24, size, size, 0, Gl.DepthComponent, Gl.Ints, null);
            Gl.TexParameter(Gl.Texture2D, Gl.CompareMode, Gl.CompareToTexture);
            Gl.TexParameter(Gl.Texture2D, Gl.CompareFunc, Gl.LessOrEqual);
            Gl.BlendPoints(Gl.Texture2D);
            if (!isSoft)
            {
                Gl.TexParameter(Gl.Texture2D, Gl.MinFilter, Gl.Nearest);
                Gl.TexParameter(Gl.Texture2D, Gl.MagFilter, Gl.Nearest);
            }
            Gl.BindFramebuffer(Gl.Framebuffer, Frame);
            Gl.FramebufferTexture(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, Texture, 0);
            Gl.DrawBuffer(0);
            Gl.ReadBuffer(0);
        }

        public void Dispose()
        {
            Gl.DeleteFramebuffer(Frame);
            Gl.DeleteTexture(Texture);
        }
    }
}
