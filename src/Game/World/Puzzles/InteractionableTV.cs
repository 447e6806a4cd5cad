/*
 * Moves the screen's texture to a random offset each frame while it is on, and a use swaps the
 * screen between that noise and plain black.
 */
namespace Pellan.Game;

/// <summary>A television that shows noise, and can be switched off.</summary>
public class InteractionableTV : PuzzlePart
{
    public MeshRenderer mesh_screen;
    public bool tvEnabled = true;

    [NotStored] public Material mat_screen;

    public override void OnFirstFrame()
    {
        // Kept because black replaces it on the mesh, and switching on needs it back.
        if (mesh_screen) mat_screen = mesh_screen.SharedMaterial;
        Interactionables.registerInteractionableSafe(this);
    }

    public override void OnFrame()
    {
        if (tvEnabled && mat_screen) mat_screen.Offset = new(Rng.Range(0f, 1f), Rng.Range(0f, 1f));
    }

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        tvEnabled = !tvEnabled;
        if (mesh_screen) mesh_screen.SharedMaterial = tvEnabled ? mat_screen : ColourMaterials.registerMaterial(Color.Black);
    }
}
