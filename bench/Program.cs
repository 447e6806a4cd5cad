switch (args.FirstOrDefault())
{
    case "geometry":
        GeometryBench.Run();
        break;
    case "interface":
        InterfaceBench.Run();
        break;
    default:
        Console.WriteLine("Name a contestant: geometry, interface");
        break;
}
