/*
 * Lets scripts change the wording, color, alignment, style and size of a text.
 */
using static Pellan.Game.ClassAccessor<Pellan.Engine.Text>;

namespace Pellan.Game;

/// <summary>The properties of a text of the interface.</summary>
public static class TextAccessors
{
    /// <summary>
    /// alignment and fontStyle read as member names that can be written back as they are.
    /// </summary>
    public static readonly ClassAccessorManager<Text> api = new(
    [
        Paint((x, color) => x.Color = color),
        Value("text", x => new(x.Value), (x, value) => x.Value = value.getStringValue()),
        Choice("alignment", x => x.Alignment, (x, alignment) => x.Alignment = alignment),
        Choice("fontStyle", x => x.Style, (x, style) => x.Style = style),
        Size("fontSize"),
        Size("size"),
    ]);

    /// <summary>
    /// Makes both size properties, which share one value. A written size first passes through
    /// LookBuiltIns.fontSize.
    /// </summary>
    static ClassAccessor<Text> Size(string name) => Value(name, x => new(x.Size), (x, value) => x.Size = LookBuiltIns.fontSize(value));
}
