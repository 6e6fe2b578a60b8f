System.Console.WriteLine("Patio");
