using System.Runtime.InteropServices;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

// The drawing library wraps each path and each run of letters in two objects. Faces and texts change all the time, so
// theirs are held by their bare handles. Nothing collects these: whoever makes one disposes of it, once.

/// <summary>An outline that makes no garbage.</summary>
readonly struct BarePath(nint handle) : IDisposable
{
    /// <summary>Takes what was built, and leaves the builder empty.</summary>
    public static BarePath From(SKPathBuilder builder) => new(sk_pathbuilder_detach_path(builder.Handle));

    public void Draw(SKCanvas canvas, SKPaint paint) => sk_canvas_draw_path(canvas.Handle, handle, paint.Handle);

    public void Clip(SKCanvas canvas) => sk_canvas_clip_path_with_operation(canvas.Handle, handle, SKClipOperation.Intersect, antialias: 1);

    public void Dispose() => sk_path_delete(handle);

    [DllImport("libSkiaSharp")]
    static extern nint sk_pathbuilder_detach_path(nint builder);

    [DllImport("libSkiaSharp")]
    static extern void sk_canvas_draw_path(nint canvas, nint path, nint paint);

    [DllImport("libSkiaSharp")]
    static extern void sk_canvas_clip_path_with_operation(nint canvas, nint path, SKClipOperation operation, byte antialias);

    [DllImport("libSkiaSharp")]
    static extern void sk_path_delete(nint path);
}

/// <summary>A run of placed letters that makes no garbage. The default one is empty.</summary>
readonly struct BareLetters(nint handle) : IDisposable
{
    /// <inheritdoc cref="BarePath.From"/>
    public static BareLetters From(SKTextBlobBuilder builder) => new(sk_textblob_builder_make(builder.Handle));

    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        if (handle != 0)
            sk_canvas_draw_text_blob(canvas.Handle, handle, x, y, paint.Handle);
    }

    public void Dispose()
    {
        if (handle != 0)
            sk_textblob_unref(handle);
    }

    [DllImport("libSkiaSharp")]
    static extern nint sk_textblob_builder_make(nint builder);

    [DllImport("libSkiaSharp")]
    static extern void sk_canvas_draw_text_blob(nint canvas, nint blob, float x, float y, nint paint);

    [DllImport("libSkiaSharp")]
    static extern void sk_textblob_unref(nint blob);
}
