/*
 * Starts the game or one of its tools, as the arguments say. The steps before the window take
 * --log, --gallery and --visit off the front, in that order, so that Show finds one command left,
 * or none for the game itself. Gallery, visit, icons and tour get a temporary folder for saves,
 * chosen before the host opens because it is given its folders then. Show runs the command, and
 * Start picks which kind of game begins. Exit codes are 0 for success, 1 for a failure and 2 for
 * arguments that are refused.
 */
using Clipcaster.Desktop;
using Clipcaster.Engine.Platform;
using Clipcaster.Game;
using Clipcaster.Game.Core;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

const string Help = """
    ./play                            starts the game
    ./play --log                      also prints each change of state, mission and save (before any of the following)
    ./play --gallery                  shows a home to walk in and every control and screen with sample data
    ./play --visit Bar_Ancla hour=23  begins a game of its own in that place; also day=5 weather=Rain meet=Balta,
                                      talk=, mission= or card= with the name of one to try it out,
                                      and channel=QUIMBLATORN for the testers' screen on F12
    ./play --film steps.txt out.png   plays from a text file and collects its pictures (also after --gallery or --visit);
                                      add "fine" for the best quality instead of the window's
    ./play --tour                     measures screens, night, festivals and places; also only=night,places and saves=folder,
                                      and "undrawn" to leave out the work of a software driver
    ./play --look HomeRoom hour=21    shows one place, template or model; add picture=file.png to save it
    ./play --motion Walk,Wave         shows how a body moves, picture by picture; add picture=file.png to save them
    ./play --icons folder [hat]       writes the portraits of all items, or of those whose id contains the word
    """;
if (args is ["--help", ..])
{
    Console.WriteLine(Help);
    return 0;
}

if (GameFolders.FindContent() is var content && !Directory.Exists(content))
{
    Console.Error.WriteLine($"Clipcaster needs its content folder, and there is none at {content}.");
    return 1;
}

// First of all, since the window has content read while it opens.
ClipcasterGame.SetUp();
// Each flag is cut off only when it stands first, so --gallery --log leaves --log over and ends in
// the help text.
bool logsAll = args is ["--log", ..];
if (logsAll)
    args = args[1..];
bool gallery = args is ["--gallery", ..];
if (gallery)
    args = args[1..];
Visit? visit = null;
if (args is ["--visit", var scene, .. var rest])
{
    // Read before the window opens, and so outside the try around Show, which is why a slip is
    // caught here as well.
    try
    {
        visit = ReadVisit(scene, new ViewerOptions(rest, "day hour weather channel meet talk mission card"));
    }
    catch (OptionException slip)
    {
        return Refuse(slip.Message);
    }
    // Options end at the first word without an equals sign: hour=23 --film a b leaves --film a b
    // for Show.
    args = [.. rest.SkipWhile(option => option.Contains('='))];
}

// These play a game of their own, away from the player's saves.
string? saves = gallery || visit != null || args is ["--icons" or "--tour", ..] ? Directory.CreateTempSubdirectory("clipcaster-gallery").FullName : null;
// Runs as the process ends, when a normal return has already disposed of the host.
if (saves != null)
    AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(saves, recursive: true);
var folders = saves == null ? null : GameFolders.Default() with { Saves = saves };
// The opening sign is only for a plain start with the player's own saves.
using var host = WindowHost.Open("Clipcaster", out string problem, folders, sign: args is [] && saves == null ? DesktopEntry.Sign : null);
if (host == null)
{
    Console.Error.WriteLine(problem);
    return 1;
}
host.Log.Written += line =>
{
    if (logsAll || line.Level >= LogLevel.Warning)
        Console.Error.WriteLine($"{line.Level}: {line.Message}");
};
using var icon = DesktopEntry.Icon(host);
WindowHost.SetIcon(icon);
AppDomain.CurrentDomain.UnhandledException += (_, crash) => Console.Error.WriteLine(CrashFile.Write(host, crash.ExceptionObject));
try
{
    return Show();
}
catch (OptionException slip)
{
    return Refuse(slip.Message);
}

int Show()
{
    switch (args)
    {
        case ["--look", var place, .. var options]:
            return PlaceViewer.Show(host, place, new ViewerOptions(options, PlaceViewer.Options));
        case ["--motion", var clips, .. var choices]:
            return MotionViewer.Show(host, clips, new ViewerOptions(choices, MotionViewer.Options));
        case ["--film", var script, var sheet, .. var wishes]:
            // Comes first, so that the film plays in the gallery or visit when one was asked for.
            Start();
            host.FinePictures = wishes is ["fine"];
            return Film.Run(host, script, sheet) ? 0 : 1;
        case ["--icons", var folder, .. var words]:
            var capturer = new ItemImageCapturer(folder, words.FirstOrDefault() ?? "");
            ClipcasterGame.StartTool(host, capturer);
            host.Run();
            Console.WriteLine($"{capturer.Written} pictures are in {folder}.");
            // No portrait at all counts as a failure, as when the word fits no item.
            return capturer.Written > 0 ? 0 : 1;
        case ["--tour", .. var stages]:
            return Tour.Go(host, new ViewerOptions(stages, "only saves"));
        case []:
            Start();
            // A gallery or visit also arrives here with no arguments left, but gets neither the
            // closing question nor an entry on the desktop.
            if (saves == null)
            {
                host.MayClose = ClosingQuestion.MayClose;
                DesktopEntry.Write(icon);
            }
            host.Run();
            return 0;
        default:
            return Refuse(Help);
    }
}

void Start()
{
    // With both asked for, the gallery wins.
    if (gallery)
        ClipcasterGame.StartGallery(host);
    else if (visit != null)
        ClipcasterGame.StartTool(host, visit);
    else
        ClipcasterGame.Start(host);
}

// An option left out keeps its default: day 1, noon, and null for nobody to meet. A new option
// must also go into the list of names where this is called.
static Visit ReadVisit(string place, ViewerOptions options) =>
    new(ViewerOptions.Parse<SceneType>(place))
    {
        Day = options.Value("day", 1),
        Hour = options.Number("hour", 12),
        Weather = options.Value("weather", Weather.SunnyInPhiladelphia),
        Channel = options.Text("channel"),
        Meet = options.Value<ClipcasterID?>("meet", null),
        Talk = options.Text("talk"),
        Mission = options.Text("mission"),
        Card = options.Text("card"),
    };

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
