Console.WriteLine("Ombrix");
