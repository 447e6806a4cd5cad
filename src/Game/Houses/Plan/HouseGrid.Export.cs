/*
 * Turns the plan of a house into text and puts it on the clipboard. copyToClipboard hands a fresh
 * HouseGridWriteText to writeToStream, which sees only the interface and fixes the order: sizes,
 * cells floor by floor, then room markers. The stream alone decides on blanks and line breaks. The
 * grid must exist beforehand, as its sizes are read first.
 */
using System.Numerics;
using System.Text;

namespace Pellan.Game;

/// <summary>The cells and the room markers of a house as text, for other tools. The game does not read it back.</summary>
public partial class HouseGrid
{
    public interface HouseGridWriteStream
    {
        void writeFloat(float value);
        void writeInt(int value);
        void writeByte(byte value);
        void writeVec3(Vector3 v);
        void markNewLine();
        void writeLineComment(string text);
    }

    /// <summary>Values stand in a line with blanks between them, each comment on a line of its own.</summary>
    public sealed class HouseGridWriteText : HouseGridWriteStream
    {
        readonly StringBuilder written = new();
        /// <summary>
        /// True while the current line ends in a value: another value then needs a blank before it,
        /// and a comment a line break.
        /// </summary>
        bool bWantsSpace;

        public string s => written.ToString();

        /// <summary>
        /// Negative zero also equals 0, so it is written as "0" and not "-0".
        /// </summary>
        public void writeFloat(float value) => writeValue(value == 0 ? "0" : value.ToString("G7"));
        public void writeInt(int value) => writeValue(value.ToString());
        public void writeByte(byte value) => writeInt(value);

        public void writeVec3(Vector3 v)
        {
            for (int axis = 0; axis < 3; axis++) writeFloat(v[axis]);
        }

        public void markNewLine()
        {
            bWantsSpace = false;
            written.AppendLine();
        }

        public void writeLineComment(string text)
        {
            if (bWantsSpace) markNewLine();
            written.Append("// ").AppendLine(text);
        }

        void writeValue(string value)
        {
            written.Append(bWantsSpace ? " " : "").Append(value);
            bWantsSpace = true;
        }
    }

    public static void CopyToClipboard(string s) => Window.CopyToClipboard(s);

    public void copyToClipboard()
    {
        var text = new HouseGridWriteText();
        writeToStream(text);
        CopyToClipboard(text.s);
    }

    public void writeToStream(HouseGridWriteStream ws)
    {
        foreach (var (title, count) in (ReadOnlySpan<(string, int)>)[("levels", grid.floors), ("sizeX", grid.w), ("sizeY", grid.h)])
        {
            ws.writeLineComment(title);
            ws.writeInt(count);
        }
        ws.writeLineComment("data");
        for (int floor = 0; floor < grid.floors; floor++) writeFloor(ws, floor);

        var markers = Object.GetAllBelow<RoomDef>(inactive: false);
        ws.writeLineComment("rooms");
        ws.writeLineComment("roomCount");
        ws.writeInt(markers.Count);
        for (int r = 0; r < markers.Count; r++)
        {
            ws.writeLineComment($"room {r}");
            ws.writeByte((byte)markers[r].type);
            // Follows the type on the same line: type 2 at (1.5, 0, 3) gives "2 1.5 0 3".
            ws.writeVec3(markers[r].Object.Position);
        }
    }

    /// <summary>A line for each column.</summary>
    void writeFloor(HouseGridWriteStream ws, int floor)
    {
        ws.writeLineComment($"floor {floor}");
        for (int x = 0; x < grid.w; x++)
        {
            // Breaks only between columns, because the comment written after the floor ends the
            // last line. With w 2 and h 3 a floor is two lines of three numbers.
            if (x > 0) ws.markNewLine();
            for (int y = 0; y < grid.h; y++) ws.writeByte((byte)grid[x, y, floor]);
        }
    }
}
