/*
 * Builds stairs, ramps, beams and ladders into the stairwell boxes of a house. The overloads of
 * generateStairs narrow the job step by step: from a box with its optional stairsDef, to bounds
 * with an axis and a direction, to a Flight that the shape methods share. Those methods collect
 * triangles in a mesh that addWoodenPart turns into a part of the near model or, if the settings
 * ask for brushes, hand solids to addFitting. A flight also leaves an exit in house.stairExits,
 * which generateStairsList empties first; ladders leave none.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Fills the stairwells of a house with something to climb.</summary>
public static class HouseStairs
{
    /// <summary>Metres of floor before the first step.</summary>
    const double SpaceBefore = 1.5;
    const double StepHeight = 0.2, LeastTread = 0.05;
    /// <summary>Of a ramp or beam, measured upright at its top and level at its foot.</summary>
    const double Thickness = 0.4;
    const double BeamWidth = 0.2, BeamsApart = 1, SlabDepth = 0.4, SlabThickness = 0.07;
    const double LadderMargin = 0.2, RungsEachMetre = 4;
    const float RailRadius = 0.05f, RungRadius = 0.02f;

    /// <summary>One side of a flight and the way across to the other; the normal points from the top to the foot.</summary>
    readonly record struct Flight(dVec3 Top, dVec3 Foot, dVec3 Across, dVec3 Normal, int Steps)
    {
        /// <summary>Whether faces that are listed for a flight that descends along +x have to be turned round.</summary>
        public bool Mirrored => Normal.x < 0 || Normal.z > 0;
    }

    extension(HouseGeometry house)
    {
        public void generateStairsList(List<Brush> stairsUps)
        {
            house.stairExits.Clear();
            foreach (var box in stairsUps) house.generateStairs(box, StairStyle.SimpleStairs);
        }

        public void generateStairs(Brush br, StairStyle style)
        {
            bool bReverse = false;
            if (br.stairsDef)
            {
                Log.Info("Stairs def found for brush!");
                (style, bReverse) = (br.stairsDef.style, br.stairsDef.bReverseDirection);
            }
            var around = house.gridWithStairsReplaced[br.nodeGroup.x, br.nodeGroup.y, br.floorIndex];
            Log.Info($"GenerateStairs: celltype {around} style {style}");
            var bb = br.getBounds();
            // Outdoors on the lowest floor the flight begins lower by the height of the
            // foundation. This has to come before the steps are counted, as their number goes by
            // the height.
            if (around == GridCellType.Outside && br.floorIndex == 0) bb.mins.y -= house.settings.foundationHeight;
            // In a rectangle hardly longer than the space before it, the flight would be a wall, or stand outside its hole.
            bool bShort = bb.getSizes()[bb.getLargestAxisExceptY()] - SpaceBefore < LeastTread * stepsIn(bb.getSizes().y, StepHeight);
            // A flight 3 m high has 15 steps and needs 0.75 m of treads, so a box shorter than
            // 2.25 m gives up the space and uses its whole length.
            house.generateStairs(bb, style, bReverse, bShort ? 0 : SpaceBefore, 0, StepHeight);
        }

        /// <summary>Along the longer side, with the top at its low end unless reversed. Ladders stand at the low end of x.</summary>
        public void generateStairs(dBounds bb, StairStyle style, bool bReverse, double preStairsSpace, double postStairsSpace,
            double desiredStepHeight)
        {
            int axis = bb.getSizes().x > bb.getSizes().z + 1e-6 ? 0 : 2;
            var normal = HouseBoxes.unitAlong(axis) * (bReverse ? -1 : 1);
            if (style == StairStyle.Ladder) house.generateLadder(bb, 0, true);
            else house.generateStairs(bb, normal, axis, style, preStairsSpace, postStairsSpace, desiredStepHeight);
        }

        public void generateStairs(dBounds bb, dVec3 normal, int axis, StairStyle style, double preStairsSpace, double postStairsSpace,
            double desiredStepHeight)
        {
            // Both points lie on the low side across the flight, and Across leads to the other
            // side. In a box 5 m along x, 2 m wide and 3 m high, with normal +x and 1.5 m of
            // space, Top is (0, 3, 0), Foot (3.5, 0, 0) and Across (0, 0, 2).
            dVec3 top = bb.mins with { y = bb.maxs.y }, foot = bb.mins, size = bb.getSizes();
            if (normal[axis] > 0) foot[axis] = bb.maxs[axis];
            else top[axis] = bb.maxs[axis];
            var flight = new Flight(top, foot - normal * preStairsSpace, new() { [2 - axis] = size[2 - axis] }, normal,
                stepsIn(size.y, desiredStepHeight));

            var exit = new dBounds(top, top + flight.Across);
            exit.extendY(0.75);
            exit.extendAxis(axis, 0.5);
            house.stairExits.Add(exit);

            var mesh = new ProceduralGeneratorLibrary();
            switch (style)
            {
                case StairStyle.SimplestPlastform: house.addRamp(mesh, flight); break;
                case StairStyle.SimpleStairs: house.addSolidSteps(mesh, flight, postStairsSpace); break;
                case StairStyle.SingleBeamOnly or StairStyle.SingleBeamAndSteps: house.addBeam(mesh, flight, 0); break;
                case StairStyle.DoubleBeamOnly or StairStyle.DoubleBeamAndSteps:
                    house.addBeam(mesh, flight, -BeamsApart / 2);
                    house.addBeam(mesh, flight, BeamsApart / 2);
                    break;
            }
            if (style is StairStyle.SingleBeamAndSteps or StairStyle.DoubleBeamAndSteps) house.addSlabs(flight);
            // A flight made of brushes leaves the mesh without points, and addWoodenPart then adds
            // nothing.
            house.addWoodenPart(mesh, style.ToString(), HousePartParent.Near);
        }

        /// <summary>At one end of a rectangle.</summary>
        public void generateLadder(dBounds bb, int axis, bool bReverse)
        {
            dVec3 first = bb.mins, across = HouseBoxes.unitAlong(2 - axis);
            // bReverse stands for the low end of the axis; the normal turns with it and so points
            // out of the rectangle at either end.
            if (!bReverse) first[axis] = bb.maxs[axis];
            var second = first + across * bb.getSizes()[2 - axis];
            var normal = HouseBoxes.unitAlong(axis) * (bReverse ? -1 : 1);
            house.generateLadder(first + across * LadderMargin, second - across * LadderMargin, bb.getSizes().y, normal);
        }

        /// <summary>Between two points at the foot of a wall; the normal points into that wall.</summary>
        public void generateLadder(dVec3 baseA, dVec3 baseB, double h, dVec3 normal)
        {
            if (house.settings.bUseBrushesForLadders) return;
            // Moves the middle of each rail out by its radius, so that it touches the wall instead
            // of sinking into it.
            dVec3 a = baseA - normal * RailRadius, b = baseB - normal * RailRadius;
            var mesh = new ProceduralGeneratorLibrary();
            mesh.addBeamFromTo(a, a + dVec3.up * h, 4, RailRadius, true);
            mesh.addBeamFromTo(b, b + dVec3.up * h, 4, RailRadius, true);
            double span = h - 2 * LadderMargin;
            // Rounded down: a ladder of 3 m has a span of 2.6 m and 10 rungs 0.26 m apart, from
            // 0.2 to 2.54 m. With a span under 0.25 m there are none, and the division in the loop
            // is not reached.
            int rungs = (int)(span * RungsEachMetre);
            for (int i = 0; i < rungs; i++)
            {
                var lift = dVec3.up * (LadderMargin + span / rungs * i);
                mesh.addBeamFromTo(a + lift, b + lift, 4, RungRadius, false);
            }
            house.addWoodenPart(mesh, "ladder", HousePartParent.Near);
        }

        void addBeam(ProceduralGeneratorLibrary mesh, Flight f, double fromMiddle)
        {
            var sideways = f.Across.getNormalized();
            double width = Math.Min(BeamWidth, f.Across.len());
            // fromMiddle leads to the middle of the beam, hence half the width is taken off. On a
            // flight 2 m wide, -0.5 gives a beam from 0.4 to 0.6 m.
            var shift = f.Across / 2 + sideways * (fromMiddle - width / 2);
            house.addRamp(mesh, f with { Top = f.Top + shift, Foot = f.Foot + shift, Across = sideways * width });
        }

        void addRamp(ProceduralGeneratorLibrary mesh, Flight f)
        {
            dVec3 belowTop = f.Top - dVec3.up * Thickness, behindFoot = f.Foot - f.Normal * Thickness;
            dVec3[] upper = [f.Top, f.Top + f.Across, f.Foot + f.Across, f.Foot];
            dVec3[] lower = [belowTop, belowTop + f.Across, behindFoot + f.Across, behindFoot];
            if (house.settings.bUseBrushesForStairs)
            {
                house.addFitting(Brush.fromTwoFrames(upper, lower), house.mats.wood);
                return;
            }
            // Opposite faces list their corners the same way round, so one of each pair has the
            // flag inverted. The upright end at the top and the flat one at the foot get no quad.
            mesh.addQuad(f.Mirrored, upper[0], upper[1], upper[2], upper[3]);
            mesh.addQuad(!f.Mirrored, lower[0], lower[1], lower[2], lower[3]);
            mesh.addQuad(f.Mirrored, upper[0], upper[3], lower[3], lower[0]);
            mesh.addQuad(!f.Mirrored, upper[1], upper[2], lower[2], lower[1]);
        }

        void addSlabs(Flight f)
        {
            var half = (f.Normal * SlabDepth + dVec3.up * SlabThickness + f.Across) / 2;
            for (int i = 0; i < f.Steps; i++)
            {
                // The first slab is centred level with the top, the last one rise above the foot.
                var center = dVec3.lerp(f.Top, f.Foot, (double)i / f.Steps) + f.Across / 2;
                house.addFitting(Brush.brushFromBounds(center - half, center + half), house.mats.wood);
            }
        }

        /// <summary>The last tread is longer by the landing.</summary>
        void addSolidSteps(ProceduralGeneratorLibrary mesh, Flight f, double landing)
        {
            Log.Info($"Stairs will have {f.Steps} steps");
            if (f.Steps == 0) return;
            // The dot product measures the level distance alone. With 3 m of height, 4.5 m of
            // length, 15 steps and no landing, rise is 0.2 and run 0.3.
            double run = ((f.Foot - f.Top).dotProduct(f.Normal) - landing) / f.Steps, rise = (f.Top.y - f.Foot.y) / f.Steps;
            List<dVec3> profile = [f.Foot];
            for (int i = 0; i < f.Steps; i++)
            {
                profile.Add(profile[^1] + dVec3.up * rise);
                // Ending on Top itself gives the last tread the landing, and drops the rounding
                // summed up on the way.
                profile.Add(i == f.Steps - 1 ? f.Top : profile[^1] - f.Normal * run);
            }
            // Odd entries of the profile are the front edges of treads, and the entry after each
            // is the back edge. As brushes, each step is a box that reaches down to the foot.
            if (!house.settings.bUseBrushesForStairs) addProfile(mesh, f, profile);
            else
                for (int i = 1; i < profile.Count; i += 2)
                    house.addFitting(Brush.brushFromBounds(profile[i], (profile[i + 1] + f.Across) with { y = f.Foot.y }), house.mats.wood);
        }
    }

    /// <summary>Three and a half steps are four, whatever the rounding.</summary>
    static int stepsIn(double height, double stepHeight) => (int)(height / stepHeight + 0.501);

    /// <summary>Two sides as fans around the point below the top, the back, and each riser and tread.</summary>
    static void addProfile(ProceduralGeneratorLibrary mesh, Flight f, List<dVec3> profile)
    {
        var below = f.Top with { y = f.Foot.y };
        for (int side = 0; side < 2; side++)
        {
            int first = mesh.points.Count;
            var shift = f.Across * side;
            // Straight lines from below reach the whole stepped outline without leaving it, so the
            // fan fills the side exactly. As == binds before ^, the second side is turned round
            // against the first.
            for (int i = 1; i < profile.Count; i++)
                mesh.addTriangle(f.Mirrored ^ side == 1, profile[i] + shift, profile[i - 1] + shift, below + shift);
            mesh.calcPlaneTexCoords(first, mesh.points.Count);
        }
        mesh.addQuad(f.Mirrored, below, below + f.Across, f.Top + f.Across, f.Top);
        for (int i = 1; i < profile.Count; i++)
        {
            mesh.addQuad(f.Mirrored, profile[i], profile[i] + f.Across, profile[i - 1] + f.Across, profile[i - 1]);
            // Concerns the quad just added, the last four points.
            mesh.calcPlaneTexCoords(mesh.points.Count - 4, mesh.points.Count);
        }
    }
}
