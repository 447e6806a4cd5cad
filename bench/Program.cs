switch (args.FirstOrDefault())
{
    case "geometry":
        GeometryBench.Run();
        break;
    default:
        Console.WriteLine("Name a contestant: geometry");
        break;
}
