namespace Pellan.Game;

/// <summary>A sketch of a figure's states, on foot and on a horse. It makes them once and keeps none.</summary>
public class ProtoStates : Component
{
    public record pState(string name);
    public class pStateAnim;
    public class pMovementControlLegs;
    public class pMovementControlHorse;

    static readonly string[] names =
        ["STAND", "CROUCH", "RUN", "WALK", "JUMP", "ON_HORSE", "DEFAULT", "RELOAD", "ATTACK", "ATTACK_AIM", "WAVE"];

    public override void OnFirstFrame()
    {
        _ = (new pMovementControlLegs(), new pMovementControlHorse());
        foreach (string name in names) _ = new pState(name);
    }
}
