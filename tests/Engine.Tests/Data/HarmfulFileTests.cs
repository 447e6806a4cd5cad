/*
 * Packs small malformed files into an archive in memory, loads them as a game would, and checks
 * the fault that is logged and the memory that is used. Files chooses the contents by the name of
 * the case, with Model, Glb and Picture building the binary ones. Constructing the AssetArchive is
 * enough for Scenes and Resources to find its paths. Further tests cover floods of faults,
 * templates that a full scene cut short, and clips without keys.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using static Pellan.Game.Tests.Bundles;

namespace Pellan.Engine.Tests;

/// <summary>Small files that are well formed and mean harm: they would overflow the stack or fill the memory.</summary>
public class HarmfulFileTests : GameTest
{
    /// <summary>
    /// 200 MB, counted as bytes allocated and not as bytes still held, so garbage counts too. A
    /// buffer made for the 512 MB that one picture claims would go over it.
    /// </summary>
    const long MostBytes = 200 << 20;

    /// <summary>
    /// Dispose closes this without asking whether it is there, so a test added here has to set it.
    /// </summary>
    AssetArchive archive;

    public override void Dispose()
    {
        base.Dispose();
        archive.Close();
    }

    /// <summary>
    /// The first text picks the files, the second is how the only line in the log must begin. The
    /// limit of 200 is met in the 200th file, Harm199, where each file adds one level, but already
    /// in the 100th, Harm99, where the template stands in a child and each file adds two.
    /// </summary>
    [Theory]
    [InlineData("model in a circle", "Model \"Harm\" cannot be read: its node 0, \"\", stands in two places")]
    [InlineData("model as a long chain", "Model \"Harm\" cannot be read: its node 200, \"\", stands inside more than 200 others")]
    [InlineData("model of many nodes", "Model \"Harm\" cannot be read: its node 5000, \"\", comes after 5000 others")]
    [InlineData("templates of each other", "templates/Harm199.yaml:1: more than 200 objects stand inside each other")]
    [InlineData("templates below each other", "templates/Harm99.yaml:1: more than 200 objects stand inside each other")]
    [InlineData("templates that name each other", "templates/Harm199.yaml:1: more than 200 objects stand inside each other")]
    [InlineData("templates with ten of the next", "templates/Harm7.yaml:1: with this there are more than 200000 objects")]
    [InlineData("long text", "scenes/Harm.yaml: a text may have no more than 4 MB")]
    [InlineData("picture with a long part", "Texture \"Harm\" cannot be read: its part at byte 33 claims to be longer than the file")]
    [InlineData("picture with more pixels than it says", "Texture \"Harm\" cannot be read: it holds more than the 1 x 1 pixels that it says")]
    [InlineData("picture of many scans", "Texture \"Harm\" cannot be read: it has more than 200 scans")]
    public void It_is_refused_with_its_place_and_the_game_goes_on(string harm, string fault)
    {
        archive = new AssetArchive(Zipped(Files(harm)));
        // Taken after the archive is packed, so that making the test files is not counted.
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Only the text that is too long is the scene file itself, so only then is there no scene.
        // In the other cases the scene opens without the part that was refused.
        Assert.Equal(harm != "long text", Scenes.Load("Harm"));
        Frames();
        // The scenes of the picture cases do not mention the picture, so it is asked for here. In
        // the other cases there is no such texture, and looking for it must not add a line.
        Resources.Find(typeof(Texture), "Harm");
        long used = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.StartsWith(fault, Assert.Single(log));
        Assert.InRange(used, 0, MostBytes);
    }

    /// <summary>As many different names as fit, or the same again and again.</summary>
    [Theory, InlineData(300_000), InlineData(1)]
    public void A_text_of_nothing_but_faults_is_read_soon_and_does_not_fill_the_log(int names)
    {
        // With 300000 names each line has a fault of its own; with 1 each line is a0, the same key
        // again.
        string text = string.Concat(Enumerable.Range(0, 300_000).Select(i => $"a{i % names}: 1\n"));
        archive = new AssetArchive(Zipped(("scenes/Harm.yaml", Bytes(text))));
        Assert.True(Scenes.Load("Harm"));
        Frames();
        Assert.Equal(100, log.Count);
        Assert.EndsWith("Further faults are left out", log[^1]);
    }

    [Fact]
    public void A_template_that_a_scene_had_no_room_for_is_whole_in_the_next_one()
    {
        static string Repeated(string text, int times) => string.Join(", ", Enumerable.Repeat(text, times));
        // 201 crowds of 1000 children go over the limit of 200000 objects. The first object only
        // names Sound as its target, so that this template is wanted in a scene that runs out of
        // room. If it were kept half built, Next would show it without its Part.
        archive = new AssetArchive(Zipped(
            ("scenes/Harm.yaml", Bytes($"objects: [components: [Gadget: {{target: Sound}}], {Repeated("template: Crowd", 201)}]")),
            ("scenes/Next.yaml", Bytes("objects: [template: Sound]")),
            ("templates/Crowd.yaml", Bytes($"children: [{Repeated("name: One", 1000)}]")),
            ("templates/Sound.yaml", Bytes("children: [name: Part]"))));
        foreach (string scene in (string[])["Harm", "Next"])
        {
            Scenes.Load(scene);
            Frames();
        }
        Assert.Single(World.Find("Sound").Children);
    }

    [Fact]
    public void A_clip_without_keys_moves_nothing()
    {
        // Times, rotations and positions are all declared with a count of 0, so the clip has
        // channels but neither a key nor a length.
        archive = new AssetArchive(Zipped(("clips/Harm.glb", Glb("""
            {"asset": {"version": "2.0"}, "nodes": [{"name": "Bone"}, {"name": "Way"}],
            "accessors": [{"componentType": 5126, "count": 0, "type": "SCALAR"}, {"componentType": 5126, "count": 0, "type": "VEC4"},
                {"componentType": 5126, "count": 0, "type": "VEC3"}],
            "animations": [{"name": "Still", "samplers": [{"input": 0, "output": 1}, {"input": 0, "output": 2}],
                "channels": [{"sampler": 0, "target": {"node": 0, "path": "rotation"}},
                    {"sampler": 1, "target": {"node": 1, "path": "translation"}}]}]}
            """))));
        var figure = new SceneObject("Figure");
        // Half a turn about the y axis, so that a bone set back to no rotation would be noticed.
        var bone = new SceneObject("Bone", figure) { LocalRotation = new(0, 1, 0, 0) };
        var player = figure.Add<ClipPlayer>();
        player.Clips = Resources.Get<ClipSet>("Harm");
        player.Play("Still");
        Frames(3);
        // The velocity has to be plain zero: a way of nothing divided by a time of nothing would
        // give NaN.
        Assert.Equal((new(0, 1, 0, 0), default), (bone.LocalRotation, player.Clips.Find("Still").Velocity));
        Assert.Empty(log);
    }

    static IEnumerable<(string path, byte[] bytes)> Files(string harm)
    {
        // The scene is what leads the loader to the harmful file, except for pictures. The long
        // text is 5 MB of zero bytes, above the limit of 4 MB.
        yield return ("scenes/Harm.yaml", harm == "long text" ? new byte[5 << 20]
            : harm.StartsWith("model") ? Bytes("objects: [{model: Harm}]")
            : harm.StartsWith("templates") ? Bytes("objects: [{template: Harm0}]")
            : Bytes("objects: []"));
        if (harm.StartsWith("picture")) yield return ("textures/Harm.png", Picture(harm));
        // In the circle node 0 has child 1 and node 1 has child 0. In the chain each node holds
        // the next, and Math.Min keeps the last one from naming a node that does not exist. In the
        // last case node 0 holds the 9999 others, all on one level, so that the number is at fault
        // and not the depth.
        if (harm.StartsWith("model"))
            yield return ("models/Harm.glb", harm switch
            {
                "model in a circle" => Model(2, i => $"{1 - i}"),
                "model as a long chain" => Model(15_000, i => $"{Math.Min(i + 1, 14_999)}"),
                _ => Model(10_000, i => i == 0 ? string.Join(',', Enumerable.Range(1, 9_999)) : ""),
            });
        if (!harm.StartsWith("templates")) yield break;
        // In the case with ten of the next, Harm0 to Harm12 hold ten each and Harm13 ends it,
        // which would make 10^13 objects at the bottom from a few short files.
        for (int i = 0; i < 15_000; i++)
            yield return ($"templates/Harm{i}.yaml", Bytes(harm switch
            {
                "templates of each other" => $"template: Harm{i + 1}",
                "templates below each other" => $"children: [{{template: Harm{i + 1}}}]",
                "templates that name each other" => $"components: [Gadget: {{target: Harm{i + 1}}}]",
                _ => i > 12 ? "name: Last" : $"children: [{string.Join(", ", Enumerable.Repeat($"{{template: Harm{i + 1}}}", 10))}]",
            }));
    }

    /// <summary>Nothing but nodes.</summary>
    static byte[] Model(int nodes, Func<int, string> childrenOf)
    {
        // childrenOf gives the numbers of a node's children with commas between them. An empty
        // text leaves the entry out, as a list without members would be a fault of another kind.
        string list = string.Join(',', Enumerable.Range(0, nodes).Select(childrenOf)
            .Select(children => children == "" ? "{}" : $$"""{"children":[{{children}}]}"""));
        return Glb($$"""{"asset":{"version":"2.0"},"scene":0,"scenes":[{"nodes":[0]}],"nodes":[{{list}}]}""");
    }

    static byte[] Glb(string text)
    {
        // The length of a chunk has to be a multiple of four, so 81 characters are filled up with
        // blanks to 84. Lengths are counted in characters, so the text must keep to those that
        // take one byte.
        text = text.PadRight((text.Length + 3) / 4 * 4);
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        // Five numbers of four bytes stand before the text, hence the 20 in the length of the
        // whole file. BinaryWriter writes them with the low byte first, as the format wants.
        foreach (uint number in (uint[])[0x46546C67, 2, (uint)text.Length + 20, (uint)text.Length, 0x4E4F534A]) writer.Write(number);
        writer.Write(Bytes(text));
        return file.ToArray();
    }

    /// <summary>One pixel, as it says, and 512 MB to come, or many more pixels.</summary>
    static byte[] Picture(string harm)
    {
        // The start of a JPEG and then 300 scan markers with nothing in them, above the limit of
        // 200.
        if (harm == "picture of many scans") return [0xFF, 0xD8, .. Enumerable.Repeat<byte[]>([0xFF, 0xDA], 300).SelectMany(x => x)];
        // Signature and header of a PNG of 1 x 1 pixels with four channels of 8 bits. They take 8
        // + 4 + 4 + 13 + 4 = 33 bytes, which is why the fault is expected at byte 33. The
        // checksums are left at zero.
        byte[] head = [0x89, .. "PNG\r\n\x1a\n"u8, 0, 0, 0, 13, .. "IHDR"u8, 0, 0, 0, 1, 0, 0, 0, 1, 8, 6, 0, 0, 0, 0, 0, 0, 0];
        var packed = new MemoryStream();
        // A megabyte of zeros packs down to very little, while one pixel needs only five bytes:
        // one for the filter and four for the colour.
        using (var pixels = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true)) pixels.Write(new byte[1 << 20]);
        var length = new byte[4];
        // PNG stores lengths with the high byte first. Only the case with a long part lies about
        // it; the other must get as far as unpacking.
        BinaryPrimitives.WriteInt32BigEndian(length, harm == "picture with a long part" ? 512 << 20 : (int)packed.Length);
        return [.. head, .. length, .. "IDAT"u8, .. packed.ToArray(), 0, 0, 0, 0, 0, 0, 0, 0, .. "IEND"u8, 0, 0, 0, 0];
    }
}
