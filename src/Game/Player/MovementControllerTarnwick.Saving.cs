using System.Numerics;

namespace Pellan.Game;

// His block of a saved game: where he stands, what he carries, what he holds. His health is not kept.
public partial class MovementControllerTarnwick
{
    public void writeTo(BinaryWriter bw)
    {
        SaveLoad_Slots.WriteTransform(bw, Object);
        inv.writeTo(bw);
        bw.Write(curWeaponIndex);
    }

    public void readFrom(BinaryReader br)
    {
        setPosition(SaveLoad_Slots.ReadVec3(br), false);
        Object.Rotation = Quaternion.Normalize(SaveLoad_Slots.ReadQuat(br));
        rotation.Y = getYaw();
        inv.readFrom(br);
        onInvModified();
        activateWeapon(br.ReadInt32());
        doRotationFromRotationValue();
    }
}
