/*
 * Finds room for furniture, either with its back to a wall or in the middle of the floor. A
 * template is measured first; then its box is tried against the outline, the pieces already there,
 * the zones of doors, windows and stairs, the holes cut in the house, and last the way through the
 * room. A box that passes goes to addFurniture, which clones the template and records the box in
 * the room. Later pieces and sockets find that space taken, so the order of calls decides who gets
 * it.
 */
using System.Numerics;
using Pellan.Geometry;
using static Pellan.Game.HouseQueries;
using static Pellan.Game.RoomOutlines;

namespace Pellan.Game;

/// <summary>Finds a free place for a piece of furniture, by the box around it. Everything lies in the space of the house.</summary>
public static class FurniturePlacing
{
    const int WallsToTry = 15, PlacesOnAWall = 5;
    /// <summary>Metres kept free: beside what a piece slides past, around a table, before windows and stairs.</summary>
    const float Gap = 0.25f;
    const float BeforeDoor = 1;

    extension(HouseGrid house)
    {
        // A new wall is drawn for each try and may come up twice, so false means 15 draws without
        // luck, not that the room is full.
        public bool spawnSingleFurniture_randomTries(HouseGridRoom room, List<Vector3> poly, SceneObject template)
        {
            for (int i = 0; i < WallsToTry; i++)
                if (house.spawnSingleFurniture(room, poly, template, -1)) return true;
            return false;
        }

        /// <summary>
        /// With its back to a wall, or below 0 to any: it starts in the corner where that ends and slides past what is in the way.
        /// </summary>
        public bool spawnSingleFurniture(HouseGridRoom room, List<Vector3> poly, SceneObject template, int baseOfs)
        {
            if (!template || poly.Count == 0) return false;
            // The wall runs from point a to point b, and the next wall begins at b. With normals
            // that look outwards, the normal of that next wall stands in for the direction from a
            // to b.
            int a = (baseOfs < 0 ? Rng.Range(0, poly.Count) : baseOfs) % poly.Count, b = (a + 1) % poly.Count;
            var normals = calcNormalsForPolyXZ(poly);
            Vector3 behind = normals[a], along = normals[b];
            var rotation = Maths.Euler(0, (-behind).Yaw(), 0);
            var shape = measure(template, rotation);
            // The back touches this wall and the side touches the next one. Reach is taken from
            // the template's origin, which need not be the middle of its box.
            var place = poly[b] - behind * reach(shape, behind) - along * reach(shape, along);
            place.Y = room.floorHeight - shape.Min.Y;

            determineAxisAndDirection(along, out int k, out _);
            // Pieces move against along, so where along points down its axis the coordinate grows,
            // and the end to watch is the box's maximum instead of its minimum.
            bool bSlidesUp = along[k] <= 0;
            for (int i = 0; i < PlacesOnAWall; i++)
            {
                var box = new Bounds(shape.Min + place, shape.Max + place);
                if (bSlidesUp ? poly[a][k] < box.Max[k] : box.Min[k] < poly[a][k]) return false;
                // A box flush with the wall has its corners on the outline itself; the overhang
                // this test allows is what lets it pass.
                if (!isBoxInsidePollyInaccurateXZ(poly, box))
                {
                    Log.Info($"ATTEMPT {i} furniture would be outside room!");
                    return false;
                }
                if (!house.collidesAnyFurniture(room, box, out var col))
                {
                    // These two end the search on this wall instead of sliding on. The passage
                    // test comes last because it lays out the whole floor anew.
                    if (house.isCut(box) || house.barsTheWay(room, poly, box)) return false;
                    house.addFurniture(room, template, place, rotation);
                    return true;
                }
                // The slide clears the obstacle and leaves the gap. With along at +x, a box from 3
                // to 4 and an obstacle from 3.5 to 4.2, way is 0.5, the move 0.75, and the box
                // then starts at 2.25 and ends at 3.25.
                float way = bSlidesUp ? col.Max[k] - box.Min[k] : box.Max[k] - col.Min[k];
                place -= along * (way + (way >= 0 ? Gap : -Gap));
            }
            return false;
        }

        public bool spawnCenterTable(HouseGridRoom room, List<Vector3> poly, SceneObject template)
        {
            if (!template || poly.Count == 0) return false;
            var shape = measure(template, Quaternion.Identity);
            var place = BayazitDecomposer.calcCenter(poly) with { Y = room.floorHeight - shape.Min.Y };
            // A table of 1 by 0.6 m needs 1.5 by 1.1 m free. The passage test below takes the bare
            // box, since it keeps a clearance of its own.
            var needed = Bounds.FromCenter(shape.Center + place, shape.Size + new Vector3(2 * Gap, 0, 2 * Gap));
            // Both outline tests are needed: the inside test tolerates some overhang, and a box
            // wholly outside crosses no wall.
            if (SegmentVSBounds2D.checkFor2DCollisionBoundsVsLineLoopXZ(needed, poly) || !isBoxInsidePollyInaccurateXZ(poly, needed)
                || house.isCut(needed) || house.collidesAnyFurniture(room, needed, out _)) return false;
            if (house.barsTheWay(room, poly, new(shape.Min + place, shape.Max + place))) return false;
            house.addFurniture(room, template, place, Quaternion.Identity);
            return true;
        }

        /// <summary>Other pieces count, and the space that doors, windows and stairs need; col is the first of them.</summary>
        public bool collidesAnyFurniture(HouseGridRoom hr, Bounds bb, out Bounds col)
        {
            foreach (var taken in hr.furnitureBounds)
                if ((col = taken).Touches(bb)) return true;
            // Doors claim far more depth than windows, and stairs also claim some height. Each
            // call overwrites col, and the first hit stops the chain, so col holds the box to
            // slide past.
            return meetsOpening(house.geometry.doors, BeforeDoor, 0, bb, out col)
                || meetsOpening(house.geometry.windows, Gap, 0, bb, out col)
                || meetsOpening(house.geometry.stairsUps, Gap, Gap, bb, out col);
        }

        // Tests nothing, so callers must have checked the place. Recording the box is what makes
        // the piece count for all later tests.
        public SceneObject addFurniture(HouseGridRoom room, SceneObject template, Vector3 place, Quaternion rotation)
        {
            var piece = template.Clone(house.lod0);
            (piece.LocalPosition, piece.LocalRotation, piece.IsStatic) = (place, rotation, false);
            piece.SetActive(true);
            var shape = measure(template, rotation);
            room.addToFurnitureList(piece, new(shape.Min + place, shape.Max + place));
            return piece;
        }

        // Built afresh for each question, because the room's pieces change and isBarredBy strikes
        // doors from its own list.
        bool barsTheWay(HouseGridRoom room, List<Vector3> poly, Bounds box) => new RoomPassage(house.geometry, room, poly).isBarredBy(box);

        bool isCut(Bounds box) => house.geometry.isBBIntersectingAnyCSGHole(new(box.Min, box.Max));
    }

    public static bool collidesAnyFurnitureSimple(HouseGridRoom room, Bounds bounds) => room.furnitureBounds.Exists(x => x.Touches(bounds));

    public static bool collidesAnyFurnitureSimple(HouseGridRoom room, Vector3[,] points)
    {
        var around = Bounds.Empty;
        foreach (var p in points) around = around.With(p);
        return collidesAnyFurnitureSimple(room, around);
    }

    /// <summary>The box around a template that stands at the origin. All houses share it, so it gets its pose back.</summary>
    static Bounds measure(SceneObject template, Quaternion rotation)
    {
        // The template itself is moved to be measured, so its pose must be put back before
        // anything else reads it.
        var pose = (template.LocalPosition, template.LocalRotation);
        template.SetPose(Vector3.Zero, rotation);
        var shape = HouseFinishing.calcWorldBoundsForAllChildren(template);
        (template.LocalPosition, template.LocalRotation) = pose;
        return shape;
    }

    static float reach(Bounds shape, Vector3 direction)
    {
        determineAxisAndDirection(direction, out int axis, out bool negative);
        return Math.Abs(findOfs(shape, axis, negative));
    }

    static bool meetsOpening(List<Brush> openings, float across, float above, Bounds bb, out Bounds col)
    {
        foreach (var opening in openings)
        {
            var zone = opening.myBB;
            zone.extendSmallerDimensionsXZ(across);
            zone.extendMaxY(above);
            if ((col = new(zone.mins, zone.maxs)).Touches(bb)) return true;
        }
        col = default;
        return false;
    }
}
