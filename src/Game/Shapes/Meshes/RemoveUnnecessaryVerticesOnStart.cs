namespace Pellan.Game;

/// <summary>The same under its older name.</summary>
public class RemoveUnnecessaryVerticesOnStart : FixMyTJunctionsOnStart;

/// <summary>Removes nothing: it answers an empty mesh.</summary>
public class UnnecessaryVerticesRemover
{
    public Mesh removeUnnecessaryVertices(Mesh m, out int score)
    {
        score = 0;
        return new();
    }
}
