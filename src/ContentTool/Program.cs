using Clipcaster.ContentTool;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Data;

using var host = new GameHost();
host.Device.IsDevelopment = true;
switch (args)
{
    case ["check"]:
        return ContentCheck.Run(host);

    case ["pack", var folder]:
        if (ContentCheck.Run(host) != 0)
            return 1;
        DAOLoader.Pack(folder);
        return 0;

    default:
        Console.Error.WriteLine(
            """
            check          reads all content and tells what is wrong with it
            pack FOLDER    checks the content, then writes the tables as the game ships them
            """
        );
        return 2;
}
