/*
 * Runs the actions that change a level's objects in bulk and checks what is left in the world. A
 * test hands the YAML of a few objects to open, which loads them as a running scene, then finds
 * the components through World and calls their methods directly. Where objects or components are
 * removed, Frames usually runs before the check so that the removal has taken effect. Several
 * actions are called on one component but reach others of its kind in the scene, and some are
 * called twice to show that repeating them adds nothing.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What authors have done to props, ground and doors by name.</summary>
public class LevelActionTests : GameTest
{
    /// <summary>
    /// The text must begin with a list item at the left margin, because it is put directly below
    /// the "objects:" key.
    /// </summary>
    static void open(string objects)
    {
        SceneFiles.Add("Workbench", "objects:\n" + objects);
        OpenAndRun("Workbench");
    }

    [Fact]
    public void Street_props_get_a_trunk_or_a_hull_lose_their_bodies_and_are_all_removed()
    {
        open("""
            - {name: Tree, components: [MeshRenderer: {mesh: Cylinder}, MeshCollider, PropBreakForce]}
            - {name: Sign, position: [5, 0, 0], components: [BoxCollider, PropBreakForce]}
            """);
        // The components are fetched once and kept, so that at the end they can be asked whether
        // they still exist: a destroyed one counts as false.
        var (tree, sign) = (World.Find("Tree").Get<PropBreakForce>(), World.Find("Sign").Get<PropBreakForce>());
        tree.fSetupTreeBoxCollider();
        float height = tree.Get<MeshRenderer>().Bounds.Size.Y;
        Assert.Equal((new Vector3(0.2f, height, 0.2f), false), (tree.Get<BoxCollider>().Size, tree.Get<MeshCollider>().Enabled));
        // This undoes the trunk: the box goes and the mesh collider, switched off a moment ago,
        // comes back as a convex hull.
        tree.fSetupDefaultConvexCollider();
        sign.deleteJoint();
        // Called on the tree, yet the sign must lose its body too. The components themselves
        // remain, which is why the count below still finds two.
        tree.fRemoveAllPropBreakForcesRigidBodies();
        Frames();
        Assert.True(!tree.Get<BoxCollider>() && tree.Get<MeshCollider>().Enabled && tree.Get<MeshCollider>().Convex && !sign.Get<Body>());
        tree.fCountAllBreakForces();
        Assert.Contains("Information: There are 2 prop break forces.", log);
        tree.fRemoveAllPropBreakForcesFromScene();
        Frames();
        Assert.False(tree || sign);
    }

    [Fact]
    public void The_ground_is_levelled_and_roughened_and_its_paths_are_cleared_of_trees()
    {
        open("""
            - name: Land
              components:
              - Terrain: {size: [64, 64], layers: [Grass, Dirt], hills: {height: 5}}
              - TerrainInspectorTools: {noise1_perPreScale: 0.2, noise1_perPostScale: 2}
            - {name: Path, components: [Polyline: {nodes: [[-40, 0, 10], [40, 0, 10]]}, GroundPaint: {layer: Dirt, width: 6}]}
            - {name: Wood, components: [Polyline, PolylineForestGen]}
            """);
        var (tools, land, wood) = (World.First<TerrainInspectorTools>(), World.First<Terrain>(), World.Find("Wood"));
        // The second argument of Range is a count, so this samples 40 points on the diagonal from
        // -20 to 19.
        float[] heights() => [.. Enumerable.Range(-20, 40).Select(x => land.HeightAt(new(x, 0, x)))];
        tools.ZeroHeight();
        Assert.All(heights(), x => Assert.Equal(0, x));
        tools.SetNoise1();
        var once = heights();
        Assert.True(once.Min() >= 0 && once.Max() <= 2 && once.Max() - once.Min() > 0.3f);
        // Adds the same noise to the ground that already has it, so a height of 0.7 must become
        // 1.4. Noise drawn anew would not give exactly double.
        tools.AddNoise1();
        Assert.All(once.Zip(heights()), x => Assert.Equal(2 * x.First, x.Second, 0.01f));

        // The path runs along z = 10 and is 6 m wide, so its edge is at z = 7. The first object
        // stands on its middle, the second at the origin, well off the paint.
        SceneObject onPath = new("On the path", wood) { Position = new(0, 0, 10) }, onGrass = new("On the grass", wood);
        Assert.InRange(TerrainInspectorTools.GetTextureMix(land, onPath.Position)[1], 0.9f, 1);
        tools.RemoveVegetationFromSplat1();
        Assert.Equal([onGrass], wood.Children);
    }

    [Fact]
    public void A_door_tells_where_its_keys_lie()
    {
        open("""
            - {name: Safe, components: [InteractionableFurnitureDoor: {requiredKey: Lighter}]}
            - {name: Right one, components: [PickupSimple: {type: Lighter}]}
            - {name: Wrong one, components: [PickupSimple: {type: Soap}]}
            """);
        World.First<InteractionableFurnitureDoor>().CheckIsTheKeyForThisDoorOnMap();
        // The pickup with the wrong type must not be named, so one line about the key is allowed
        // and the total comes last.
        Assert.Contains("Right one", Assert.Single(log, x => x.Contains("Key for Safe")));
        Assert.Equal("Information: Found 1 keys for this door (Safe)", log[^1]);
    }

    [Fact]
    public void One_box_is_fitted_around_the_children()
    {
        open("""
            - name: Stack
              position: [10, 0, 0]
              children:
              - {name: Low, components: [MeshRenderer: {mesh: Cube}]}
              - {name: High, position: [2, 1, 0], components: [MeshRenderer: {mesh: Cube}]}
              - {name: Marker, position: [0, 9, 0]}
            """);
        BoxColliderToChildrenSize.createOrFitBoxColliderToChildren(World.Find("Stack"));
        BoxColliderToChildrenSize.createOrFitBoxColliderToChildren(World.Find("Stack"));
        var box = Assert.Single(World.All<BoxCollider>());
        // Low reaches from -0.5 to 0.5 and High from 1.5 to 2.5 across, which gives a width of 3
        // around 1; upwards -0.5 to 1.5 gives 2 around 0.5. The values are local, without the
        // stack's own 10 m, and Marker has no mesh and does not count. The second call must refit
        // the same box.
        Assert.Equal((new Vector3(1, 0.5f, 0), new Vector3(3, 2, 1)), (box.Center, box.Size));
    }

    [Fact]
    public void All_parts_of_a_model_become_grassable_and_find_their_grass()
    {
        open("""
            - name: Garden
              components: [GrassableMesh]
              children: [{name: Bed, children: [{name: Lawn, components: [MeshRenderer: {mesh: Cube, materials: [Plaster, Grass]}]}]}]
            """);
        World.First<GrassableMesh>().autoAddForChildren();
        // Garden, Bed and Lawn make three, and this second call must not add to them. Garden is
        // now found by name, since First could return one of the new components.
        World.Find("Garden").Get<GrassableMesh>().autoAddForChildren();
        Assert.Equal(3, World.All<GrassableMesh>().Count);
        var lawn = World.Find("Lawn").Get<GrassableMesh>();
        lawn.detectGrassMatOnTargetMesh();
        lawn.fDebugPrintGrassMeshInfo();
        Assert.Equal("Information: GrasMatIndex is 1", log[^1]);
    }

    [Fact]
    public void All_rain_is_removed()
    {
        open("- {template: Rain}\n- {template: Rain}");
        var clouds = World.All<TestRainController>().ConvertAll(x => x.Object);
        TestRainController.deleteRain();
        Frames();
        Assert.Equal([false, false], clouds.Select(x => (bool)x));
    }
}
