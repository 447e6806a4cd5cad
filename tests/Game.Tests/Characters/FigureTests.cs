using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What is there for trying out a model of a person: the keyboard, the free movers, the calibration, outfits.</summary>
public class FigureTests : GameTest
{
    static SceneObject open(string figure)
    {
        SceneFiles.Add("Stage", """
            objects:
            - {name: Floor, position: [0, -0.5, 0], scale: [80, 1, 80], static: true, components: [BoxCollider]}
            - {name: Eye, tag: MainCamera, position: [0, 1, -5], components: [Camera]}
            - {name: Target, position: [4, 3, 12]}
            - name: Figure

            """ + figure);
        Assert.True(Scenes.Load("Stage"));
        Frames();
        return Scenes.Active.Roots[^1];
    }

    static void hold(string key, int frames)
    {
        Input.Post(InputEvent.Down(key));
        Frames(frames);
        Input.Post(InputEvent.Up(key));
    }

    [Theory]
    [InlineData("CharacterController: {radius: 0.3}, VxThirdPersonChCtrler")]
    [InlineData("Body: {freezeRotation: true, sleepSpeed: 0}, CapsuleCollider: {radius: 0.3, center: [0, 1, 0]}, VxThirdPersonRigid")]
    public void The_keys_make_him_run_turn_and_jump(string mover)
    {
        var figure = open($$"""
              model: Soldier
              components: [Animator: {controller: Human}, VxThirdPersonControl, Posture, {{mover}}]
            """);
        Frames(50);
        hold("W", 100);
        Assert.Equal(1, figure.Get<VxThirdPersonBase>().getForwardAmount(), 0.01f);
        Assert.InRange(figure.Position.Z, 7.5f, 9);
        Input.Post(InputEvent.Down("W"));
        hold("D", 50);
        hold("W", 0);
        Frames(50);
        Assert.InRange(figure.EulerAngles.Y, 40, 50);

        float floor = figure.Position.Y;
        hold("Space", 25);
        Assert.InRange(figure.Position.Y - floor, 1, 1.5f);
        Frames(60);
        Assert.Equal(floor, figure.Position.Y, 0.05f);
        Input.Post(InputEvent.Down("C"));
        hold("Space", 25);
        Assert.Equal(floor, figure.Position.Y, 0.05f);
    }

    [Fact]
    public void Clicks_wear_him_down_and_a_jump_brings_him_back()
    {
        var figure = open("""
              template: SoldierDefender
              active: true
              components: [VxHealth]
              set: {VxThirdPersonControl.humanType: Player, VxThirdPersonAI.enabled: false, NavAgent.enabled: false}
            """);
        var (health, ragdoll) = (figure.Get<VxHealth>(), figure.Get<VxRagdoll>());
        Frames(5);
        health.Shot(new(new(3, 1.2f, -5), Vector3.UnitZ), 0.4f, 100);
        Assert.True(health.IsFullHealth());
        health.Shot(new(new(0, 1.2f, -5), Vector3.UnitZ), 0.4f, 100);
        Assert.Equal((0.6f, false), (MathF.Round(health.Health, 2), ragdoll.IsRagdolled));
        hold("K", 100);
        Assert.True(health.IsDead() && ragdoll.IsRagdolled);
        hold("Space", 250);
        Assert.True(health.IsFullHealth() && ragdoll.timeSinceLastGetUp > 0);
    }

    [Fact]
    public void Without_a_mind_he_is_armed_followed_by_the_camera_and_healed_by_what_he_walks_into()
    {
        var figure = open("""
              model: Soldier
              components: [Animator: {controller: Human}, CharacterController: {radius: 0.3}, VxThirdPersonChCtrler, VxThirdPersonControl,
                           VxRagdoll, Posture, VxHealth, VxDisplayHealth, SetAIWeapon: {pfbWeapon: WP_Pistol}]
              children:
              - {name: Rig, components: [VxFreeLookCam: {target: .., pivot: Pivot}], children: [{name: Pivot, children: [name: Lens]}]}
            """);
        var (health, lens) = (figure.Get<VxHealth>(), figure.FindDeepChild("Lens"));
        figure.Child("Rig").SetParent(null);
        var items = new[] { 2, 4, 6 }.Select(z => new SceneObject("Item") { Position = new(0, 1, z) }).ToList();
        foreach (var item in items) (item.Add<BoxCollider>().Trigger, item.Add<VxHealthItem>().addHealth) = (true, 0.25f);
        health.Health = 0.5f;
        Frames(50);
        hold("W", 100);
        Frames(50);
        Assert.True(figure.Get<VxThirdPersonControl>().hasWeapon(ItemType.WP_Pistol));
        Assert.True(health.IsFullHealth());
        Assert.Equal([false, false, true], items.Select(x => (bool)x));
        Assert.InRange(figure.Position.Z - lens.Position.Z, 2.7f, 3);

        new SceneObject("Wall") { Position = figure.Position + new Vector3(0, 1.5f, -2), LocalScale = new(4, 3, 1) }.Add<BoxCollider>();
        Frames(2);
        Assert.InRange(figure.Position.Z - lens.Position.Z, 1, 1.3f);
        Assert.DoesNotContain(log, x => x.StartsWith("Warning") || x.StartsWith("Error"));
    }

    [Fact]
    public void Copies_for_watching_falls_make_no_copies_and_who_falls_out_of_the_world_dies()
    {
        var figure = open("""
              template: SoldierDefender
              active: true
              position: [0, -9995, 0]
              components: [RagdollDuplicatesTester, EnableJointsProjectionOnStart]
              set: {NavAgent.enabled: false}
            """);
        Frames(5);
        Assert.Equal(6, AITargetBase.countAlive());
        var ai = figure.Get<VxThirdPersonAI>();
        ai.startRagdoll();
        Frames(100);
        Assert.Equal((false, 5), (ai.bIsAlive, AITargetBase.countAlive()));
    }

    [Fact]
    public void He_aims_at_what_lies_in_the_middle_of_the_picture()
    {
        var control = open("""
              template: SoldierDefender
              active: true
              position: [3, 0, 0]
              set: {VxThirdPersonAI.enabled: false}
              children: [template: AimOffsets_AlliedSoldier]
            """).Get<VxThirdPersonControl>();
        var spot = new Vector3(0, 0, 8);
        Camera.Main.Object.LookAt(spot);
        control.Get<Animator>().Play("TorsoRifleAim");
        for (int i = 0; i < 10; i++)
        {
            Frames();
            control.updateAiming();
        }
        Assert.InRange(Maths.Angle(control.curWeaponBarrel.Forward, spot - control.curWeaponBarrel.Position), 0, 2);
    }

    [Fact]
    public void Offsets_found_with_spread_arms_aim_the_hand_and_survive_as_text()
    {
        var figure = open("""
              model: Soldier
              components: [Animator: {controller: Human}, StandaloneAnimAimTest: {bCalcOffsetsOnStart: true, aimTargetTr: /Target}]
            """);
        var tool = figure.Get<StandaloneAnimAimTest>();
        Frames(8);
        Assert.InRange(Maths.Angle(tool.correctedHandR.Forward, Vector3.UnitX), 0, 0.1f);
        Frames(20);
        Assert.InRange(Maths.Angle(tool.correctedHandR.Forward, World.Find("Target").Position - tool.correctedHandR.Position), 0, 1);

        tool.SaveOffsetToClipboard();
        tool.ReadOffsetsFromClipboard();
        var read = new AnimOffsetsData { clipboard = tool.clipboard.Replace('.', ',').Replace("\n", "\r\n") };
        read.ReadOffsetsFromClipboard();
        Assert.Equal(tool.toLines(), read.toLines());
        Assert.Throws<FormatException>(() => read.fromLines("1 2 3 0 0 0 1 1 1 1\n1  2 3 0 0 0 1 1 1 1"));
        Assert.Equal((new(1, 2, 3), Vector3.Zero), (read.correctedHandR.localPos, read.correctedHandL.localPos));

        tool.bCalcOffsetsOnStart = false;
        var heir = figure.Clone().Get<StandaloneAnimAimTest>();         // takes the offsets over and need not spread its arms
        Assert.Equal(tool.correctedHandR.LocalRotation, heir.correctedHandR.LocalRotation);
        DestroyNow(heir.Object);

        figure.Name = "../Odd/Figure";
        tool.SaveOffsets();
        Assert.Equal(tool.toLines(), File.ReadAllLines("Figure_ofs.txt"));
        File.Delete("Figure_ofs.txt");
    }

    [Fact]
    public void From_afar_figures_and_weapons_keep_their_shape_and_all_of_one_becomes_plainer_at_once()
    {
        string[] folders = [.. new[] { "characters", "weapons" }.Select(x => Path.Combine(Content.Folder, "models", x))];
        var models = folders.SelectMany(x => Directory.GetFiles(x, "*_LOD1.glb"))
            .Select(x => $"{{model: {Path.GetFileName(x).Replace("_LOD1.glb", "")}}}");
        foreach (var figure in open($"  children: [{string.Join(", ", models)}]").Children)
        {
            var groups = figure.GetAllBelow<LevelOfDetail>(inactive: true);
            var sizes = groups.Select(x => x.Levels.Select(level => sizeOf(level.Renderers[0])).ToArray()).ToList();
            Assert.NotEmpty(groups);
            Assert.All(sizes, x => Assert.True((x[0] - x[1]).Length() < 0.05f, $"{figure.Name}: {x[0]} from near, {x[1]} from afar"));
            var perMetre = groups.Zip(sizes, (group, size) => group.Levels[0].Height / longest(size[0]));
            Assert.InRange(perMetre.Max() / perMetre.Min(), 1, 1.01f);
        }

        static float longest(Vector3 size) => MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        static Vector3 sizeOf(Renderer part) => (part is SkinnedRenderer skin ? skin.Mesh : ((MeshRenderer)part).Mesh).Bounds.Size;
    }

    [Fact]
    public void Every_figure_keeps_its_look_at_every_distance()
    {
        string folder = Path.Combine(Content.Folder, "templates", "characters");
        var names = Directory.GetFiles(folder, "*.yaml", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension);
        foreach (var figure in open($"  children: [{string.Join(", ", names.Select(x => $"{{template: {x}, active: false}}"))}]").Children)
            foreach (var group in figure.GetAllBelow<LevelOfDetail>(inactive: true))
            {
                if (group.Levels.Length == 0 || !group.Get<SkinnedRenderer>()) continue;
                var meshes = group.Levels.Select(x => ((SkinnedRenderer)x.Renderers[0]).Mesh.Name.Split("_LOD")[0]);
                Assert.True(meshes.Distinct().Count() == 1, $"{figure.Name}: {string.Join(", ", meshes)}");
            }
    }

    [Theory]
    [InlineData("SoldierAttacker", "Soldier_Red"), InlineData("SoldierBlue", "Soldier_Blue"), InlineData("Knight", "Knight")]
    [InlineData("Holt", "Holt"), InlineData("PedMan", "PedMan"), InlineData("ZombieThin", "Zombie_Thin")]
    [InlineData("RedTank", "Veh_RedTank")]
    public void A_look_is_that_of_the_whole_model(string template, string model)
    {
        var both = open($"  children: [{{template: {template}, active: false}}, {{model: {model}}}]").Children;
        var meshes = both.Select(x => x.GetAllBelow<Renderer>(inactive: true).Select(meshOf).Where(mesh => mesh)).ToList();
        Assert.Empty(meshes[1].Except(meshes[0]));

        static Mesh meshOf(Renderer x) => x switch { SkinnedRenderer skin => skin.Mesh, MeshRenderer stiff => stiff.Mesh, _ => null };
    }

    [Theory, InlineData("ZombieWalker", "ZombieThin"), InlineData("PedMan", "PedWoman")]
    public void Figures_of_parts_borrow_none_at_any_distance(string one, string other)
    {
        var figures = open($"  children: [{{template: {one}, active: false}}, {{template: {other}, active: false}}]").Children;
        var meshes = figures.Select(x => x.Get<LevelOfDetail>().Levels.Select(meshesOf).ToList()).ToList();
        Assert.All(meshes.SelectMany(x => x), level => Assert.Equal(level.Length, level.Where(x => x).Distinct().Count()));
        Assert.Empty(meshes[0].SelectMany(x => x).Intersect(meshes[1].SelectMany(x => x)));

        static Mesh[] meshesOf(DetailLevel level) => Array.ConvertAll(level.Renderers, x => ((SkinnedRenderer)x).Mesh);
    }

    [Fact]
    public void Outfits_vary_by_chance_by_choice_and_by_team()
    {
        var figure = open("""
              template: SoldierAttacker
              components:
              - CharacterAddons: {groups: [{addons: [{lod0: Cap}, {lod0: Hat}]}]}
              - SimpleRendererSkinner: {mats: [Plaster, Concrete], tgs: .../Helmet}
              - SimpleTeamDependentSkin: {mat: Palette, textures: [Plaster, Concrete]}
              children: [{name: Cap}, {name: Hat}]
            """);
        Rng.Seed(1);
        var copies = Enumerable.Range(0, 20).Select(_ => figure.Clone()).ToList();
        copies.ForEach(x => x.SetActive(true));
        Frames();
        Assert.Equal([(false, false), (false, true), (true, false)],
            copies.Select(x => (x.Child("Cap").Active, x.Child("Hat").Active)).Distinct().Order());
        Assert.All(copies[0].GetAllBelow<SkinnedRenderer>(true), x => Assert.Equal("Concrete", x.SharedMaterial.Texture.Name));

        var skinner = copies[0].Get<SimpleRendererSkinner>();
        skinner.PrevSkin();
        Assert.Equal("Concrete", skinner.tgs[0].SharedMaterial.Name);
        skinner.NextSkin();
        Assert.Equal("Plaster", skinner.tgs[0].SharedMaterial.Name);
    }
}
