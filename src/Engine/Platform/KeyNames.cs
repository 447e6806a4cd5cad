/*
 * Turns SDL's keys and mouse buttons into the names that Window posts to Input. The table from
 * Make is built once, when the class is first used. Of starts from a key's place in that table and
 * lets the sign it types overrule some names. Has answers from the same table plus the mouse and
 * wheel names, so a key added in Make is known there too.
 */
using SDL;

namespace Pellan.Engine;

/// <summary>
/// The game's names for keys. They go by the place on the keyboard, so that W, A, S and D lie together on every one.
/// Plus and Minus are also where the keyboard shows them.
/// </summary>
static class KeyNames
{
    static readonly Dictionary<SDL_Scancode, string> names = Make();
    /// <summary>
    /// Must stay below names: static fields are set in the order they are written, and names would
    /// still be null here.
    /// </summary>
    static readonly HashSet<string> all = new(
        [.. names.Values, "MouseLeft", "MouseMiddle", "MouseRight", "WheelUp", "WheelDown"], StringComparer.OrdinalIgnoreCase);

    /// <summary>Letter case does not matter.</summary>
    public static bool Has(string name) => all.Contains(name);

    /// <summary>Null for keys that the game does not know.</summary>
    public static string Of(SDL_Scancode place, SDL_Keycode sign)
    {
        string name = names.GetValueOrDefault(place);
        if (name is { Length: 1 }) return name;         // some keyboards have signs where others have digits
        // On a German keyboard the plus key lies at a place without a name, and the minus key
        // where the table says Slash; the sign puts both right. Equals counts as Plus because many
        // keyboards have both on one key.
        return sign switch
        {
            SDL_Keycode.SDLK_PLUS or SDL_Keycode.SDLK_EQUALS => "Plus",
            SDL_Keycode.SDLK_MINUS => "Minus",
            _ => name,
        };
    }

    /// <summary>
    /// Window drops the event of a button that gets null here.
    /// </summary>
    public static string OfButton(int button) => button switch { 1 => "MouseLeft", 2 => "MouseMiddle", 3 => "MouseRight", _ => null };

    static Dictionary<SDL_Scancode, string> Make()
    {
        // Places may share a name, as both Shift keys do, so a name does not lead back to one key.
        var made = new Dictionary<SDL_Scancode, string>
        {
            [SDL_Scancode.SDL_SCANCODE_0] = "0", [SDL_Scancode.SDL_SCANCODE_KP_0] = "Keypad0",
            [SDL_Scancode.SDL_SCANCODE_RETURN] = "Return", [SDL_Scancode.SDL_SCANCODE_KP_ENTER] = "Return",
            [SDL_Scancode.SDL_SCANCODE_ESCAPE] = "Escape", [SDL_Scancode.SDL_SCANCODE_SPACE] = "Space",
            [SDL_Scancode.SDL_SCANCODE_TAB] = "Tab", [SDL_Scancode.SDL_SCANCODE_BACKSPACE] = "Backspace",
            [SDL_Scancode.SDL_SCANCODE_DELETE] = "Delete", [SDL_Scancode.SDL_SCANCODE_INSERT] = "Insert",
            [SDL_Scancode.SDL_SCANCODE_HOME] = "Home", [SDL_Scancode.SDL_SCANCODE_END] = "End",
            [SDL_Scancode.SDL_SCANCODE_PAGEUP] = "PageUp", [SDL_Scancode.SDL_SCANCODE_PAGEDOWN] = "PageDown",
            [SDL_Scancode.SDL_SCANCODE_LEFT] = "Left", [SDL_Scancode.SDL_SCANCODE_RIGHT] = "Right",
            [SDL_Scancode.SDL_SCANCODE_UP] = "Up", [SDL_Scancode.SDL_SCANCODE_DOWN] = "Down",
            [SDL_Scancode.SDL_SCANCODE_LSHIFT] = "Shift", [SDL_Scancode.SDL_SCANCODE_RSHIFT] = "Shift",
            [SDL_Scancode.SDL_SCANCODE_LCTRL] = "Control", [SDL_Scancode.SDL_SCANCODE_RCTRL] = "Control",
            [SDL_Scancode.SDL_SCANCODE_LALT] = "Alt", [SDL_Scancode.SDL_SCANCODE_RALT] = "Alt",
            [SDL_Scancode.SDL_SCANCODE_EQUALS] = "Plus", [SDL_Scancode.SDL_SCANCODE_KP_PLUS] = "Plus",
            [SDL_Scancode.SDL_SCANCODE_MINUS] = "Minus", [SDL_Scancode.SDL_SCANCODE_KP_MINUS] = "Minus",
            [SDL_Scancode.SDL_SCANCODE_COMMA] = "Comma", [SDL_Scancode.SDL_SCANCODE_PERIOD] = "Period",
            [SDL_Scancode.SDL_SCANCODE_SLASH] = "Slash",
        };
        // Relies on SDL numbering the letters in a row: i = 22 gives W.
        for (int i = 0; i < 26; i++) made[SDL_Scancode.SDL_SCANCODE_A + i] = ((char)('A' + i)).ToString();
        for (int i = 0; i < 12; i++) made[SDL_Scancode.SDL_SCANCODE_F1 + i] = $"F{i + 1}";
        // SDL puts 0 after 9, in the upper row and on the keypad, so both zeros are set above and
        // this starts at 1.
        for (int i = 0; i < 9; i++)
        {
            made[SDL_Scancode.SDL_SCANCODE_1 + i] = $"{i + 1}";
            made[SDL_Scancode.SDL_SCANCODE_KP_1 + i] = $"Keypad{i + 1}";
        }
        return made;
    }
}
