/*
 * Makes door leaves in two stages. generateDoors works on the geometry alone and stores each leaf
 * as a DoorLeaf; hangDoor later turns it into a scene object on a hinge. After that,
 * matchDoorsToHoles numbers the doors and gives each number to the hole with the same flood index,
 * and matchDoorRefs follows those numbers back to the doors. The hole records must exist before
 * the matching starts.
 */
using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>The shape of a door leaf, with its origin in the middle of the hinged edge, and how far it swings to each side.</summary>
public sealed record DoorLeaf(Mesh Mesh, Vector3 Pivot, int FloodIndex, float Swing);

/// <summary>Door leaves: their meshes, their hinges, and which hole each one closes.</summary>
public static class HouseDoors
{
    const double Thickness = 0.05;
    /// <summary>
    /// In degrees to either side. The leaf hangs in the middle of the wall, so in a frame as deep
    /// as the wall it would turn into the frame beyond a right angle.
    /// </summary>
    const float Swing = 110, SwingInDeepFrame = 89;
    const float Spring = 0.5f, Damper = 1;

    extension(HouseGeometry house)
    {
        /// <summary>A leaf between the four inner corners of a frame.</summary>
        public void generateDoors(Brush br, dVec3[] inner, dVec3 normal, WindowType wType, bool bAlongX)
        {
            var half = normal * Thickness / 2;
            dVec3[] front = Array.ConvertAll(inner, p => p + half), back = Array.ConvertAll(inner, p => p - half);
            var mesh = new ProceduralGeneratorLibrary();
            for (int k = 0; k < 4; k++) mesh.addQuad(!bAlongX, front[k], front[(k + 1) % 4], back[(k + 1) % 4], back[k]);

            // The edge that runs straight down from its first corner to the next. With the corners
            // as quadIn orders them that is edge 1, from inner[1] to inner[2]. Without an upright
            // edge Last throws.
            int hinge = Enumerable.Range(0, 4).Last(k => (inner[k] - inner[(k + 1) % 4]).getNormalized().y > 0.99);
            dVec3 top = inner[hinge], bottom = inner[(hinge + 1) % 4], side = dVec3.up.crossProduct(normal), pivot = (top + bottom) / 2;
            double width = bottom.distance(inner[(hinge + 2) % 4]);
            var uv = Array.ConvertAll(inner, p =>
            {
                double u = (p - top).dotProduct(side) / width;
                // Along x, u runs from 1 at the hinge to 2 at the free edge, otherwise from 0 to
                // 1; v runs from 0 at the top to -1 at the bottom. The picture therefore relies on
                // a texture that repeats.
                return new Vector2((float)(bAlongX ? 1 - u : u), (float)((p.y - top.y) / (top.y - bottom.y)));
            });
            mesh.addQuad(bAlongX, front[3], front[0], front[1], front[2], uv[3], uv[0], uv[1], uv[2]);
            mesh.addQuad(!bAlongX, back[3], back[0], back[1], back[2], uv[3], uv[0], uv[1], uv[2]);
            // Puts the hinge at the origin, which is why hangDoor can place the object at the
            // pivot and anchor the joint at zero.
            mesh.translate(-pivot);
            float swing = wType == WindowType.FrameExceptDown_Large_Door ? SwingInDeepFrame : Swing;
            house.doorLeaves.Add(new(mesh.generateVexaMesh($"Door_{wType}"), pivot, br.floodIndex, swing));
        }
    }

    extension(HouseGrid house)
    {
        /// <summary>On a hinge at the body of the house, with a weak spring that closes it again.</summary>
        public void hangDoor(DoorLeaf leaf, Body houseBody)
        {
            var made = Brush.getSceneObject(leaf.Mesh, [house.tryToFindDoorMat()], leaf.Mesh.Name, false);
            var door = made.Add<Door>();
            door.floodIndex = leaf.FloodIndex;
            Log.Info($"Door flood index: {door.floodIndex}");
            made.LocalPosition = leaf.Pivot;
            made.SetParentLocal(house.lod0);
            made.Add<NavIgnored>();
            made.Add<Body>();
            made.Add<BoxCollider>();
            made.Attach(new HingeJoint
            {
                Connected = houseBody, Collide = false, Anchor = Vector3.Zero, Axis = Vector3.UnitY,
                UseSpring = true, Spring = Spring, Damper = Damper, UseLimits = true, Min = -leaf.Swing, Max = leaf.Swing,
            });
            if (house.plugin) house.plugin.onDoorCreated(house, made, door);
        }

        public void matchDoorsToHoles()
        {
            var doors = house.Object.GetAllBelow<Door>(inactive: true);
            for (int k = 0; k < doors.Count; k++)
            {
                // The number is the door's place among all doors, those switched off included. A
                // door whose flood index has no hole is passed over.
                doors[k].doorIndex = k;
                house.findHoleForFloor(doors[k].floodIndex)?.doorIndex = k;
            }
        }

        public void matchDoorRefs()
        {
            // Works only after matchDoorsToHoles, since until then the holes have no door number
            // to compare.
            foreach (var door in house.Object.GetAllBelow<Door>(inactive: true))
                house.doorInfos.Find(hole => hole.doorIndex == door.doorIndex)?.doorRef = door;
        }
    }
}
