/*
 * Compiles a vertex and a fragment shader into a real graphics pipeline and reads the driver's own
 * statistics about the result; nothing is ever drawn. The constructor opens the driver once and
 * makes the layout and render pass that all pipelines share. Each call of Cycles then puts the
 * shader texts together in a temporary folder, has glslangValidator translate them to SPIR-V,
 * loads both modules and builds a pipeline from them. The fixed state in between only has to be
 * valid and must not let the compiler leave out work that the fragment shader does.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Clipcaster.Engine.Rendering;
using Silk.NET.Core.Native;
using Silk.NET.Vulkan;

namespace Clipcaster.Benchmarks.GraphicsCard;

/// <summary>
/// Has the open driver for AMD's cards compile the game's shaders, which it does without a card, and asks it what a pixel will cost.
/// </summary>
sealed unsafe class ShaderCompiler
{
    /// <summary>
    /// Bindings 0 to 7 are textures and 8 to 15 uniform blocks. The translator is told the same
    /// border by its --sub switch, so that the numbers it hands out fit the layout.
    /// </summary>
    const int Bindings = 16,
        FirstBlock = 8;

    readonly Vk vulkan;
    readonly Device device;
    readonly PipelineLayout layout;
    readonly RenderPass pass;
    /// <summary>
    /// Native memory, since each pipeline takes the entry point's name as a plain pointer that the
    /// garbage collector must not move.
    /// </summary>
    readonly byte* main = (byte*)SilkMarshal.StringToPtr("main");
    /// <summary>
    /// Belongs to an extension, so it is looked up by name on the device, and is valid for that
    /// device only.
    /// </summary>
    readonly delegate* unmanaged<Device, PipelineExecutableInfoKHR*, uint*, PipelineExecutableStatisticKHR*, Result> statistics;

    public ShaderCompiler()
    {
        // The driver reads the process's own list. Any chip will do: the estimate counts steps, and the chips' speeds are set beside them.
        setenv("VK_ICD_FILENAMES", "/usr/share/vulkan/icd.d/radeon_icd.x86_64.json", 0);
        // The 1 overwrites what the user has set, as the figures depend on this chip. The 0 above
        // leaves the user's own path to the driver in place.
        setenv("RADV_FORCE_FAMILY", "renoir", 1);
        // Without the cache each pipeline is really compiled.
        setenv("RADV_DEBUG", "nocache", 1);
        vulkan = Vk.GetApi();
        var application = new ApplicationInfo { SType = StructureType.ApplicationInfo, ApiVersion = Vk.Version12 };
        var start = new InstanceCreateInfo { SType = StructureType.InstanceCreateInfo, PApplicationInfo = &application };
        Check(vulkan.CreateInstance(&start, null, out var instance));
        // There is room for one card. If the driver listed more, it would answer Incomplete, which
        // Check turns into an exception.
        uint count = 1;
        PhysicalDevice card;
        Check(vulkan.EnumeratePhysicalDevices(instance, &count, &card));
        float first = 1;
        // A device cannot be made without a queue, though no work is ever sent to this one.
        var queue = new DeviceQueueCreateInfo
        {
            SType = StructureType.DeviceQueueCreateInfo,
            QueueCount = 1,
            PQueuePriorities = &first,
        };
        // Has to be enabled when the device is made, or the statistics function may not be used
        // later.
        byte* extension = (byte*)SilkMarshal.StringToPtr("VK_KHR_pipeline_executable_properties");
        var wanted = new DeviceCreateInfo
        {
            SType = StructureType.DeviceCreateInfo,
            QueueCreateInfoCount = 1,
            PQueueCreateInfos = &queue,
            EnabledExtensionCount = 1,
            PpEnabledExtensionNames = &extension,
        };
        Check(vulkan.CreateDevice(card, &wanted, null, out device));
        statistics = (delegate* unmanaged<Device, PipelineExecutableInfoKHR*, uint*, PipelineExecutableStatisticKHR*, Result>)
            (void*)vulkan.GetDeviceProcAddr(device, "vkGetPipelineExecutableStatisticsKHR");
        layout = MakeLayout();
        pass = MakePass();
    }

    /// <summary>Cycles that a group of 64 pixels keeps one of the chip's units busy, 16 lanes wide.</summary>
    /// <param name="change">Is applied to the fragment shader, for instance to set how often a loop runs.</param>
    public int Cycles(string vertex, string fragment, string[] switches, Func<string, string>? change = null)
    {
        string folder = Directory.CreateTempSubdirectory("clipcaster-shader").FullName;
        try
        {
            foreach (var (file, stage) in new[] { (vertex, "vert"), (fragment, "frag") })
            {
                // The switches come first so that the conditions in both texts see them, and
                // frame.glsl comes before the shader that builds on it.
                string text = string.Concat(switches.Select(name => $"#define {name}\n")) + Text("frame.glsl") + Text(file);
                // GLSL wants #version ahead of everything else, so it is put on last. A change
                // therefore sees the switches and frame.glsl too, but not the version, and the
                // vertex shader is left as it is.
                File.WriteAllText(Path.Combine(folder, "shader." + stage), "#version 450\n" + (stage == "frag" && change != null ? change(text) : text));
            }
            // The endings .vert and .frag tell the translator the stage, and without a name for
            // the output it writes vert.spv and frag.spv into the working folder. Both stages go
            // through one run with -l, so that the locations it hands out match between them.
            var start = new ProcessStartInfo("glslangValidator", $"-V -R --aml --amb --stb 0 --sub {FirstBlock} -l shader.vert shader.frag")
            {
                WorkingDirectory = folder,
                RedirectStandardOutput = true,
            };
            using var translator = Process.Start(start)!;
            // Read to the end before waiting: a translator with much to say would otherwise block
            // on a full pipe, and neither side would go on.
            string problem = translator.StandardOutput.ReadToEnd();
            translator.WaitForExit();
            if (translator.ExitCode != 0)
                throw new InvalidDataException(problem);
            // Both files are read here, before the folder is deleted below.
            return Compile(Module(Path.Combine(folder, "vert.spv")), Module(Path.Combine(folder, "frag.spv")));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static string Text(string file)
    {
        // The texts come out of the engine's own assembly, so the estimate follows each change to
        // the shaders after a build. A name that is not there gives no stream, and the reader
        // throws.
        using var reader = new StreamReader(typeof(RenderWorld).Assembly.GetManifestResourceStream("shaders/" + file)!);
        return reader.ReadToEnd();
    }

    PipelineLayout MakeLayout()
    {
        var bindings = stackalloc DescriptorSetLayoutBinding[Bindings];
        // Offers all slots to all stages, as a shader may leave some unused but must not use one
        // that the layout lacks.
        for (uint i = 0; i < Bindings; i++)
            bindings[i] = new()
            {
                Binding = i,
                DescriptorCount = 1,
                DescriptorType = i < FirstBlock ? DescriptorType.CombinedImageSampler : DescriptorType.UniformBuffer,
                StageFlags = ShaderStageFlags.AllGraphics,
            };
        var inputs = new DescriptorSetLayoutCreateInfo
        {
            SType = StructureType.DescriptorSetLayoutCreateInfo,
            BindingCount = Bindings,
            PBindings = bindings,
        };
        Check(vulkan.CreateDescriptorSetLayout(device, &inputs, null, out var set));
        var sets = new PipelineLayoutCreateInfo
        {
            SType = StructureType.PipelineLayoutCreateInfo,
            SetLayoutCount = 1,
            PSetLayouts = &set,
        };
        Check(vulkan.CreatePipelineLayout(device, &sets, null, out var made));
        return made;
    }

    /// <summary>
    /// One colour and one depth picture. A pipeline can only be made for a render pass, and the
    /// formats decide how the fragment shader's output is packed.
    /// </summary>
    RenderPass MakePass()
    {
        var pictures = stackalloc AttachmentDescription[2];
        pictures[0] = new()
        {
            Format = Format.R8G8B8A8Unorm,
            Samples = SampleCountFlags.Count1Bit,
            FinalLayout = ImageLayout.General,
        };
        pictures[1] = pictures[0] with { Format = Format.D32Sfloat };
        var colour = new AttachmentReference(0, ImageLayout.General);
        var depth = new AttachmentReference(1, ImageLayout.General);
        var part = new SubpassDescription
        {
            ColorAttachmentCount = 1,
            PColorAttachments = &colour,
            PDepthStencilAttachment = &depth,
        };
        var passes = new RenderPassCreateInfo
        {
            SType = StructureType.RenderPassCreateInfo,
            AttachmentCount = 2,
            PAttachments = pictures,
            SubpassCount = 1,
            PSubpasses = &part,
        };
        Check(vulkan.CreateRenderPass(device, &passes, null, out var made));
        return made;
    }

    ShaderModule Module(string file)
    {
        byte[] code = File.ReadAllBytes(file);
        // Pinned while the driver reads it; the driver keeps no pointer to the code after the
        // call. The size is told in bytes although the pointer is to 32-bit words.
        fixed (byte* first = code)
        {
            var from = new ShaderModuleCreateInfo
            {
                SType = StructureType.ShaderModuleCreateInfo,
                CodeSize = (nuint)code.Length,
                PCode = (uint*)first,
            };
            Check(vulkan.CreateShaderModule(device, &from, null, out var module));
            return module;
        }
    }

    int Compile(ShaderModule vertex, ShaderModule fragment)
    {
        var stages = stackalloc PipelineShaderStageCreateInfo[2];
        stages[0] = new()
        {
            SType = StructureType.PipelineShaderStageCreateInfo,
            Stage = ShaderStageFlags.VertexBit,
            Module = vertex,
            PName = main,
        };
        stages[1] = stages[0] with { Stage = ShaderStageFlags.FragmentBit, Module = fragment };
        // Six attributes of four bytes in one buffer, 24 bytes for a corner, the last at offset
        // 20. They have to cover the locations that the vertex shader reads; what they would hold
        // does not matter here.
        const uint Inputs = 6;
        var buffer = new VertexInputBindingDescription(0, Inputs * 4);
        var inputs = stackalloc VertexInputAttributeDescription[(int)Inputs];
        for (uint i = 0; i < Inputs; i++)
            inputs[i] = new(i, 0, Format.R8G8B8A8Unorm, i * 4);
        var input = new PipelineVertexInputStateCreateInfo
        {
            SType = StructureType.PipelineVertexInputStateCreateInfo,
            VertexBindingDescriptionCount = 1,
            PVertexBindingDescriptions = &buffer,
            VertexAttributeDescriptionCount = Inputs,
            PVertexAttributeDescriptions = inputs,
        };
        var assembly = new PipelineInputAssemblyStateCreateInfo
        {
            SType = StructureType.PipelineInputAssemblyStateCreateInfo,
            Topology = PrimitiveTopology.TriangleList,
        };
        var view = new Viewport(0, 0, 1920, 1080, 0, 1);
        var room = new Rect2D(default, new(1920, 1080));
        var window = new PipelineViewportStateCreateInfo
        {
            SType = StructureType.PipelineViewportStateCreateInfo,
            ViewportCount = 1,
            PViewports = &view,
            ScissorCount = 1,
            PScissors = &room,
        };
        var raster = new PipelineRasterizationStateCreateInfo { SType = StructureType.PipelineRasterizationStateCreateInfo, LineWidth = 1 };
        var samples = new PipelineMultisampleStateCreateInfo
        {
            SType = StructureType.PipelineMultisampleStateCreateInfo,
            RasterizationSamples = SampleCountFlags.Count1Bit,
        };
        var depth = new PipelineDepthStencilStateCreateInfo
        {
            SType = StructureType.PipelineDepthStencilStateCreateInfo,
            DepthTestEnable = true,
            DepthWriteEnable = true,
            DepthCompareOp = CompareOp.LessOrEqual,
        };
        // 15 is red, green, blue and alpha together (1 + 2 + 4 + 8). With a channel masked out,
        // the compiler could drop the steps that calculate it, and the count would be too low.
        var all = new PipelineColorBlendAttachmentState { ColorWriteMask = (ColorComponentFlags)15 };
        var blend = new PipelineColorBlendStateCreateInfo
        {
            SType = StructureType.PipelineColorBlendStateCreateInfo,
            AttachmentCount = 1,
            PAttachments = &all,
        };
        // The capture flag is what allows the statistics to be asked for afterwards.
        var wanted = new GraphicsPipelineCreateInfo
        {
            SType = StructureType.GraphicsPipelineCreateInfo,
            Flags = PipelineCreateFlags.CreateCaptureStatisticsBitKhr,
            StageCount = 2,
            PStages = stages,
            PVertexInputState = &input,
            PInputAssemblyState = &assembly,
            PViewportState = &window,
            PRasterizationState = &raster,
            PMultisampleState = &samples,
            PDepthStencilState = &depth,
            PColorBlendState = &blend,
            Layout = layout,
            RenderPass = pass,
        };
        Check(vulkan.CreateGraphicsPipelines(device, default, 1, &wanted, null, out var pipeline));
        // The vertex shader is the first, the fragment shader the second.
        var which = new PipelineExecutableInfoKHR
        {
            SType = StructureType.PipelineExecutableInfoKhr,
            Pipeline = pipeline,
            ExecutableIndex = 1,
        };
        // Goes in as the room there is and comes back as the number filled in, so the search below
        // looks only at real entries. More than 32 would be Incomplete and end in Check.
        uint count = 32;
        var found = stackalloc PipelineExecutableStatisticKHR[(int)count];
        // The driver requires the type of each entry to be set before it fills them in.
        for (int i = 0; i < count; i++)
            found[i] = new() { SType = StructureType.PipelineExecutableStatisticKhr };
        Check(statistics(device, &which, &count, found));
        for (int i = 0; i < count; i++)
            if (SilkMarshal.PtrToString((nint)found[i].Name) == "Inverse Throughput")
                return (int)found[i].Value.U64;
        throw new InvalidDataException("This version of the driver tells no cycles.");
    }

    /// <summary>
    /// Lets nothing but Success through, so that positive answers such as Incomplete throw as well.
    /// </summary>
    static void Check(Result result)
    {
        if (result != Result.Success)
            throw new InvalidOperationException($"The driver answers {result}.");
    }

    /// <summary>
    /// Changes the environment that native code sees. On Unix, .NET's own
    /// Environment.SetEnvironmentVariable changes only a copy that the driver would not notice.
    /// </summary>
    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);
}
