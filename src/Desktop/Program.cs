System.Console.WriteLine("Clipcaster");
