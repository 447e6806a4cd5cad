/*
 * Keeps one dot for each target and moves it in every frame that has a main camera. OnFrame first
 * ages all dots, then place resets the age of those still wanted, and removeUnused hides and later
 * takes back the rest. Dots in use are both in objects, for the walk through them, and in
 * byTarget, for the lookup; the two must change together. Dots taken back wait in spare to be used
 * again.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Everybody around the player, seen from above with the camera's view upwards: the living yellow, the dead black.
/// A red dot on the rim leads to the nearest one outside.
/// </summary>
public class UIRadar : Component
{
    const float DiscRadius = 25, BeyondRim = 2;
    /// <summary>
    /// In frames without being placed: a dot missed once still shows, the second miss hides it, and
    /// the eleventh frees it for another target.
    /// </summary>
    const int HiddenAfter = 2, RemovedAfter = 11;

    /// <summary>A hidden child of the disc.</summary>
    public UIRadarObject pfbObject;
    /// <summary>Metres from the middle to the rim.</summary>
    public float visibilityRange = 30;

    [NotStored] public Vector3 basePos;
    [NotStored] public List<UIRadarObject> objects = [];

    readonly Dictionary<SceneObject, UIRadarObject> byTarget = [];
    readonly Stack<UIRadarObject> spare = new(64);

    public override void OnCreate() => pfbObject.Object.SetActive(false);

    public override void OnFrame()
    {
        var camera = Camera.Main;
        if (!camera) return;
        basePos = camera.Object.Position;
        foreach (var dot in objects) dot.unusedForFrames++;
        SceneObject nearest = null;
        float least = float.MaxValue;
        foreach (var x in AITargetBase.ai_targets)
        {
            if (!x || !x.Object.Active || x.isPlayer()) continue;
            var way = x.Object.Position - basePos;
            float distance = way.Flat().Length();
            if (distance <= visibilityRange) place(camera.Object, x.Object, distance, x.bIsAlive ? Color.Yellow : Color.Black);
            else if (x.bIsAlive && way.LengthSquared() < least) (nearest, least) = (x.Object, way.LengthSquared());
        }
        // With a range of 30 this gives 32 / 30 * 25, about 26.7, just outside the disc's 25.
        if (nearest) place(camera.Object, nearest, visibilityRange + BeyondRim, Color.Red);
        removeUnused();
    }

    void place(SceneObject camera, SceneObject target, float distance, Color color)
    {
        // A target that crosses the rim keeps its dot, which only changes colour and place.
        if (!byTarget.TryGetValue(target, out var dot))
        {
            dot = spare.Count > 0 ? spare.Pop() : pfbObject.Clone(pfbObject.Object.Parent);
            dot.target = target;
            byTarget[target] = dot;
            objects.Add(dot);
        }
        dot.Object.SetActive(true);
        dot.img.Color = color;
        dot.unusedForFrames = 0;
        // Only the direction comes from the camera's view; the length comes from the distance
        // passed in. At 15 of 30 metres the dot sits 12.5 from the middle.
        var way = camera.InversePoint(target.Position).Flat().Normalized();
        dot.Object.UiRect.AnchoredPosition = new Vector2(way.X, way.Z) * (distance / visibilityRange * DiscRadius);
    }

    void removeUnused()
    {
        // Backwards, so that RemoveAt shifts only dots already looked at.
        for (int i = objects.Count - 1; i >= 0; i--)
        {
            var dot = objects[i];
            if (dot.unusedForFrames >= HiddenAfter) dot.Object.SetActive(false);
            if (dot.unusedForFrames < RemovedAfter) continue;
            // The target is the key, so this must come before it is cleared.
            byTarget.Remove(dot.target);
            objects.RemoveAt(i);
            dot.target = null;
            spare.Push(dot);
        }
    }
}
