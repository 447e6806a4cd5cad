namespace Pellan.Game;

/// <summary>Gives a tile one of its looks, and another when it begins to rock: from above, the rocking alone is hard to see.</summary>
[Needs<FallingTile>]
public class TileLooks : Component
{
    const float OutOfSight = -60;           // metres

    public MeshRenderer shown;
    /// <summary>Laid out like a chessboard.</summary>
    public List<Mesh> firm = [];
    public Mesh cracked;
    /// <summary>Plays when it cracks.</summary>
    public AudioSource sound;

    FallingTile tile;
    bool isCracked;

    public override void OnFirstFrame()
    {
        tile = Get<FallingTile>();
        shown.Mesh = firm[(tile.x + tile.y) % 2 + 2 * Rng.Range(0, firm.Count / 2)];
        shown.Object.LocalEulerAngles = new(0, 90 * Rng.Range(0, 4), 0);
    }

    public override void OnFrame()
    {
        if (!isCracked && tile.stage >= TileStage.Shaking)
        {
            (isCracked, shown.Mesh) = (true, cracked);
            sound.Play();
        }
        if (Object.Position.Y < OutOfSight) Object.SetActive(false);
    }
}
