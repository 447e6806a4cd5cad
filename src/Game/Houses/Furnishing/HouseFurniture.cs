/*
 * Turns the type of a room into a list of templates and hands them, one after another, to the
 * placing code. What comes first has the free choice of space, and later pieces must fit around
 * it. Results are ignored: a piece that finds no place, or a template the map lacks, is simply
 * left out. Types without a case stay empty.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Which pieces a room gets, by its type. <see cref="FurniturePlacing"/> finds their places.</summary>
public static class HouseFurniture
{
    public static FurnitureList getFurnitureList() => World.First<FurnitureList>();

    extension(HouseGrid house)
    {
        public void spawnRoomFurniture(HouseGridRoom room, List<Vector3> polyToUse, FurnitureList fl)
        {
            var type = room.getFirstRoomType();
            // Drawn anew on each call, so a room that is furnished in several rounds can get
            // kitchen pieces in one and bathroom pieces in another.
            if (type == RoomType.BathroomOrKitchen) type = Rng.Range(0, 10) < 6 ? RoomType.Kitchen : RoomType.Bathroom;
            switch (type)
            {
                case RoomType.Bathroom:
                    house.spawnRoomFurniture_bathroom(room, polyToUse, fl);
                    break;
                case RoomType.Kitchen or RoomType.Kitchen_NoTilesTexture:
                    house.spawnRoomFurniture_kitchen(room, polyToUse, fl);
                    break;
                case RoomType.LivingRoom:
                    house.spawnRoomFurniture_livingRoom(room, polyToUse, fl);
                    break;
                case RoomType.ModernOffice:
                    house.spawnEach(room, polyToUse, officeSet(fl));
                    break;
                case RoomType.LockerRoom:
                    house.spawnEach(room, polyToUse, Enumerable.Range(0, Rng.Range(3, 8)).Select(_ => fl.getRandomLockerTemplate()));
                    break;
                case RoomType.SnackMachinesRoom:
                    house.spawnEach(room, polyToUse, [fl.vendingMachineSnacks, fl.vendingMachineDrinks]);
                    break;
            }
        }

        public void spawnRoomFurniture_bathroom(HouseGridRoom room, List<Vector3> polyToUse, FurnitureList fl)
        {
            // Counts calls, not rooms or placed pieces: a second round in the same room adds one
            // more.
            house.stat_rooms_bathroom++;
            house.spawnEach(room, polyToUse,
                [fl.getRandomToiletTemplate(), fl.getRandomSinkTemplate(), fl.bathtub, fl.getRandomWashingMachine()]);
        }

        public void spawnRoomFurniture_kitchen(HouseGridRoom room, List<Vector3> polyToUse, FurnitureList fl)
        {
            house.stat_rooms_kitchen++;
            house.spawnEach(room, polyToUse, [fl.getRandomFridgeTemplate(), fl.industrialSink, fl.desk]);
        }

        /// <summary>Each piece gets one wall to try, so no two living rooms are alike.</summary>
        public void spawnRoomFurniture_livingRoom(HouseGridRoom room, List<Vector3> polyToUse, FurnitureList fl)
        {
            house.stat_rooms_livingRoom++;
            // The table goes first, while the middle is still free; pieces along the walls can
            // slide aside, but a table cannot.
            house.spawnCenterTable(room, polyToUse, fl.getRandomTableSetupTemplate());
            SceneObject[] pieces =
            [
                fl.desk, fl.getRandomTVSetupTemplate(), fl.bed, fl.getRandomCabinetTemplate(), fl.getRandomCabinetTemplate(), fl.sofa,
                fl.getRandomCabinetTemplate(),
            ];
            foreach (var template in pieces) house.spawnSingleFurniture(room, polyToUse, template, -1);
        }

        // The templates may come from a lazy sequence, in which case the random draws for a piece
        // happen only after the one before it was tried. Null entries are harmless, as placing
        // refuses them.
        void spawnEach(HouseGridRoom room, List<Vector3> poly, IEnumerable<SceneObject> templates)
        {
            foreach (var template in templates) house.spawnSingleFurniture_randomTries(room, poly, template);
        }
    }

    /// <summary>
    /// A desk setup opens and closes the list, so the second only gets what space is left. About
    /// one office in two is offered a vending machine, hence either kind in about one of four.
    /// </summary>
    static IEnumerable<SceneObject> officeSet(FurnitureList fl)
    {
        yield return fl.getRandomOfficeDeskSetup();
        if (Rng.Range(0, 100) > 25) yield return fl.getRandomLockerTemplate();
        if (Rng.Range(0, 100) > 75) yield return fl.simplestBookshelf;
        if (Rng.Range(0, 100) > 75) yield return fl.desk;
        // The number is drawn once, before the loop, and not again at each turn.
        for (int left = Rng.Range(0, 4); left > 0; left--) yield return fl.fillingCabinet;
        yield return fl.getRandomOfficeDeskSetup();
        if (Rng.Range(0, 100) > 50) yield return Rng.Range(0, 100) > 50 ? fl.vendingMachineSnacks : fl.vendingMachineDrinks;
    }
}
