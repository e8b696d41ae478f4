using Clipcaster.Desktop;
using Clipcaster.Engine.Platform;

using var host = WindowHost.Open("Clipcaster", out string problem);
if (host == null)
{
    Console.Error.WriteLine(problem);
    return 1;
}
host.Log.Written += line =>
{
    if (line.Level >= LogLevel.Warning)
        Console.Error.WriteLine($"{line.Level}: {line.Message}");
};
if (args is ["--look", var place, .. var options])
    return PlaceViewer.Show(host, place, options);
host.Run();
return 0;
