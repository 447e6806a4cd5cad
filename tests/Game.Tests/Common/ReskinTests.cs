/*
 * Checks how materials, textures and sprites are exchanged at run time, and that the exchange
 * stays where it belongs. Scenes are written inline, loaded and given a few frames, since the
 * exchange happens as their components start up. The tests then compare what objects wear with
 * what the shared templates and resources still hold, because a change leaking into those would
 * follow the player to other maps. Recoloured and retextured materials come from a store that must
 * return the same copy for the same request.
 */
namespace Pellan.Game.Tests;

public class ReskinTests : GameTest
{
    [Theory]
    [InlineData(MissionSeason.Winter, "TerrainSplatSnow Snow LeavesSnow SnowEffect SnowBlend Standard")]
    [InlineData(MissionSeason.Summer, "TerrainSplat Grass Leaves Standard Standard Standard")]
    public void Winter_reaches_all_that_the_map_builds_after_it_and_nothing_beyond_the_map(MissionSeason season, string expected)
    {
        // The season has to be set before the scene opens, because the map reads it while
        // starting.
        bool winter = (MapDef.curSeason = season) == MissionSeason.Winter;
        open("""
            objects:
            - template: Winter
            - {name: Land, components: [Terrain: {size: [32, 32], layers: [Grass, Dirt]}]}
            - template: Grass_Meadow
            - {name: Crown, active: false, components: [MeshRenderer: {mesh: Cube, materials: [null, Palette_outdoors]}]}
            - {name: Wall, components: [UBrush: {br: box 1 1 1}, BrushMaterials: {defaultMaterial: FieldStones}, BuildBrushOnStart]}
            """);
        // Gets its renderer only in its first frame, so it shows whether winter reaches things
        // built after the scene was loaded.
        var house = new SceneObject("House").Add<RoofInFirstFrame>();
        var tree = Templates.Get("Tree_Pine").GetBelow<Renderer>(inactive: true);
        // Kept for the end, where the tree's template must still have the same materials in either
        // season.
        var summerTree = tree.Materials;
        Frames(10);
        var ground = World.Find("Land").GetBelow<Renderer>(inactive: false).SharedMaterial;
        // In the order of the expected names: ground shader, ground texture, crown, wall, and the
        // two materials of the house. The crown is inactive and has an empty first slot, and
        // neither may stop the exchange.
        string[] found =
        [
            ground.Shader.Name, ground.Get<Texture>("_Splat0").Name, World.AllNamed("Crown")[0].Get<Renderer>().Materials[1].Shader.Name,
            World.Find("Wall").GetBelow<Renderer>(inactive: false).SharedMaterial.Shader.Name,
            .. house.Get<Renderer>().Materials.Select(x => x.Shader.Name),
        ];
        Assert.Equal(expected, string.Join(' ', found));
        Assert.Equal(winter, house.Get<Renderer>().SharedMaterial.Get<Texture>("_Snow"));
        // Each season removes what belongs to the other: winter leaves no grass generator, summer
        // no winter object.
        Assert.Equal((winter, !winter), (World.Find("Winter"), GrassGeneratorForMeshWorld.Singleton));
        Assert.Equal(summerTree, tree.Materials);
        Assert.Same(Shader.Standard, Resources.Get<Material>("RoofTiles").Shader);
    }

    [Fact]
    public void A_map_brings_a_module_of_its_own_that_gives_the_player_other_sleeves()
    {
        SceneFiles.Add("Module_Sleeves", "objects: [components: [ReskinArmsMaterial_SciFi: {mat: RedMaterial}]]");
        SceneFiles.Add("Sleeves", """
            objects:
            - {template: MapBase, set: {MapDef.forcedGameMode: CustomScriptableMode}}
            - {scale: [20, 1, 20], components: [BoxCollider, LoadModuleForMapDef: {sceneName: Module_Sleeves}]}
            - {position: [0, 2, 0], components: [Spawn]}
            """);
        TestMatch.Begin("Sleeves", GameMode.NotSet, takesBonus: false);
        var arms = MovementControllerTarnwick.Singleton.Object.GetAllBelow<GunTarnwickBase>(inactive: true).FindAll(gun => gun.armsVisual);
        // A check over an empty list would pass, so there must be at least one gun with visible
        // arms.
        Assert.NotEmpty(arms);
        Assert.All(arms, gun => Assert.Equal("RedMaterial", gun.armsVisual.Get<Renderer>().SharedMaterial.Name));
    }

    [Fact]
    public void Each_material_has_one_copy_for_each_color_and_texture()
    {
        Material cloth = new(Shader.Standard), red = MaterialReskinnerCache.getColoured(cloth, Color.Red);
        // A difference of a millionth in green counts as the same colour, so rounding errors do
        // not breed new copies.
        Assert.Same(red, MaterialReskinnerCache.getColoured(cloth, Color.Red with { G = Color.Red.G + 1e-6f }));
        var flag = new SceneObject("Flag").Add<MeshRenderer>();
        flag.Materials = [red, null];
        MaterialReskinnerCache.setObjectColor(flag.Object, Color.Green);
        // Red is itself a copy of cloth, yet painting it green leads to cloth's own green copy,
        // not to a copy of a copy. The empty slot stays empty.
        Assert.Equal([MaterialReskinnerCache.getColoured(cloth, Color.Green), null], flag.Materials);
        Assert.Equal((Color.White, Color.Red), (cloth.Color, red.Color));

        Texture first = new(1, 1), second = new(1, 1);
        // The same holds for textures: the second replaces the first and is looked up under the
        // plain cloth.
        var again = MaterialReskinnerCache.getTexed(MaterialReskinnerCache.getTexed(cloth, first), second);
        Assert.Same(MaterialReskinnerCache.getTexed(cloth, second), again);
        Assert.Same(ColourMaterials.registerMaterial(Color.Red), ColourMaterials.registerMaterial(Color.Red));
    }

    [Fact]
    public void A_scene_exchanges_materials_pictures_and_its_sky()
    {
        open("""
            sky: Noon
            objects:
            - name: Statue
              components: [RemapAllMaterialsTo: {target: Stone}, SkyBoxChanger: {mats: Sky_Night}]
              children: [{name: Arm, active: false, components: [MeshRenderer: {materials: [Bricks, Plaster]}]}]
            - name: Hut
              components: [MeshRenderer: {materials: Water}, SetRandomMaterialFromList: {mats: Bricks, meshRenderersToUseOptional: Wall}]
              children: [{name: Wall, components: [MeshRenderer: {materials: [Plaster, Paving]}]}]
            - name: Screen
              components: [Canvas, OnAwakeReskinImage: {oldSprite: UI_Coin_64, newSprite: UI_Gift_64}]
              children: [{name: Coin, components: [Image: {sprite: UI_Coin_64}]}, {name: Map, components: [Image: {sprite: UI_Map_64}]}]
            """);
        Frames();
        // Looks only at the active scene, since templates and other loaded scenes have renderers
        // as well.
        var worn = World.AllLoaded<Renderer>().Where(x => x.Object.Scene == Scenes.Active).SelectMany(x => x.Materials);
        // The statue's inactive arm is changed in both slots. The hut keeps its water because it
        // names the wall as the renderer to use, and there only the first slot changes.
        Assert.Equal(["Stone", "Stone", "Water", "Bricks", "Paving"], worn.Select(x => x.Name));
        Assert.Equal(["UI_Gift_64", "UI_Map_64"], World.Find("Screen").GetAllBelow<Image>(inactive: false).Select(x => x.Sprite.Name));
        Assert.Equal("Night", Sky.Current.Name);

        var (reskin, coin) = (World.First<OnAwakeReskinImage>(), World.Find("Screen").Children[0].Get<Image>());
        // Puts the old picture back, to see that the exchange can be repeated by hand after the
        // start.
        coin.Sprite = reskin.oldSprite;
        reskin.ApplyAllReskinsFromThisSceneObject();
        Assert.Equal("UI_Gift_64", coin.Sprite.Name);
    }

    static void open(string scene)
    {
        SceneFiles.Add("Reskinned", scene);
        Scenes.Load("Reskinned");
        Frames();
    }

    /// <summary>
    /// Adds its renderer in its first frame and not on creation, which makes it a latecomer to the
    /// scene.
    /// </summary>
    sealed class RoofInFirstFrame : Component
    {
        public override void OnFirstFrame() =>
            Object.Add<MeshRenderer>().Materials = [Resources.Get<Material>("RoofTiles"), Resources.Get<Material>("Plaster")];
    }
}
