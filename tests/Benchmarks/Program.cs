using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.NoEmit;
using Clipcaster.Benchmarks.GraphicsCard;

// dotnet run -c Release --project tests/Benchmarks -- --filter '*Inventory*'
// xvfb-run -a dotnet run -c Release --project tests/Benchmarks -- card [Beach]
if (args is ["card", .. var places])
{
    CardEstimate.Go(places);
    return;
}

// Each benchmark class has a baseline beside it, since only their ratio means something on a shared machine.
var quick = Job.ShortRun.WithToolchain(InProcessNoEmitToolchain.Instance);
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, DefaultConfig.Instance.AddJob(quick));
