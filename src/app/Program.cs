Console.WriteLine("Vorta Run");
