using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The first car of a run takes several frames to set up and the first wreck as many, since their code is compiled and their hulls are
/// made then. So while the first map with cars loads, one of each kind is blown up far below it.
/// </summary>
public class CarRehearsal : Component
{
    const float Apart = 3;          // metres: one blast reaches them all
    const int Blasts = 4;           // one for each wheel

    static readonly Vector3 stagePosition = new(0, -5000, 0);
    static bool played;

    public GrenadeScript grenade;

    /// <summary>A simulated run shows no hitch, and its random numbers must not depend on the maps before.</summary>
    public override void OnFirstFrame()
    {
        if (!played && !App.Simulated && MapDef.Singleton && hasCars(MapDef.Singleton.Object.Scene)) play();
    }

    public void play() => Run(rehearse());

    static bool hasCars(Scene map) => RoadsManager.Singleton || World.AllLoaded<CarNew>().Exists(x => x.Object.Scene == map);

    IEnumerator<Wait> rehearse()
    {
        played = true;
        while (MapDef.isPlayerUnplacedSafe()) yield return Wait.NextFrame;          // for the other modules
        var stage = new SceneObject("Car rehearsal", Object) { Position = stagePosition };
        stage.Attach(new BoxCollider { Center = -Vector3.UnitY, Size = new(60, 1, 60) });
        var cars = AssetRef_Vehicle.allRefs.OfType<CarNew>().Select((x, i) => place(x, i * Apart, stage)).ToList();
        for (int i = 0; i < Blasts; i++)
        {
            yield return Wait.Seconds(2 * Time.Step);
            place(grenade, cars.Count * Apart / 2, stage).doExplosionEffect();
        }
        yield return Wait.Seconds(2 * Time.Step);
        Destroy(stage);
    }

    static T place<T>(T template, float across, SceneObject stage) where T : Component
    {
        var copy = template.Object.Clone(stagePosition + Vector3.UnitX * across, Quaternion.Identity, stage);
        copy.SetActive(true);
        return copy.Get<T>();
    }
}
