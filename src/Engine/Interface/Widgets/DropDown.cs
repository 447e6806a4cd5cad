namespace Pellan.Engine;

/// <summary>One out of several texts. Pressing it opens the list.</summary>
public sealed class DropDown : Widget, IPointerClick
{
    static DropDown open;

    int chosen;

    /// <summary>Shows the chosen text.</summary>
    public Text Label;
    /// <summary>The list, hidden until it is needed. Its first child with a button is the pattern for all entries.</summary>
    public SceneObject List;
    public List<string> Options = [];
    public Call[] OnChange = [];

    public event Action<int> Changed;

    /// <summary>Index of the chosen text, always one that exists. Raises the event when it changes.</summary>
    [Stored] public int Value
    {
        get => Within(chosen);
        set
        {
            int before = Value;
            chosen = value;         // data may give it before the options
            if (before == Value) return;
            ShowLabel();
            Invoke(OnChange);
            Changed?.Invoke(Value);
        }
    }

    public bool IsOpen => List && List.ActiveSelf;

    public void SetOptions(IEnumerable<string> options)
    {
        Options = [.. options];
        ShowLabel();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowLabel();
    }

    public override void OnDisable()
    {
        Close();
        base.OnDisable();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!Interactable) return;
        TellUsed();
        if (IsOpen) Close();
        else Open();
    }

    void Open()
    {
        if (!List || Options.Count == 0) return;
        if (!List.Get<Canvas>()) List.Add<Canvas>().SortingOrder = 1;       // above its neighbours, and not cut off by a list around it
        FillList();
        List.SetActive(true);
        open = this;
    }

    void Close()
    {
        if (List) List.SetActive(false);
    }

    /// <summary>A press beside the open list closes it.</summary>
    internal static void PressedOn(SceneObject hit)
    {
        if (open && (!hit || !hit.IsBelow(open.Object))) open.Close();
    }

    /// <summary>Closes the open list. False when there is none.</summary>
    public static bool CloseOpen()
    {
        if (!open || !open.IsOpen) return false;
        open.Close();
        return true;
    }

    /// <summary>All but the pattern is made anew.</summary>
    void FillList()
    {
        var pattern = List.GetBelow<Button>(true).Object;
        var rows = pattern.Parent;
        pattern.SetActive(false);
        pattern.SetFirst();
        while (rows.Children.Count > 1) DestroyNow(rows.Children[1]);
        for (int i = 0; i < Options.Count; i++)
        {
            int index = i;
            var row = pattern.Clone(rows);
            row.SetActive(true);
            row.GetBelow<Text>(true).Value = Options[i];
            row.Get<Button>().Clicked += () => { Close(); Value = index; };
        }
    }

    void ShowLabel()
    {
        if (Label) Label.Value = Options.Count > 0 ? Options[Value] : "";
    }

    int Within(int index) => Options.Count == 0 ? Math.Max(0, index) : Math.Clamp(index, 0, Options.Count - 1);
}
