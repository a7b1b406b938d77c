Console.WriteLine("Ostrel");
