switch (args.FirstOrDefault())
{
    case "core":
        CoreBench.Run();
        break;
    case "drawing":
        DrawingBench.Run();
        break;
    case "geometry":
        GeometryBench.Run();
        break;
    case "interface":
        InterfaceBench.Run();
        break;
    case "physics":
        PhysicsBench.Run();
        break;
    case "script":
        ScriptBench.Run();
        break;
    case "weapons":
        WeaponsBench.Run();
        break;
    default:
        Console.WriteLine("Name a contestant: core, drawing, geometry, interface, physics, script, weapons");
        break;
}
