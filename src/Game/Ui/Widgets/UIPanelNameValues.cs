/*
 * Builds its list by cloning a template row, which OnCreate hides. The clones are kept in rows, so
 * that removeAllRows can destroy them and leave the template for the next filling.
 */
namespace Pellan.Game;

/// <summary>A list of names with their values.</summary>
public class UIPanelNameValues : Component
{
    public UINameValueRow pfb_row;
    public SceneObject container;

    [NotStored] public List<UINameValueRow> rows = [];

    public override void OnCreate() => pfb_row.Object.SetActive(false);

    public void addNameVal(string s, string v)
    {
        var row = pfb_row.Clone(container);
        row.Object.SetActive(true);
        row.setName(s);
        row.setValue(v);
        rows.Add(row);
    }

    public void removeAllRows()
    {
        foreach (var row in rows) Destroy(row.Object);
        rows.Clear();
    }
}
