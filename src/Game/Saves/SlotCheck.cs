namespace Pellan.Game;

/// <summary>A slot has no checksum, so it is read through once, with no effect, before anything is taken over.</summary>
static class SlotCheck
{
    const float Farthest = 100_000;     // metres

    /// <summary>Throws at the first thing that no game can have written. Otherwise the reader is left where it was.</summary>
    public static void checkBlocks(BinaryReader br)
    {
        long start = br.BaseStream.Position;
        checkPose(br);
        int slots = br.ReadInt32();
        demand(slots >= 0, "number of things");
        for (int i = 0; i < slots; i++) demand(Enum.IsDefined((ItemType)br.ReadInt32()) && br.ReadInt32() >= 0, "thing");
        br.ReadInt32();         // the weapon in hand: any number comes to one
        if (br.ReadBoolean()) checkVehicle(br);
        demand(isAtEnd(br), "length");
        br.BaseStream.Position = start;
    }

    static void checkVehicle(BinaryReader br)
    {
        var kind = (VehicleKind)br.ReadInt32();
        checkPose(br);
        if (!RoadsManager.isTrafficKind(kind) && isAtEnd(br)) return;       // a tank has no looks
        br.ReadString();
        demand(br.ReadInt32() >= -1 && br.ReadInt32() >= -1, "roof or spoiler");
        int wheels = br.ReadInt32();
        demand(!WheelsManager.Singleton || WheelsManager.getWheelsByIndexSafe(wheels), "kind of wheels");
        for (int i = 0; i < 4; i++) demand(br.ReadSingle() is >= 0 and <= 1, "colour");
    }

    static void checkPose(BinaryReader br) => demand(
        SaveLoad_Slots.ReadVec3(br).Length() < Farthest && SaveLoad_Slots.ReadQuat(br).Length() is > 0.99f and < 1.01f, "place");

    static bool isAtEnd(BinaryReader br) => br.BaseStream.Position == br.BaseStream.Length;

    static void demand(bool holds, string what)
    {
        if (!holds) throw new InvalidDataException($"an impossible {what}");
    }
}
