namespace Pellan.Game;

/// <summary>How many are left of both teams.</summary>
public class UITeamCounts : Component
{
    public Text txtLeft;
    public Text txtRight;
    /// <summary>Behind the two texts: the player's side in blue and the other in red, unless he is one of the reds.</summary>
    public Image plateLeft;
    public Image plateRight;

    bool isOwnSideRed;

    public void setTeamCounts(string left, string right) => (txtLeft.Value, txtRight.Value) = (left, right);

    public void setOwnSideRed(bool red)
    {
        if (red != isOwnSideRed) (plateLeft.Color, plateRight.Color, isOwnSideRed) = (plateRight.Color, plateLeft.Color, red);
    }
}
