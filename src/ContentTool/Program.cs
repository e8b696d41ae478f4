/*
 * Checks the game's content from the command line, or packs it once the check finds nothing, and
 * answers with exit code 0 for success, 1 for slips or a failed pack and 2 for arguments it does
 * not know.
 */
using Clipcaster.Engine.Platform;
using Clipcaster.Game;

using var host = new GameHost();
host.Device.IsDevelopment = true;
switch (args)
{
    case ["check"]:
        return Check();

    case ["pack", var folder]:
        if (Check() != 0)
            return 1;
        // A null answer means that the pack is written.
        if (ContentPack.Write(folder) is not { } problem)
            return 0;
        Console.Error.WriteLine(problem);
        return 1;

    default:
        Console.Error.WriteLine(
            """
            check          reads all content and tells what is wrong with it
            pack FOLDER    checks the content, then writes it into a new folder as the game ships it
            """
        );
        return 2;
}

static int Check()
{
    var errors = ContentCheck.Run();
    foreach (var error in errors)
        Console.Error.WriteLine(error);
    Console.WriteLine(errors.Count == 0 ? "The content is in order." : $"Slips in the content: {errors.Count}.");
    return errors.Count == 0 ? 0 : 1;
}
