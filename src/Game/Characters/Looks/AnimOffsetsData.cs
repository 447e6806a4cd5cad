namespace Pellan.Game;

/// <summary>How the five attachment points that a kind of model aims with lie on its bones.</summary>
public class AnimOffsetsData : Component
{
    public static readonly List<AnimOffsetsData> list = [];

    /// <summary>NotSet: only for the character that carries this.</summary>
    public CharType charType;
    /// <summary>Five lines, for ReadOffsetsFromClipboard.</summary>
    public string clipboard = "";
    public OffsetData correctedHandR = new();
    public OffsetData correctedHandL = new();
    public OffsetData correctedSpline = new();
    public OffsetData correctedChest = new();
    public OffsetData correctedHead = new();

    public override void OnCreate()
    {
        list.RemoveAll(static x => !x);
        if (charType != CharType.NotSet) list.Add(this);
    }

    /// <summary>The first one that was created and still exists.</summary>
    public static AnimOffsetsData findOffsetsFor(CharType charType)
    {
        foreach (var offsets in list)
            if (offsets && offsets.charType == charType) return offsets;
        return null;
    }

    [EditorAction] public void ReadOffsetsFromClipboard() => fromLines(clipboard);

    /// <exception cref="FormatException">At the first line that is missing or wrong. Those before it stay in force.</exception>
    public void fromLines(string text)
    {
        string[] lines = text.Split('\n');
        correctedHandR = line(0);
        correctedHandL = line(1);
        correctedSpline = line(2);
        correctedChest = line(3);
        correctedHead = line(4);

        OffsetData line(int number) => new(lines.ElementAtOrDefault(number) ?? "");
    }

    public List<string> toLines() =>
        [$"{correctedHandR}", $"{correctedHandL}", $"{correctedSpline}", $"{correctedChest}", $"{correctedHead}"];
}
