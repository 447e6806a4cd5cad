/*
 * Covers the boxes of the top floor with sloping slabs, each box on its own. generateRoof picks
 * the boxes from house.nonOutsides, and generateRoofBrushes works out a ridge line and the slopes
 * that run down from it. For each slope, raise makes three brushes, which are appended to
 * roofCutters, corniceCutters and roofs of the house.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>The roof: over each rectangle of the top floor one or two slabs, and cutters that take away the walls above them.</summary>
public static class HouseRoof
{
    const double GableOverhang = 0.35, EavesOverhang = 0.5, Thickness = 0.2;
    /// <summary>Above the floor of the roof storey, for the high shapes.</summary>
    const double HighEaves = 2.6;
    const double CutterHeight = 10;

    extension(HouseGeometry house)
    {
        public void generateRoof()
        {
            foreach (var box in house.nonOutsides)
                if (box.floorIndex == house.grid.floors - 1) house.generateRoofBrushes(box);
        }

        /// <summary>The ridge follows the longer side.</summary>
        public void generateRoofBrushes(Brush box)
        {
            box.recalcMyBounds();
            var bb = box.myBB;
            var type = house.settings.lastFloorRoofType;
            // The level axes are 0 and 2, so 2 - along is the other one.
            int along = bb.getLargestAxisExceptY(), across = 2 - along;
            double low = bb.mins[across], high = bb.maxs[across], middle = (low + high) / 2;
            (double ridge, double[] eaves) shape = type switch
            {
                RoofType.ShapeV => (middle, [high, low]),
                RoofType.ShapeVOnlyRight => (middle, [low]),
                RoofType.ShapeVOnlyLeft => (middle, [high]),
                RoofType.ShapeRight or RoofType.ShapeRightHigh => (high, [low]),
                RoofType.ShapeLeft or RoofType.ShapeLeftHigh => (low, [high]),
                _ => (middle, []),
            };
            double eavesHeight = bb.mins.y + (type is RoofType.ShapeRightHigh or RoofType.ShapeLeftHigh ? HighEaves : 0);
            var start = new dVec3 { [along] = bb.mins[along] - GableOverhang, [across] = shape.ridge, y = bb.maxs.y };
            var end = start;
            end[along] = bb.maxs[along] + GableOverhang;

            var roof = house.mats.add("roof", own => own.tryToFindRoofMat());
            var underRoof = house.mats.add("under roof", own => own.tryToFindUnderRoofMat());
            foreach (double eaves in shape.eaves)
            {
                // From the ridge to the eaves, without overhang. A ShapeV box 6 m wide and 3 m
                // high gives (3, -3) and (-3, -3).
                var down = new dVec3 { [across] = eaves - shape.ridge, y = eavesHeight - start.y };
                house.roofCutters.Add(raise(start, end, down, CutterHeight));
                // Lengthens the slope in its own direction, so the pitch stays: (3, -3) becomes
                // about (3.35, -3.35).
                var withOverhang = down + down.getNormalized() * EavesOverhang;
                house.corniceCutters.Add(raise(start, end, withOverhang, CutterHeight));
                var slab = raise(start, end, withOverhang, Thickness);
                slab.setAllSidesMaterial(roof);
                // Has to follow setAllSidesMaterial, which would paint over it. The point lies one
                // metre below the middle of the ridge.
                slab.setFacingSidesMaterial((start + end) / 2 - dVec3.up, underRoof);
                house.roofs.Add(slab);
            }
        }
    }

    /// <summary>The solid above a slope that runs down from the ridge.</summary>
    static Brush raise(dVec3 ridgeStart, dVec3 ridgeEnd, dVec3 down, double height)
    {
        // The height is measured upright, not square to the slope: a slab of 0.2 at 45 degrees is
        // about 0.14 thick.
        dVec3[] slope = [ridgeStart, ridgeEnd, ridgeEnd + down, ridgeStart + down];
        return Brush.fromTwoFrames(slope, Array.ConvertAll(slope, p => p + dVec3.up * height));
    }
}
