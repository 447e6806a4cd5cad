namespace Pellan.Game;

/// <summary>How many are left of both teams.</summary>
public class UITeamCounts : Component
{
    public Text txtLeft;
    public Text txtRight;

    public void setTeamCounts(string left, string right) => (txtLeft.Value, txtRight.Value) = (left, right);
}
