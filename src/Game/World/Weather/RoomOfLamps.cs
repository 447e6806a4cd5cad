using System.Numerics;

namespace Pellan.Game;

/// <summary>Keeps the light of the lamps below this object within one room: by themselves they would shine through its walls.</summary>
public class RoomOfLamps : Component
{
    /// <summary>Far enough to light the doors that stand in them.</summary>
    static readonly Vector3 IntoTheWalls = new(0.17f);

    /// <summary>Two corners of the room, in this object's space.</summary>
    public Vector3 min, max;

    public override void OnCreate()
    {
        foreach (var lamp in Object.GetAllBelow<Light>(inactive: true)) lamp.Room = (Object, new(min - IntoTheWalls, max + IntoTheWalls));
    }
}
