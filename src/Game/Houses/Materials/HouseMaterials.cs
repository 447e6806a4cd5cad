namespace Pellan.Game;

/// <summary>Where a house finds a material: in its own override, else in the map's lists, else nowhere.</summary>
public static class HouseMaterials
{
    extension(HouseGrid house)
    {
        public static TestHouseMaterials tryToFindTestHouseMats()
        {
            // The object is found by the name of the class, so renaming the class without the
            // object in the map loses all the fallbacks.
            var named = World.Find(nameof(TestHouseMaterials));
            return named ? named.Get<TestHouseMaterials>() : null;
        }

        public static RoomTypeDef findRoomTypeDef(RoomType type)
        {
            var defs = RoomTypeDefs.find();
            return defs ? defs.findDefForType(type) : null;
        }

        public Material tryToFindWallMat() => house.find(own => own.mat_wall, map => map.bricks1);
        public Material tryToFindFoundationMat() => house.find(own => own.mat_foundation, map => map.bricks1);
        public Material tryToFindWoodenFloorMat() => house.find(own => own.mat_woodenFloor, map => map.woodenFloor);
        public Material tryToFindCeilingMat() => house.find(own => own.mat_ceiling, map => map.ceiling);
        public Material tryToFindTapestryMat() => house.find(own => own.mat_tapestry, map => map.tapestry);
        // Where the map offers a list, each call draws anew: this and tryToFindClearConcreteMat
        // can return different materials from the same list. Keep the result if one material is to
        // be used throughout.
        public Material tryToFindConcreteMat() => house.find(own => own.mat_concrete, map => Rng.Pick(map.concreteMats));
        public Material tryToFindConcreteBareDirtyMat() => house.find(own => own.mat_bareDirtConcretee, map => map.concreteBareDirty);
        public Material tryToFindWoodMat() => house.find(own => own.mat_wood, map => map.woodenFloor);
        public Material tryToFindGlassMat() => house.find(own => own.mat_glass, map => Rng.Pick(map.glassMaterials));
        public Material tryToFindRoofMat() => house.find(own => own.mat_roof, map => Rng.Pick(map.roofMaterials));
        public Material tryToFindUnderRoofMat() => house.find(own => own.mat_underRoof, map => Rng.Pick(map.underRoofMaterials));
        public Material tryToFindClearConcreteMat() => house.find(own => own.mat_clearConcretee, map => Rng.Pick(map.concreteMats));
        public Material tryToFindDoorMat() => house.find(own => own.mat_door, map => Rng.Pick(map.entranceDoorMaterials));

        Material find(Func<HouseMatsOverride, Material> slot, Func<TestHouseMaterials, Material> ofMap)
        {
            // A slot that is set ends the search here, before ofMap runs, so it costs no random
            // draw.
            if (house.hmo && slot(house.hmo)) return slot(house.hmo);
            var map = HouseGrid.tryToFindTestHouseMats();
            return map ? ofMap(map) : null;
        }
    }
}
