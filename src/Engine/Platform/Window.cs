using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Pellan.Engine;

/// <summary>The window on the screen and what the system reports about it. Without one the game goes on, on a pretend screen.</summary>
public static unsafe class Window
{
    const int LeastWidth = 320, LeastHeight = 180;
    const string Advice = "The game needs OpenGL 3.3. Please install the newest driver for your graphics card.";

    static SDL_Window* window;
    static SDL_GLContextState* context;
    static bool locked, typing, isElsewhere, cursorShown = true;
    static string fault;

    public static bool IsOpen => window != null;

    /// <summary>A picture that was asked for could not be written.</summary>
    public static bool HasLostPicture { get; private set; }

    /// <summary>The player has turned to another program.</summary>
    public static bool IsLeftAlone => isElsewhere || IsMinimised;

    public static bool IsMinimised => IsOpen && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Alt and Enter change it too. The next window opens in the same way.</summary>
    public static bool FullScreen
    {
        get => IsOpen && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            if (!IsOpen) return;
            SDL_SetWindowFullscreen(window, value);         // the system may take its time
            Preferences.Set("FullScreen", value ? 1 : 0);
        }
    }

    /// <summary>Waits for the display with each picture, so that none is torn.</summary>
    public static bool VerticalSync { set { if (IsOpen) SDL_GL_SetSwapInterval(value ? 1 : 0); } }

    /// <summary>
    /// Opens the window, or with offscreen a picture in memory that needs no display, or where a system has no such thing a hidden
    /// window. False, with an error in the log, when it cannot be had.
    /// </summary>
    public static bool Open(string title, int width, int height, bool offscreen = false)
    {
        if (IsOpen) return true;
        bool hidden = offscreen && !OperatingSystem.IsLinux();
        if (offscreen && !hidden) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return Fail("No display");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);      // the world is drawn into a picture of its own
        bool fills = !offscreen && Preferences.Get("FullScreen", 0) == 1;
        window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (hidden ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_RESIZABLE)
            | (fills ? SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : 0));
        if (window == null) return Fail("No window", Advice);
        SDL_SyncWindow(window);             // OpenGL draws as large as the window is now
        context = SDL_GL_CreateContext(window);
        if (context == null) return Fail("No OpenGL 3.3", Advice);
        ReadSize();
        Gpu.Start(static name => SDL_GL_GetProcAddress(name));
        VerticalSync = !offscreen;
        if (offscreen) return true;
        SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        isElsewhere = true;                 // until the system says otherwise: a window may open behind another program
        return true;
    }

    /// <summary>Why there is no window, in a box on the screen: who started the game by a double click sees no terminal.</summary>
    public static void ShowFault() => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, App.Name, fault, null);

    /// <summary>The picture that stands for the window in the system's lists.</summary>
    public static void SetIcon(Texture icon)
    {
        if (IsOpen && icon) WithSurface(icon.Pixels, icon.Width, icon.Height, x => SDL_SetWindowIcon(window, x));
    }

    /// <summary>Hands what happened since the last call to Input. Once before each frame.</summary>
    public static void Pump()
    {
        if (!IsOpen) return;
        SDL_Event e;
        while (SDL_PollEvent(&e)) Take(e);
        ApplyCursor();
        ApplyTyping();
    }

    /// <summary>Without a window on a display the text goes into a file among the player's own.</summary>
    public static void CopyToClipboard(string text)
    {
        const string file = "clipboard.txt";
        if (IsOpen && !App.Simulated && SDL_SetClipboardText(text)) return;
        if (Storage.Write(file, text)) Log.Info($"No clipboard here: the text is in {Storage.PathOf(file)}");
    }

    public static void Close()
    {
        if (window != null) SDL_SyncWindow(window);         // a change of full screen may still be under way
        if (context != null) SDL_GL_DestroyContext(context);
        if (window != null) SDL_DestroyWindow(window);
        window = null;
        context = null;
        SDL_Quit();
    }

    internal static void Leave()
    {
        Input.ReleaseAll();
        isElsewhere = true;
        if (locked) LockCursor(false);
    }

    internal static void Return() => isElsewhere = false;

    internal static void Present() => SDL_GL_SwapWindow(window);

    /// <summary>Writes pixels, first row on top, as PNG.</summary>
    internal static void Save(uint[] pixels, int width, int height, string path)
    {
        if (WithSurface(pixels, width, height, x => SDL_SavePNG(x, path))) return;
        Log.Error($"{path}: {SDL_GetError()}");
        HasLostPicture = true;
    }

    delegate bool SurfaceUse(SDL_Surface* surface);

    static bool WithSurface(uint[] pixels, int width, int height, SurfaceUse use)
    {
        fixed (uint* p = pixels)
        {
            var surface = SDL_CreateSurfaceFrom(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)p, width * 4);
            bool done = use(surface);
            SDL_DestroySurface(surface);
            return done;
        }
    }

    static bool Fail(string what, string advice = "")
    {
        fault = $"{what}: {SDL_GetError()}\n{advice}".TrimEnd();
        Log.Error(fault);
        Close();
        return false;
    }

    static void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Screen.Resize(width, height);
    }

    static void ApplyCursor()
    {
        bool locks = Input.CursorLocked && !isElsewhere;
        if (locked != locks) LockCursor(locks);
        if (cursorShown == Input.CursorVisible) return;
        cursorShown = Input.CursorVisible;
        if (cursorShown) SDL_ShowCursor();
        else SDL_HideCursor();
    }

    /// <summary>Some systems hold it only if it is inside, but it may have stayed with another program.</summary>
    static void LockCursor(bool on)
    {
        if (on && SDL_GetMouseFocus() != window)
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            SDL_WarpMouseInWindow(window, width / 2, height / 2);
        }
        SDL_SetWindowRelativeMouseMode(window, locked = on);
    }

    /// <summary>Dead keys and input methods put letters together out of several keys, which the game then never sees.</summary>
    static void ApplyTyping()
    {
        if (typing == InputField.Focused) return;
        typing = InputField.Focused;
        if (typing) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    static void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: Loop.Quit(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: ReadSize(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: Leave(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: Return(); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                if (e.key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (e.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0)
                    FullScreen ^= !e.key.repeat;
                else if (KeyNames.Of(e.key.scancode, e.key.key) is { } down)
                    Input.Post(InputEvent.Down(down));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (KeyNames.Of(e.key.scancode, e.key.key) is { } up) Input.Post(InputEvent.Up(up));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: Input.Post(InputEvent.Typed(e.text.GetText())); break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                if (e.motion.which == SDL_TOUCH_MOUSEID) break;
                if (!locked) Input.Post(InputEvent.Pointer(Place(e.motion.x, e.motion.y)));
                Input.Post(InputEvent.Move(new Vector2(e.motion.xrel, -e.motion.yrel)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (e.button.which == SDL_TOUCH_MOUSEID || KeyNames.OfButton(e.button.button) is not { } button) break;
                if (!locked) Input.Post(InputEvent.Pointer(Place(e.button.x, e.button.y)));
                Input.Post(e.button.down ? InputEvent.Down(button) : InputEvent.Up(button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                if (e.wheel.integer_y != 0) Input.Post(InputEvent.Wheel(e.wheel.integer_y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: Touched(e.tfinger, TouchPhase.Began); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: Touched(e.tfinger, TouchPhase.Moved); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: Touched(e.tfinger, TouchPhase.Ended); break;
        }
    }

    /// <summary>From the system's units and its upper left corner to pixels from the lower left one.</summary>
    static Vector2 Place(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        return new(x * density, Screen.Height - y * density);
    }

    static void Touched(in SDL_TouchFingerEvent finger, TouchPhase phase) =>
        Input.Post(InputEvent.Touch((int)finger.fingerID, phase, new(finger.x * Screen.Width, (1 - finger.y) * Screen.Height)));
}
