/*
 * Writes a name and its value into two separate text fields.
 */
namespace Pellan.Game;

public class UINameValueRow : Component
{
    public Text txtName;
    public Text txtValue;

    public void setName(string s) => txtName.Value = s;
    public void setValue(string s) => txtValue.Value = s;
}
