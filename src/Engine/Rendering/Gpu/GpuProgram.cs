/*
 * Builds a shader program from two embedded sources and a list of switches, and passes values to
 * it. The first Use compiles and links; Set comes after Use, because it looks up places in this
 * program and writes to whichever program is in use. Places are looked up once by name and then
 * remembered.
 */
using System.Numerics;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>One shader with its switches, compiled on first use.</summary>
sealed unsafe class GpuProgram(string vertex, string fragment, params string[] switches) : IDisposable
{
    readonly Dictionary<string, int> places = new(11);
    uint program;

    public bool IsReady => program != 0;

    public void Use()
    {
        if (program == 0)
            Compile();
        Gl.UseProgram(program);
    }

    public void Set(string name, in Matrix4x4 value)
    {
        // Row vectors in memory read as columns are just what the shader multiplies with.
        fixed (Matrix4x4* pointer = &value)
            Gl.UniformMatrix(Place(name), 1, 0, pointer);
    }

    public void Set(string name, Vector4 value) => Gl.Uniform4(Place(name), 1, &value);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* pointer = values)
            Gl.Uniform4(Place(name), values.Length, pointer);
    }

    public void Dispose()
    {
        if (program != 0)
            Gl.DeleteProgram(program);
        program = 0;
    }

    int Place(string name)
    {
        // A name the shader doesn't use gives -1. That is remembered as well, and the card
        // silently ignores values set there.
        if (!places.TryGetValue(name, out int place))
            places[name] = place = Gl.GetUniformLocation(program, name);
        return place;
    }

    void Compile()
    {
        program = Gl.CreateProgram();
        uint[] parts = [Part(Gl.VertexShader, vertex), Part(Gl.FragmentShader, fragment)];
        foreach (uint part in parts)
            Gl.AttachShader(program, part);
        Gl.LinkProgram(program);
        Gl.GetProgram(program, Gl.LinkStatus, out int linked);
        // Failure is only logged. The program keeps its number, so IsReady is true and later calls
        // of Use don't compile again.
        if (linked == 0)
            Log.Error($"The graphics driver refuses to link {vertex} and {fragment} {string.Join(' ', switches)}.");
        // Shaders attached to a program are only marked here, and go when the program does.
        foreach (uint part in parts)
            Gl.DeleteShader(part);
        uint block = Gl.GetUniformBlockIndex(program, "Frame");
        // The largest number means that the shader has no such block, so there is nothing to bind.
        if (block != uint.MaxValue)
            Gl.UniformBlockBinding(program, block, 0);
        // Sampler units are written to the program in use and stay with it, so setting them once
        // is enough.
        Gl.UseProgram(program);
        // The interface library uses the low texture units, and leaves its samplers there.
        Gl.Uniform(Gl.GetUniformLocation(program, "pictures"), WorldPainter.PictureUnit);
        Gl.Uniform(Gl.GetUniformLocation(program, "shadows"), WorldPainter.ShadowUnit);
        Gl.Uniform(Gl.GetUniformLocation(program, "shade"), WorldPainter.ShadeUnit);
        Gl.Uniform(Gl.GetUniformLocation(program, "drawn"), WorldPainter.DrawnUnit);
    }

    uint Part(uint type, string file)
    {
        uint shader = Gl.CreateShader(type);
        string defines = string.Concat(switches.Select(name => $"#define {name}\n"));
        // The version must stand first, and the switches before both texts, so that the shared
        // frame.glsl can depend on them too.
        Gl.Source(shader, $"#version 330\n{defines}{Text("frame.glsl")}\n{Text(file)}");
        Gl.CompileShader(shader);
        Gl.GetShader(shader, Gl.CompileStatus, out int compiled);
        if (compiled == 0)
            Log.Error($"Shader {file} {string.Join(' ', switches)}: {Gl.InfoLog(shader)}");
        return shader;
    }

    static string Text(string file)
    {
        using var stream = typeof(GpuProgram).Assembly.GetManifestResourceStream($"shaders/{file}")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
