using System.Numerics;

namespace Pellan.Game;

// Paint, roof, spoiler and number plates.
public partial class CarNew
{
    static readonly Color taxiOrange = new(247 / 255f, 140 / 255f, 0.01f), reflection = new(0.33f, 0.33f, 0.33f, 0.33f);

    /// <summary>What the paint mirrors.</summary>
    public Texture cubemap;
    public Shader carShader;
    /// <summary>Lies under the first paint of all but taxis.</summary>
    public Texture carTexOptional;
    public List<CarPlate> plates = [];
    /// <summary>Hidden extras, of which it shows one at most.</summary>
    public List<SceneObject> spoilers = [], roofs = [];
    public SceneObject taxiSign;

    /// <summary>Its own copies of the materials that have "color" in their names.</summary>
    [NotStored] public List<Material> colorableMaterials = [];
    [NotStored] public Color body_color;
    /// <summary>-1 for none.</summary>
    [NotStored] public int current_roof = -1, current_spoiler = -1;
    [NotStored] public string plateText;
    [NotStored] public Material platesMat;

    bool ownsPlate;

    public void setBodyColor(Color color, Texture texture)
    {
        body_color = color;
        foreach (var material in colorableMaterials)
        {
            if (carShader) material.Shader = carShader;
            (material.Color, material.Texture) = (color, texture);
            material.Set("_ReflectColor", reflection);
            material.Set("_Cube", cubemap);
        }
    }

    public void setRandomColor(Texture texture) => setBodyColor(Rng.Range(0, 100) switch
    {
        < 10 => Color.White,
        < 15 => Color.Black,
        _ => Color.FromHsv(Rng.Value, 1, Rng.Range(0.5f, 1)),
    }, texture);

    public void setTaxiMode(bool on) => taxiSign.setVisibleSafe(on);

    public void setRoofVisible(int index) => current_roof = showExtra(roofs, index);
    public void setSpoilerVisible(int index) => current_spoiler = showExtra(spoilers, index);
    public void showRandomRoof() => setRoofVisible(Rng.Range(0, roofs.Count));
    public void showRandomSpoiler() => setSpoilerVisible(Rng.Range(0, spoilers.Count));

    public static void setMaterialOf(SceneObject o, Material material)
    {
        var renderer = o.Get<MeshRenderer>();
        if (renderer) renderer.SharedMaterial = material;
    }

    public void setPlateText(string s)
    {
        setPlateText(PlateTextCache.make(s));
        ownsPlate = true;
    }

    public void setPlateText(PlateTextCache c)
    {
        freeOwnPlate();
        (plateText, platesMat) = (c.txt, c.mat);
        foreach (var plate in plates)
            if (plate) setMaterialOf(plate.Object, platesMat);
    }

    public void setRandomPlateText()
    {
        PlateTextPrecache.ensureExists();
        setPlateText(PlateTextPrecache.Singleton.getRandom());
    }

    /// <summary>Its looks are saved, its damage is not.</summary>
    public override void writeTo(BinaryWriter bw)
    {
        base.writeTo(bw);
        bw.Write(plateText);
        bw.Write(current_roof);
        bw.Write(current_spoiler);
        bw.Write(current_wheels);
        SaveLoad_Slots.WriteColor(body_color, bw);
    }

    public override void readFrom(BinaryReader br)
    {
        base.readFrom(br);
        setPlateText(br.ReadString());
        setRoofVisible(br.ReadInt32());
        setSpoilerVisible(br.ReadInt32());
        setupWheels(br.ReadInt32());
        setBodyColor(SaveLoad_Slots.ReadColor(br), null);
    }

    public void resetVelocitiesExceptY() => rb.Velocity = new Vector3(0, rb.Velocity.Y, 0);

    /// <summary>Parts that share a paint in the template share its copy, and are drawn together.</summary>
    void ownPaint(List<MeshRenderer> renderers)
    {
        var copies = new Dictionary<Material, Material>();
        foreach (var renderer in renderers)
        {
            var materials = renderer.Materials;
            foreach (ref var material in materials.AsSpan())
            {
                if (!material || !material.Name.Contains("color")) continue;
                if (!copies.TryGetValue(material, out var copy)) colorableMaterials.Add(copies[material] = copy = material.Copy());
                material = copy;
            }
            renderer.Materials = materials;
        }
    }

    void chooseLooks()
    {
        bool taxi = vehicleKind == VehicleKind.Car_Taxi;
        setTaxiMode(taxi);
        if (taxi)
        {
            setBodyColor(taxiOrange, null);
            return;
        }
        setRandomColor(carTexOptional);
        if (!drawExceeds(50)) return;
        if (drawExceeds(25)) showRandomSpoiler();
        if (drawExceeds(25)) showRandomRoof();
    }

    /// <summary>Answers the one that shows now: none for an index that the list lacks.</summary>
    int showExtra(List<SceneObject> extras, int index)
    {
        foreach (var extra in extras) extra.setVisibleSafe(false);
        if (index < 0 || index >= extras.Count || !extras[index]) return -1;
        extras[index].SetActive(true);
        if (colorableMaterials.Count > 0) setMaterialOf(extras[index], colorableMaterials[colorableMaterials.ClampIndex(1)]);
        return index;
    }

    void freeOwnPlate()
    {
        if (!ownsPlate) return;
        ownsPlate = false;
        if (platesMat.Texture) Destroy(platesMat.Texture);
        Destroy(platesMat);
    }
}
