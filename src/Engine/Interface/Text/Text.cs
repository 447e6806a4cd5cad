using System.Numerics;

namespace Pellan.Engine;

/// <summary>Words on the interface, sharp at every size.</summary>
public sealed partial class Text : Graphic, IHasContentSize
{
    const int ShortestWritten = 64;     // letters for which there is room at once

    string value = "";                  // null after Write, until somebody asks
    char[] written = [];
    int writtenLength;
    Font font = Font.Default;
    float size = 24, lineSpacing = 1;
    FontStyle style;
    TextAlignment alignment = TextAlignment.MiddleCenter;
    bool wrap = true, bestFit, alignByGeometry, plain;
    int minSize = 10, maxSize = 40;

    /// <summary>May hold line breaks and marks such as &lt;color=red&gt;red&lt;/color&gt;, &lt;b&gt; and &lt;i&gt;.</summary>
    [Stored] public string Value { get => value ??= Words.ToString(); set => SetWords(ref this.value, value ?? ""); }
    [Stored] public Font Font { get => font; set => SetWords(ref font, value ? value : Font.Default); }
    [Stored] public FontStyle Style { get => style; set => SetWords(ref style, value); }
    /// <summary>Shows marks as they are written.</summary>
    [Stored] public bool Plain { get => plain; set => SetWords(ref plain, value); }

    /// <summary>Height of the letters in units of the canvas; with best fit the largest fitting one is taken instead.</summary>
    [Stored] public float Size { get => size; set => SetShape(ref size, value); }
    [Stored] public float LineSpacing { get => lineSpacing; set => SetShape(ref lineSpacing, value); }
    [Stored] public TextAlignment Alignment { get => alignment; set => SetShape(ref alignment, value); }
    /// <summary>Starts a new line where the rectangle ends.</summary>
    [Stored] public bool Wrap { get => wrap; set => SetShape(ref wrap, value); }
    [Stored] public bool BestFit { get => bestFit; set => SetShape(ref bestFit, value); }
    [Stored] public int MinSize { get => minSize; set => SetShape(ref minSize, value); }
    [Stored] public int MaxSize { get => maxSize; set => SetShape(ref maxSize, value); }
    /// <summary>Places the capital letters, not the lines with their room for tails.</summary>
    [Stored] public bool AlignByGeometry { get => alignByGeometry; set => SetShape(ref alignByGeometry, value); }

    ReadOnlySpan<char> Words => value != null ? value : written.AsSpan(0, writtenLength);

    /// <summary>Words do not stand in the way of what lies behind them.</summary>
    public Text() => TakesHits = false;

    float IHasContentSize.ContentWidth => Letters.Width * size;
    float IHasContentSize.ContentHeight(float width)
    {
        BreakLines(size, width);
        return body.Lines.Count * LineHeight * size;
    }

    /// <summary>Sets the words without making a string of them, for what changes all the time.</summary>
    public void Write(ReadOnlySpan<char> words)
    {
        if (written.Length < words.Length)
        {
            written = new char[Math.Max(ShortestWritten, words.Length * 2)];
            body.Letters.EnsureCapacity(written.Length);
            body.Lines.EnsureCapacity(2);
        }
        words.CopyTo(written);
        (value, writtenLength, unread) = (null, words.Length, true);
        Reshape();
    }

    /// <summary>Shares of the free space to the left of, and below, what is aligned like this.</summary>
    internal static (float x, float y) Shares(TextAlignment alignment) => ((int)alignment % 3 / 2f, 1 - (int)alignment / 3 / 2f);

    void SetWords<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        unread = true;
        Reshape();
    }

    void SetShape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Reshape();
    }

    void Reshape()
    {
        (broken, fitted) = (default, default);
        UiRect.ContentChanged();
        UiRect.Redraw();
    }
}
