/*
 * Names the letter styles and placements a text can take.
 */
namespace Pellan.Engine;

public enum FontStyle { Normal, Bold, Italic, BoldAndItalic }

/// <summary>
/// Text.Shares reads column and row from this order: MiddleRight, 5, gives 1 and 0.5.
/// </summary>
public enum TextAlignment { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }
