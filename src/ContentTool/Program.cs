System.Console.WriteLine("Clipcaster content");
