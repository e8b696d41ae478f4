/*
 * Binds C# directly to the native OpenGL library, with thin wrappers where the raw call needs
 * pointers. The calls work on the context current on the calling thread, so one must be current
 * first. Most of them act on whatever was bound or switched on before, and that state stays until
 * changed. Objects are plain numbers from the New methods, and the caller must give them back
 * through the matching Delete method. Failures raise no exception; they show in status queries,
 * info logs or the error flag.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>The calls of OpenGL 3.3 that drawing the world needs.</summary>
static unsafe class Gl
{
    /// <summary>
    /// The runtime looks this name up at the first native call, so a missing library fails there
    /// and not at start.
    /// </summary>
    const string Library = "libGL.so.1";

    /// <summary>
    /// The values are fixed by the OpenGL headers and must match them exactly. PackedNormal is a
    /// signed 10-10-10-2 layout in 32 bits, so its attribute needs size 4.
    /// </summary>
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
        MaxSamples = 0x8D57,
        FramebufferComplete = 0x8CD5,
        Renderer = 0x1F01,
        Version = 0x1F02;

    /// <summary>The connection by which the open window talks with its screen; 0 on systems that have none.</summary>
    public static nint Display => OperatingSystem.IsLinux() ? GetDisplay() : 0;

    /// <summary>
    /// Gives 0 when no GLX context is current on this thread.
    /// </summary>
    [DllImport(Library, EntryPoint = "glXGetCurrentDisplay")]
    static extern nint GetDisplay();

    [DllImport(Library, EntryPoint = "glEnable")]
    public static extern void Enable(uint what);

    [DllImport(Library, EntryPoint = "glDisable")]
    public static extern void Disable(uint what);

    [DllImport(Library, EntryPoint = "glViewport")]
    public static extern void Viewport(int x, int y, int width, int height);

    [DllImport(Library, EntryPoint = "glClearColor")]
    public static extern void ClearColour(float red, float green, float blue, float alpha);

    /// <summary>
    /// Obeys the masks and the scissor: with DepthMask at 0 the depth is not cleared.
    /// </summary>
    [DllImport(Library, EntryPoint = "glClear")]
    public static extern void Clear(uint bits);

    /// <summary>
    /// Flags are bytes because GLboolean is one byte, while a C# bool would be passed as four.
    /// </summary>
    [DllImport(Library, EntryPoint = "glDepthMask")]
    public static extern void DepthMask(byte on);

    [DllImport(Library, EntryPoint = "glDepthFunc")]
    public static extern void DepthFunc(uint function);

    [DllImport(Library, EntryPoint = "glColorMask")]
    public static extern void ColourMask(byte red, byte green, byte blue, byte alpha);

    [DllImport(Library, EntryPoint = "glCullFace")]
    public static extern void Cull(uint side);

    /// <summary>
    /// Decides which winding counts as the front, and so which side Cull drops.
    /// </summary>
    [DllImport(Library, EntryPoint = "glFrontFace")]
    public static extern void FrontFace(uint winding);

    /// <summary>
    /// The factors have no effect until Blend is enabled.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBlendFunc")]
    public static extern void BlendFunc(uint source, uint target);

    /// <summary>Sets what <see cref="FixedAlpha"/> stands for.</summary>
    [DllImport(Library, EntryPoint = "glBlendColor")]
    public static extern void BlendColour(float red, float green, float blue, float alpha);

    [DllImport(Library, EntryPoint = "glBlendEquation")]
    public static extern void BlendEquation(uint mode);

    /// <summary>
    /// Row lengths count pixels, and 0 means the width of the picture; alignment counts bytes and
    /// starts at 4. Both stay set for later transfers.
    /// </summary>
    [DllImport(Library, EntryPoint = "glPixelStorei")]
    public static extern void PixelStore(uint name, int value);

    /// <summary>
    /// The text belongs to the driver and must not be freed.
    /// </summary>
    [DllImport(Library, EntryPoint = "glGetString")]
    public static extern byte* GetString(uint name);

    /// <summary>
    /// There is room for one number here, so ask just for names that answer with a single value.
    /// </summary>
    [DllImport(Library, EntryPoint = "glGetIntegerv")]
    public static extern void GetInteger(uint name, out int value);

    /// <summary>
    /// Reading the flag also clears it.
    /// </summary>
    [DllImport(Library, EntryPoint = "glGetError")]
    static extern uint GetError();

    /// <summary>
    /// Blocks until the commands given so far are complete.
    /// </summary>
    [DllImport(Library, EntryPoint = "glFinish")]
    public static extern void Finish();

    [DllImport(Library, EntryPoint = "glGenTextures")]
    static extern void GenTextures(int count, uint* names);

    [DllImport(Library, EntryPoint = "glDeleteTextures")]
    static extern void DeleteTextures(int count, uint* names);

    /// <summary>
    /// Takes Texture0 plus the unit's number, so unit 3 is Texture0 + 3.
    /// </summary>
    [DllImport(Library, EntryPoint = "glActiveTexture")]
    public static extern void ActiveTexture(uint unit);

    [DllImport(Library, EntryPoint = "glBindTexture")]
    public static extern void BindTexture(uint target, uint texture);

    /// <summary>
    /// Counts units from 0, unlike ActiveTexture. A bound sampler overrides the texture's own
    /// filters and wrapping; sampler 0 brings them back.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBindSampler")]
    public static extern void BindSampler(uint unit, uint sampler);

    /// <summary>
    /// The native value is a signed int of the same size; unsigned here so that the constants fit
    /// without casts.
    /// </summary>
    [DllImport(Library, EntryPoint = "glTexParameteri")]
    public static extern void TexParameter(uint target, uint name, uint value);

    /// <summary>Blends the points of the bound texture, and does not repeat it.</summary>
    public static void BlendPoints(uint target, uint farAway = Linear)
    {
        // The one filter that may use mipmaps. With LinearMipmapLinear the levels up to MaxLevel
        // must exist, or the texture counts as incomplete.
        TexParameter(target, MinFilter, farAway);
        TexParameter(target, MagFilter, Linear);
        TexParameter(target, WrapS, ClampToEdge);
        TexParameter(target, WrapT, ClampToEdge);
    }

    /// <summary>
    /// Border must be 0. Null pixels reserve the storage without filling it.
    /// </summary>
    [DllImport(Library, EntryPoint = "glTexImage2D")]
    public static extern void TexImage2D(uint target, int level, uint inner, int width, int height, int border, uint format, uint type, void* pixels);

    /// <summary>
    /// For a TextureArray the depth is the number of layers, and it stays the same on smaller
    /// levels.
    /// </summary>
    [DllImport(Library, EntryPoint = "glTexImage3D")]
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

    /// <summary>
    /// Replaces part of storage that TexImage3D made before; for an array, z is the first layer and
    /// depth how many follow from there.
    /// </summary>
    [DllImport(Library, EntryPoint = "glTexSubImage3D")]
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

    [DllImport(Library, EntryPoint = "glGenFramebuffers")]
    static extern void GenFramebuffers(int count, uint* names);

    [DllImport(Library, EntryPoint = "glDeleteFramebuffers")]
    static extern void DeleteFramebuffers(int count, uint* names);

    /// <summary>
    /// The target Framebuffer sets both the reading and the drawing side; name 0 is the window's
    /// own.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBindFramebuffer")]
    public static extern void BindFramebuffer(uint target, uint framebuffer);

    [DllImport(Library, EntryPoint = "glFramebufferTexture2D")]
    public static extern void FramebufferTexture(uint target, uint attachment, uint textureTarget, uint texture, int level);

    [DllImport(Library, EntryPoint = "glFramebufferRenderbuffer")]
    public static extern void FramebufferRenderbuffer(uint target, uint attachment, uint bufferTarget, uint buffer);

    /// <summary>
    /// Compare the answer with FramebufferComplete before drawing, since an incomplete framebuffer
    /// refuses draws.
    /// </summary>
    [DllImport(Library, EntryPoint = "glCheckFramebufferStatus")]
    public static extern uint CheckFramebuffer(uint target);

    [DllImport(Library, EntryPoint = "glGenRenderbuffers")]
    static extern void GenRenderbuffers(int count, uint* names);

    [DllImport(Library, EntryPoint = "glDeleteRenderbuffers")]
    static extern void DeleteRenderbuffers(int count, uint* names);

    [DllImport(Library, EntryPoint = "glBindRenderbuffer")]
    public static extern void BindRenderbuffer(uint target, uint buffer);

    /// <summary>
    /// The samples may not exceed MaxSamples, and attachments of one framebuffer must agree on
    /// their number.
    /// </summary>
    [DllImport(Library, EntryPoint = "glRenderbufferStorageMultisample")]
    public static extern void RenderbufferStorage(uint target, int samples, uint format, int width, int height);

    /// <summary>
    /// Takes corners, not widths: x1 and y1 lie just past the edge. Copies from ReadFramebuffer to
    /// DrawFramebuffer; resolving samples needs equal sizes, and depth needs Nearest.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBlitFramebuffer")]
    public static extern void Blit(int x0, int y0, int x1, int y1, int toX0, int toY0, int toX1, int toY1, uint bits, uint filter);

    /// <summary>
    /// 0 means no colour is written, as a framebuffer with depth alone needs.
    /// </summary>
    [DllImport(Library, EntryPoint = "glDrawBuffer")]
    public static extern void DrawBuffer(uint buffer);

    [DllImport(Library, EntryPoint = "glReadBuffer")]
    public static extern void ReadBuffer(uint buffer);

    /// <summary>
    /// Rows arrive from the bottom up, spaced by PackAlignment and PackRowLength; the target must
    /// have room for that spacing.
    /// </summary>
    [DllImport(Library, EntryPoint = "glReadPixels")]
    public static extern void ReadPixels(int x, int y, int width, int height, uint format, uint type, void* pixels);

    [DllImport(Library, EntryPoint = "glGenBuffers")]
    static extern void GenBuffers(int count, uint* names);

    [DllImport(Library, EntryPoint = "glDeleteBuffers")]
    static extern void DeleteBuffers(int count, uint* names);

    [DllImport(Library, EntryPoint = "glBindBuffer")]
    public static extern void BindBuffer(uint target, uint buffer);

    /// <summary>
    /// Sizes are in bytes. Calling it again replaces the old storage, and null data leaves the new
    /// one unfilled.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBufferData")]
    public static extern void BufferData(uint target, nint size, void* data, uint usage);

    /// <summary>
    /// The range must lie within the size last given to BufferData.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBufferSubData")]
    public static extern void BufferSubData(uint target, nint offset, nint size, void* data);

    /// <summary>
    /// The index is the same number that UniformBlockBinding gives a program's block; that is how
    /// the two meet.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBindBufferBase")]
    public static extern void BindBufferBase(uint target, uint index, uint buffer);

    [DllImport(Library, EntryPoint = "glGenVertexArrays")]
    static extern void GenVertexArrays(int count, uint* names);

    [DllImport(Library, EntryPoint = "glDeleteVertexArrays")]
    static extern void DeleteVertexArrays(int count, uint* names);

    /// <summary>
    /// Remembers the attributes and the bound ElementBuffer, so bind the array before setting them
    /// up.
    /// </summary>
    [DllImport(Library, EntryPoint = "glBindVertexArray")]
    public static extern void BindVertexArray(uint array);

    [DllImport(Library, EntryPoint = "glEnableVertexAttribArray")]
    public static extern void EnableAttribute(uint index);

    /// <summary>
    /// Takes its data from the ArrayBuffer bound at this moment; later bindings do not change it.
    /// Stride and offset are bytes, and stride 0 means tightly packed.
    /// </summary>
    [DllImport(Library, EntryPoint = "glVertexAttribPointer")]
    public static extern void AttributePointer(uint index, int size, uint type, byte normalized, int stride, nint offset);

    /// <summary>
    /// Count is of indices, so two triangles take 6. The offset is in bytes: index 6 of Shorts lies
    /// at 12.
    /// </summary>
    [DllImport(Library, EntryPoint = "glDrawElements")]
    public static extern void DrawElements(uint mode, int count, uint type, nint offset);

    [DllImport(Library, EntryPoint = "glDrawArrays")]
    public static extern void DrawArrays(uint mode, int first, int count);

    [DllImport(Library, EntryPoint = "glCreateShader")]
    public static extern uint CreateShader(uint type);

    /// <summary>
    /// A shader still attached to a program is just marked, and goes when the program does.
    /// </summary>
    [DllImport(Library, EntryPoint = "glDeleteShader")]
    public static extern void DeleteShader(uint shader);

    [DllImport(Library, EntryPoint = "glShaderSource")]
    static extern void ShaderSource(uint shader, int count, byte** text, int* lengths);

    /// <summary>
    /// Returns nothing; ask GetShader for CompileStatus, where 0 means failure, and InfoLog for the
    /// reason.
    /// </summary>
    [DllImport(Library, EntryPoint = "glCompileShader")]
    public static extern void CompileShader(uint shader);

    [DllImport(Library, EntryPoint = "glGetShaderiv")]
    public static extern void GetShader(uint shader, uint name, out int value);

    [DllImport(Library, EntryPoint = "glGetShaderInfoLog")]
    static extern void GetShaderInfoLog(uint shader, int size, out int length, byte* text);

    [DllImport(Library, EntryPoint = "glCreateProgram")]
    public static extern uint CreateProgram();

    [DllImport(Library, EntryPoint = "glDeleteProgram")]
    public static extern void DeleteProgram(uint program);

    [DllImport(Library, EntryPoint = "glAttachShader")]
    public static extern void AttachShader(uint program, uint shader);

    /// <summary>
    /// The shaders must be attached before this. LinkStatus from GetProgram tells whether it
    /// worked.
    /// </summary>
    [DllImport(Library, EntryPoint = "glLinkProgram")]
    public static extern void LinkProgram(uint program);

    [DllImport(Library, EntryPoint = "glGetProgramiv")]
    public static extern void GetProgram(uint program, uint name, out int value);

    [DllImport(Library, EntryPoint = "glUseProgram")]
    public static extern void UseProgram(uint program);

    /// <summary>
    /// Gives -1 for a name the linked program does not use; setting a uniform at -1 is silently
    /// ignored.
    /// </summary>
    [DllImport(Library, EntryPoint = "glGetUniformLocation", CharSet = CharSet.Ansi)]
    public static extern int GetUniformLocation(uint program, string name);

    /// <summary>
    /// An unknown block gives uint.MaxValue, which UniformBlockBinding rejects with an error.
    /// </summary>
    [DllImport(Library, EntryPoint = "glGetUniformBlockIndex", CharSet = CharSet.Ansi)]
    public static extern uint GetUniformBlockIndex(uint program, string name);

    [DllImport(Library, EntryPoint = "glUniformBlockBinding")]
    public static extern void UniformBlockBinding(uint program, uint block, uint binding);

    /// <summary>
    /// Sets the value in the program now in use, so UseProgram comes first. For a texture it is the
    /// unit's number, not Texture0 plus it.
    /// </summary>
    [DllImport(Library, EntryPoint = "glUniform1i")]
    public static extern void Uniform(int location, int value);

    /// <summary>
    /// Count is of four-float vectors, so 2 reads 32 bytes.
    /// </summary>
    [DllImport(Library, EntryPoint = "glUniform4fv")]
    public static extern void Uniform4(int location, int count, void* values);

    /// <summary>
    /// With transpose 0, a Matrix4x4 passed as it lies in memory has its rows read as columns,
    /// which suits shaders that multiply matrix by vector.
    /// </summary>
    [DllImport(Library, EntryPoint = "glUniformMatrix4fv")]
    public static extern void UniformMatrix(int location, int count, byte transpose, void* values);

    /// <summary>
    /// Reserves a name; the texture itself comes into being when first bound, and that target fixes
    /// its kind.
    /// </summary>
    public static uint NewTexture() => Name(&GenTextures);

    public static uint NewFramebuffer() => Name(&GenFramebuffers);

    public static uint NewRenderbuffer() => Name(&GenRenderbuffers);

    public static uint NewBuffer() => Name(&GenBuffers);

    public static uint NewVertexArray() => Name(&GenVertexArrays);

    /// <summary>
    /// The parameter lives on the stack, so its address needs no pinning. OpenGL ignores name 0.
    /// </summary>
    public static void DeleteTexture(uint name) => DeleteTextures(1, &name);

    public static void DeleteFramebuffer(uint name) => DeleteFramebuffers(1, &name);

    public static void DeleteRenderbuffer(uint name) => DeleteRenderbuffers(1, &name);

    public static void DeleteBuffer(uint name) => DeleteBuffers(1, &name);

    public static void DeleteVertexArray(uint name) => DeleteVertexArrays(1, &name);

    /// <summary>
    /// Copies the driver's text into a string; a null answer becomes an empty one.
    /// </summary>
    public static string Text(uint name) => Marshal.PtrToStringUTF8((nint)GetString(name)) ?? "";

    /// <summary>The card's own memory in megabytes; 0 where the driver does not tell.</summary>
    public static int ReadMemory()
    {
        const uint DedicatedMemory = 0x9047;
        // The answer is in kilobytes: 8388608 becomes 8192 megabytes.
        GetInteger(DedicatedMemory, out int kilobytes);
        // Most drivers do not know the question.
        return GetError() == 0 ? kilobytes / 1024 : 0;
    }

    public static void Source(uint shader, string text)
    {
        // The length must count bytes, not characters, since "é" takes two in UTF-8. Passing it
        // also spares a closing zero.
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        int length = bytes.Length;
        // Pinned so that the garbage collector cannot move the bytes during the call; OpenGL
        // copies the text before returning.
        fixed (byte* pointer = bytes)
            ShaderSource(shader, 1, &pointer, &length);
    }

    public static string InfoLog(uint shader)
    {
        // Starts as zeros, so the unused end can be trimmed away below. A longer log is cut to
        // fit.
        var text = new byte[4096];
        fixed (byte* pointer = text)
            GetShaderInfoLog(shader, text.Length, out int length, pointer);
        return Encoding.UTF8.GetString(text).TrimEnd('\0');
    }

    /// <summary>
    /// Shared by the New methods: takes the address of a glGen call and asks it for a single name.
    /// </summary>
    static uint Name(delegate* <int, uint*, void> make)
    {
        uint name;
        make(1, &name);
        return name;
    }
}
