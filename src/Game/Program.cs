System.Console.WriteLine("Pellan");
