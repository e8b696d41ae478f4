using Clipcaster.Desktop;
using Clipcaster.Engine.Platform;
using Clipcaster.Game;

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
ClipcasterGame.SetUp();
if (args is ["--look", var place, .. var options])
    return PlaceViewer.Show(host, place, options);
if (args is ["--motion", var clips, .. var choices])
    return MotionViewer.Show(host, clips, choices);
ClipcasterGame.Start(host);
if (args is ["--film", var script, var sheet])
{
    host.FinePictures = true;
    Film.Run(host, script, sheet);
}
else
    host.Run();
return 0;
