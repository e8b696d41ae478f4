System.Console.WriteLine("Clipcaster benchmarks");
