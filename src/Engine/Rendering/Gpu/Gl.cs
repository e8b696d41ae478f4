using System.Runtime.InteropServices;
using System.Text;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>The calls of OpenGL 3.3 that drawing the world needs.</summary>
static unsafe class Gl
{
    const string library = "libGL.so.1";

    public const uint Texture2D = 0x0DE1,
        TextureArray = 0x8C1A,
        Framebuffer = 0x8D40,
        ReadFramebuffer = 0x8CA8,
        DrawFramebuffer = 0x8CA9,
        Renderbuffer = 0x8D41,
        ColourAttachment = 0x8CE0,
        DepthAttachment = 0x8D00,
        ArrayBuffer = 0x8892,
        ElementBuffer = 0x8893,
        UniformBuffer = 0x8A11,
        Rgba8 = 0x8058,
        Rgba = 0x1908,
        DepthComponent = 0x1902,
        Depth24 = 0x81A6,
        Bytes = 0x1401,
        Shorts = 0x1403,
        Ints = 0x1405,
        Floats = 0x1406,
        PackedNormal = 0x8D9F,
        Triangles = 4,
        StaticDraw = 0x88E4,
        StreamDraw = 0x88E0,
        ColourBit = 0x4000,
        DepthBit = 0x100,
        Nearest = 0x2600,
        Linear = 0x2601,
        LinearMipmapLinear = 0x2703,
        ClampToEdge = 0x812F,
        MinFilter = 0x2801,
        MagFilter = 0x2800,
        WrapS = 0x2802,
        WrapT = 0x2803,
        CompareMode = 0x884C,
        CompareFunc = 0x884D,
        CompareToTexture = 0x884E,
        LessOrEqual = 0x0203,
        MaxLevel = 0x813D,
        Anisotropy = 0x84FE,
        Texture0 = 0x84C0,
        DepthTest = 0x0B71,
        StencilTest = 0x0B90,
        ScissorTest = 0x0C11,
        CullFace = 0x0B44,
        Blend = 0x0BE2,
        Multisample = 0x809D,
        Front = 0x0404,
        Back = 0x0405,
        Clockwise = 0x0900,
        CounterClockwise = 0x0901,
        One = 1,
        FixedAlpha = 0x8003,
        OneMinusFixedAlpha = 0x8004,
        AddColours = 0x8006,
        VertexShader = 0x8B31,
        FragmentShader = 0x8B30,
        CompileStatus = 0x8B81,
        LinkStatus = 0x8B82,
        UnpackAlignment = 0x0CF5,
        UnpackRowLength = 0x0CF2,
        PackAlignment = 0x0D05,
        PackRowLength = 0x0D02,
        Renderer = 0x1F01,
        Version = 0x1F02;

    [DllImport(library, EntryPoint = "glEnable")]
    public static extern void Enable(uint what);

    [DllImport(library, EntryPoint = "glDisable")]
    public static extern void Disable(uint what);

    [DllImport(library, EntryPoint = "glViewport")]
    public static extern void Viewport(int x, int y, int width, int height);

    [DllImport(library, EntryPoint = "glClearColor")]
    public static extern void ClearColour(float red, float green, float blue, float alpha);

    [DllImport(library, EntryPoint = "glClear")]
    public static extern void Clear(uint bits);

    [DllImport(library, EntryPoint = "glDepthMask")]
    public static extern void DepthMask(byte on);

    [DllImport(library, EntryPoint = "glDepthFunc")]
    public static extern void DepthFunc(uint function);

    [DllImport(library, EntryPoint = "glColorMask")]
    public static extern void ColourMask(byte red, byte green, byte blue, byte alpha);

    [DllImport(library, EntryPoint = "glCullFace")]
    public static extern void Cull(uint side);

    [DllImport(library, EntryPoint = "glFrontFace")]
    public static extern void FrontFace(uint winding);

    [DllImport(library, EntryPoint = "glBlendFunc")]
    public static extern void BlendFunc(uint source, uint target);

    /// <summary>Sets what <see cref="FixedAlpha"/> stands for.</summary>
    [DllImport(library, EntryPoint = "glBlendColor")]
    public static extern void BlendColour(float red, float green, float blue, float alpha);

    [DllImport(library, EntryPoint = "glBlendEquation")]
    public static extern void BlendEquation(uint mode);

    [DllImport(library, EntryPoint = "glPixelStorei")]
    public static extern void PixelStore(uint name, int value);

    [DllImport(library, EntryPoint = "glGetString")]
    public static extern byte* GetString(uint name);

    [DllImport(library, EntryPoint = "glFinish")]
    public static extern void Finish();

    [DllImport(library, EntryPoint = "glGenTextures")]
    static extern void GenTextures(int count, uint* names);

    [DllImport(library, EntryPoint = "glDeleteTextures")]
    static extern void DeleteTextures(int count, uint* names);

    [DllImport(library, EntryPoint = "glActiveTexture")]
    public static extern void ActiveTexture(uint unit);

    [DllImport(library, EntryPoint = "glBindTexture")]
    public static extern void BindTexture(uint target, uint texture);

    [DllImport(library, EntryPoint = "glBindSampler")]
    public static extern void BindSampler(uint unit, uint sampler);

    [DllImport(library, EntryPoint = "glTexParameteri")]
    public static extern void TexParameter(uint target, uint name, uint value);

    /// <summary>Blends the points of the bound texture, and does not repeat it.</summary>
    public static void BlendPoints(uint target, uint farAway = Linear)
    {
        TexParameter(target, MinFilter, farAway);
        TexParameter(target, MagFilter, Linear);
        TexParameter(target, WrapS, ClampToEdge);
        TexParameter(target, WrapT, ClampToEdge);
    }

    [DllImport(library, EntryPoint = "glTexImage2D")]
    public static extern void TexImage2D(uint target, int level, uint inner, int width, int height, int border, uint format, uint type, void* pixels);

    [DllImport(library, EntryPoint = "glTexImage3D")]
    public static extern void TexImage3D(
        uint target,
        int level,
        uint inner,
        int width,
        int height,
        int depth,
        int border,
        uint format,
        uint type,
        void* pixels
    );

    [DllImport(library, EntryPoint = "glTexSubImage3D")]
    public static extern void TexSubImage3D(
        uint target,
        int level,
        int x,
        int y,
        int z,
        int width,
        int height,
        int depth,
        uint format,
        uint type,
        void* pixels
    );

    [DllImport(library, EntryPoint = "glGenFramebuffers")]
    static extern void GenFramebuffers(int count, uint* names);

    [DllImport(library, EntryPoint = "glDeleteFramebuffers")]
    static extern void DeleteFramebuffers(int count, uint* names);

    [DllImport(library, EntryPoint = "glBindFramebuffer")]
    public static extern void BindFramebuffer(uint target, uint framebuffer);

    [DllImport(library, EntryPoint = "glFramebufferTexture2D")]
    public static extern void FramebufferTexture(uint target, uint attachment, uint textureTarget, uint texture, int level);

    [DllImport(library, EntryPoint = "glFramebufferRenderbuffer")]
    public static extern void FramebufferRenderbuffer(uint target, uint attachment, uint bufferTarget, uint buffer);

    [DllImport(library, EntryPoint = "glGenRenderbuffers")]
    static extern void GenRenderbuffers(int count, uint* names);

    [DllImport(library, EntryPoint = "glDeleteRenderbuffers")]
    static extern void DeleteRenderbuffers(int count, uint* names);

    [DllImport(library, EntryPoint = "glBindRenderbuffer")]
    public static extern void BindRenderbuffer(uint target, uint buffer);

    [DllImport(library, EntryPoint = "glRenderbufferStorageMultisample")]
    public static extern void RenderbufferStorage(uint target, int samples, uint format, int width, int height);

    [DllImport(library, EntryPoint = "glBlitFramebuffer")]
    public static extern void Blit(int x0, int y0, int x1, int y1, int toX0, int toY0, int toX1, int toY1, uint bits, uint filter);

    [DllImport(library, EntryPoint = "glDrawBuffer")]
    public static extern void DrawBuffer(uint buffer);

    [DllImport(library, EntryPoint = "glReadBuffer")]
    public static extern void ReadBuffer(uint buffer);

    [DllImport(library, EntryPoint = "glReadPixels")]
    public static extern void ReadPixels(int x, int y, int width, int height, uint format, uint type, void* pixels);

    [DllImport(library, EntryPoint = "glGenBuffers")]
    static extern void GenBuffers(int count, uint* names);

    [DllImport(library, EntryPoint = "glDeleteBuffers")]
    static extern void DeleteBuffers(int count, uint* names);

    [DllImport(library, EntryPoint = "glBindBuffer")]
    public static extern void BindBuffer(uint target, uint buffer);

    [DllImport(library, EntryPoint = "glBufferData")]
    public static extern void BufferData(uint target, nint size, void* data, uint usage);

    [DllImport(library, EntryPoint = "glBufferSubData")]
    public static extern void BufferSubData(uint target, nint offset, nint size, void* data);

    [DllImport(library, EntryPoint = "glBindBufferBase")]
    public static extern void BindBufferBase(uint target, uint index, uint buffer);

    [DllImport(library, EntryPoint = "glGenVertexArrays")]
    static extern void GenVertexArrays(int count, uint* names);

    [DllImport(library, EntryPoint = "glDeleteVertexArrays")]
    static extern void DeleteVertexArrays(int count, uint* names);

    [DllImport(library, EntryPoint = "glBindVertexArray")]
    public static extern void BindVertexArray(uint array);

    [DllImport(library, EntryPoint = "glEnableVertexAttribArray")]
    public static extern void EnableAttribute(uint index);

    [DllImport(library, EntryPoint = "glVertexAttribPointer")]
    public static extern void AttributePointer(uint index, int size, uint type, byte normalized, int stride, nint offset);

    [DllImport(library, EntryPoint = "glDrawElements")]
    public static extern void DrawElements(uint mode, int count, uint type, nint offset);

    [DllImport(library, EntryPoint = "glDrawArrays")]
    public static extern void DrawArrays(uint mode, int first, int count);

    [DllImport(library, EntryPoint = "glCreateShader")]
    public static extern uint CreateShader(uint type);

    [DllImport(library, EntryPoint = "glDeleteShader")]
    public static extern void DeleteShader(uint shader);

    [DllImport(library, EntryPoint = "glShaderSource")]
    static extern void ShaderSource(uint shader, int count, byte** text, int* lengths);

    [DllImport(library, EntryPoint = "glCompileShader")]
    public static extern void CompileShader(uint shader);

    [DllImport(library, EntryPoint = "glGetShaderiv")]
    public static extern void GetShader(uint shader, uint name, out int value);

    [DllImport(library, EntryPoint = "glGetShaderInfoLog")]
    static extern void GetShaderInfoLog(uint shader, int size, out int length, byte* text);

    [DllImport(library, EntryPoint = "glCreateProgram")]
    public static extern uint CreateProgram();

    [DllImport(library, EntryPoint = "glDeleteProgram")]
    public static extern void DeleteProgram(uint program);

    [DllImport(library, EntryPoint = "glAttachShader")]
    public static extern void AttachShader(uint program, uint shader);

    [DllImport(library, EntryPoint = "glLinkProgram")]
    public static extern void LinkProgram(uint program);

    [DllImport(library, EntryPoint = "glGetProgramiv")]
    public static extern void GetProgram(uint program, uint name, out int value);

    [DllImport(library, EntryPoint = "glUseProgram")]
    public static extern void UseProgram(uint program);

    [DllImport(library, EntryPoint = "glGetUniformLocation", CharSet = CharSet.Ansi)]
    public static extern int GetUniformLocation(uint program, string name);

    [DllImport(library, EntryPoint = "glGetUniformBlockIndex", CharSet = CharSet.Ansi)]
    public static extern uint GetUniformBlockIndex(uint program, string name);

    [DllImport(library, EntryPoint = "glUniformBlockBinding")]
    public static extern void UniformBlockBinding(uint program, uint block, uint binding);

    [DllImport(library, EntryPoint = "glUniform1i")]
    public static extern void Uniform(int location, int value);

    [DllImport(library, EntryPoint = "glUniform4fv")]
    public static extern void Uniform4(int location, int count, void* values);

    [DllImport(library, EntryPoint = "glUniformMatrix4fv")]
    public static extern void UniformMatrix(int location, int count, byte transpose, void* values);

    public static uint NewTexture() => Name(&GenTextures);

    public static uint NewFramebuffer() => Name(&GenFramebuffers);

    public static uint NewRenderbuffer() => Name(&GenRenderbuffers);

    public static uint NewBuffer() => Name(&GenBuffers);

    public static uint NewVertexArray() => Name(&GenVertexArrays);

    public static void DeleteTexture(uint name) => DeleteTextures(1, &name);

    public static void DeleteFramebuffer(uint name) => DeleteFramebuffers(1, &name);

    public static void DeleteRenderbuffer(uint name) => DeleteRenderbuffers(1, &name);

    public static void DeleteBuffer(uint name) => DeleteBuffers(1, &name);

    public static void DeleteVertexArray(uint name) => DeleteVertexArrays(1, &name);

    public static string Text(uint name) => Marshal.PtrToStringUTF8((nint)GetString(name)) ?? "";

    public static void Source(uint shader, string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        int length = bytes.Length;
        fixed (byte* pointer = bytes)
            ShaderSource(shader, 1, &pointer, &length);
    }

    public static string InfoLog(uint shader)
    {
        var text = new byte[4096];
        fixed (byte* pointer = text)
            GetShaderInfoLog(shader, text.Length, out int length, pointer);
        return Encoding.UTF8.GetString(text).TrimEnd('\0');
    }

    static uint Name(delegate* <int, uint*, void> make)
    {
        uint name;
        make(1, &name);
        return name;
    }
}
