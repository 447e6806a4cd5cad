using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Saved games: a header, the player's block, and that of the vehicle in which he sits. Loading has two halves: the header names the
/// map, and when that map puts everybody in, it reads on. docs/places/town.md has the bytes.
/// </summary>
public static class SaveLoad_Slots
{
    const int Version = 1, Slots = 10;

    /// <summary>Stands behind the header of the slot that is being loaded.</summary>
    public static BinaryReader saved_reader;

    static MovementControllerTarnwick player => MovementControllerTarnwick.Singleton;

    public static string saveName2SavePath(string name) => Storage.PathOf($"{name}.sav");
    public static string saveIndex2SavePath(int i) => saveName2SavePath($"slot{i}");
    public static bool isReadingGame() => saved_reader != null;

    public static void saveGame(int slotIndex)
    {
        var bytes = new MemoryStream();
        var bw = new BinaryWriter(bytes);
        bw.Write(Version);
        bw.Write("Somewhere");
        bw.Write(DateTime.Now.ToBinary());
        bw.Write(MapDef.curSceneName);
        player.writeTo(bw);
        bw.Write((bool)player.curVeh);
        if (player.curVeh) player.curVeh.writeTo(bw);
        if (Storage.Write(fileOf(slotIndex), bytes.ToArray())) Log.Info($"Wrote {bytes.Length} to {saveIndex2SavePath(slotIndex)}");
        else MessageBoxYesNoAd.inform("The game could not be saved. The disk may be full or locked.");
    }

    /// <summary>True when there is nothing to read.</summary>
    public static bool readSlotParams(int slot, out DateTime dt, out string locationDescForUser)
    {
        (dt, locationDescForUser) = (DateTime.MinValue, "");
        if (beginReading_BinaryReader(slot) is not { } br) return true;
        try
        {
            (locationDescForUser, dt, _) = readHeader(br);
            return false;
        }
        catch (Exception e) when (isDamage(e)) { return true; }
    }

    public static void loadGame(int slotIndex)
    {
        if (beginReading_BinaryReader(slotIndex) is not { } br) return;
        string scene;
        try { scene = readHeader(br).scene; }
        catch (Exception e) when (isDamage(e))
        {
            reportDamage(e);
            tellDamage();
            return;
        }
        if (!isMap(scene))
        {
            UICanvasLoadingScreen.tellUnknownPlace();
            return;
        }
        if (!UICanvasLoadingScreen.showLoadingScreenAndLoadScene(scene)) return;
        MapDef.resetMatchSetUp();           // a slot holds no mode: it is played in the map's own
        saved_reader = br;
    }

    /// <summary>False for a damaged slot, of which nothing is taken over.</summary>
    public static bool continueLoadingGame()
    {
        var br = saved_reader;
        saved_reader = null;
        try { SlotCheck.checkBlocks(br); }
        catch (Exception e) when (isDamage(e))
        {
            reportDamage(e);
            return false;
        }
        player.readFrom(br);
        if (br.ReadBoolean()) loadVehicle((VehicleKind)br.ReadInt32(), br);
        return true;
    }

    /// <summary>The player, who may be answering the map's first question.</summary>
    public static void tellDamage() => MessageBoxYesNoAd.informNext("This saved game is damaged and cannot be loaded.");

    public static void deleteAllSaveSlots()
    {
        for (int i = 0; i < Slots; i++) Storage.Delete(fileOf(i));
    }

    public static MemoryStream beginReading_MemoryStream(int i)
    {
        if (Storage.Read(fileOf(i)) is { } bytes) return new(bytes);
        Log.Info($"beginReadingGame: failed to open {saveIndex2SavePath(i)}");
        return null;
    }

    public static BinaryReader beginReading_BinaryReader(int i) => beginReading_MemoryStream(i) is { } bytes ? new(bytes) : null;

    public static void WriteVec3(BinaryWriter bw, Vector3 v) => write(bw, v.X, v.Y, v.Z);
    public static void WriteQuat(BinaryWriter bw, Quaternion q) => write(bw, q.X, q.Y, q.Z, q.W);
    public static void WriteColor(Color c, BinaryWriter bw) => write(bw, c.A, c.B, c.R, c.G);

    public static void WriteTransform(BinaryWriter bw, SceneObject t)
    {
        WriteVec3(bw, t.Position);
        WriteQuat(bw, t.Rotation);
    }

    public static Vector3 ReadVec3(BinaryReader br) => new(br.ReadSingle(), br.ReadSingle(), br.ReadSingle());
    public static Quaternion ReadQuat(BinaryReader br) => new(ReadVec3(br), br.ReadSingle());
    public static void ReadTransform(BinaryReader br, SceneObject t) => t.SetPose(ReadVec3(br), Quaternion.Normalize(ReadQuat(br)));

    public static Color ReadColor(BinaryReader br)
    {
        float a = br.ReadSingle(), b = br.ReadSingle();
        return new(br.ReadSingle(), br.ReadSingle(), b, a);
    }

    static string fileOf(int slot) => $"slot{slot}.sav";
    static bool isDamage(Exception e) => e is IOException or InvalidDataException or FormatException or ArgumentException;
    static bool isMap(string scene) => BundlesManager.Singleton.hasMapAvailable(scene) || SceneFiles.Holds<MapDef>(scene);

    static void reportDamage(Exception e) => Log.Error($"The saved game is damaged: {e.Message}");

    static void write(BinaryWriter bw, params ReadOnlySpan<float> numbers)
    {
        foreach (float number in numbers) bw.Write(number);
    }

    static (string place, DateTime time, string scene) readHeader(BinaryReader br)
    {
        br.ReadInt32();         // the version: there is only one
        return (br.ReadString(), DateTime.FromBinary(br.ReadInt64()), br.ReadString());
    }

    /// <summary>Who saved in a tank, or in a map without traffic, goes on on foot.</summary>
    static void loadVehicle(VehicleKind kind, BinaryReader br)
    {
        var vehicle = RoadsManager.Singleton ? RoadsManager.Singleton.instantiateCar(kind) : null;
        if (!vehicle) return;
        vehicle.vehicleKind = kind;
        if (vehicle is CarNew car) car.initCarNewIfNeeded();
        vehicle.readFrom(br);
        vehicle.Object.SetActive(true);
        player.warpToVehicle(vehicle);
    }
}
