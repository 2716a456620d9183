using System.Diagnostics;
using System.Text;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Vorlane.Desktop;

/// <summary>The game's window, with its OpenGL context. A hidden window can be drawn into as well, even on a computer without a screen.</summary>
public sealed unsafe class Window : IWindow, IDisposable
{
    static readonly string needed = OperatingSystem.IsLinux()
        ? " On Debian, install the packages libgl1, libegl1 and libgl1-mesa-dri." : "";

    // Shortest time from frame to frame: in case the display doesn't limit the rate, and while the player looks at another window.
    static readonly TimeSpan minFrameTime = TimeSpan.FromMilliseconds(4), unwatchedFrameTime = TimeSpan.FromMilliseconds(50);

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly InputTranslator translator = new();
    readonly bool outOfSight;
    bool hasFocus = true;
    long lastShown;

    public Window(int width, int height, bool outOfSight, bool keepsSize = false)
    {
        NativeHeap.LimitRetainedMemory();
        this.outOfSight = outOfSight;
        KeepsSize = keepsSize;
        if (outOfSight && OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8); // other systems always have a screen
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // don't report a touch as a mouse click, too
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // text fields show the characters that are being composed
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw Fault("There is no screen to open a window on. --shot and --headless work without one.");
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD); // gamepads are optional
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL
            | (outOfSight ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (!keepsSize) flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE;
        window = SDL_CreateWindow("Vorlane 墨刃"u8, width, height, flags);
        if (window == null || (context = SDL_GL_CreateContext(window)) == null) throw Fault("This computer doesn't support OpenGL 3.3." + needed);
        if (!outOfSight && !keepsSize) SDL_SetWindowMinimumSize(window, 480, 270);
        SDL_GL_SetSwapInterval(1);
        Gl = GL.GetApi(name =>
        {
            fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0")) return SDL_GL_GetProcAddress(text);
        });
        if (outOfSight) BindOwnScreen(width, height);
    }

    // Draws into a framebuffer of its own, because systems needn't keep what is drawn into a hidden window.
    void BindOwnScreen(int width, int height)
    {
        uint pixels = Gl.GenRenderbuffer();
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        Gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, Gl.GenFramebuffer());
        Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, pixels);
    }

    static InvalidOperationException Fault(string message)
    {
        string reason = SDL_GetError() ?? "";
        SDL_Quit();
        return new($"{message} ({reason})");
    }

    /// <summary>The functions of OpenGL, which draw into this window.</summary>
    public GL Gl { get; }

    /// <summary>True once the player or the program has asked to close the window. It stays open until Dispose is called.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>True if neither the player nor F11 can change the size of the window.</summary>
    public bool KeepsSize { get; }

    /// <summary>False while another window has the focus, or while the gamepad that the player uses is disconnected.</summary>
    public bool IsWatched => hasFocus && !translator.HasLostGamepad;

    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? 0 : mode->refresh_rate;
        }
    }

    /// <summary>True if the window fills the screen without a border. F11 switches it, unless <see cref="KeepsSize"/> is true.</summary>
    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    /// <summary>Sets <see cref="IsClosed"/>, which ends the program after the current frame. The window stays open until then.</summary>
    public void Close() => IsClosed = true;

    public void OpenInBrowser(string address)
    {
        if (!outOfSight && !SDL_OpenURL(address)) App.Current.Journal.Warn($"'{address}' can't be opened in a browser: {SDL_GetError()}");
    }

    public bool CanShake
    {
        get
        {
            bool can = false;
            ForEachPad(pad => can |= SDL_GetBooleanProperty(SDL_GetGamepadProperties((SDL_Gamepad*)pad), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false));
            return can;
        }
    }

    public void Shake(float strength, int duration)
    {
        ushort power = (ushort)(strength * ushort.MaxValue);
        ForEachPad(pad => SDL_RumbleGamepad((SDL_Gamepad*)pad, power, power, (uint)duration));
    }

    // Calls the action for all gamepads, because it isn't known which of them the player holds.
    static void ForEachPad(Action<nint> act)
    {
        using var pads = SDL_GetGamepads();
        for (int i = 0; i < pads?.Count; i++) act((nint)SDL_GetGamepadFromID(pads[i]));
    }

    /// <summary>Size of the drawing surface in pixels. Larger than the window's size on displays with a high pixel density.</summary>
    public (int Width, int Height) Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    // Size of the window in the units of mouse positions.
    Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return new(width, height);
        }
    }

    /// <summary>
    /// The part of the game's view that no camera hole and no round corner of the screen covers. (0, 0) is the lower left corner
    /// of the view, (1, 1) the upper right one.
    /// </summary>
    public Rect SafeArea
    {
        get
        {
            SDL_Rect safe;
            SDL_GetWindowSafeArea(window, &safe);
            var low = InputTranslator.WindowToView(new Vector2(safe.x, safe.y + safe.h) / Size, Pixels);
            var high = InputTranslator.WindowToView(new Vector2(safe.x + safe.w, safe.y) / Size, Pixels);
            return Rect.FromCorners(Vector2.Clamp(low, Vector2.Zero, Vector2.One), Vector2.Clamp(high, Vector2.Zero, Vector2.One));
        }
    }

    // Starts and ends text input. Only while a text field is edited does the system's input method turn keys into text, and show its
    // suggestions beside the caret. line: the edited text, or null.
    void Write(TextEdit? line)
    {
        if (line is null)
        {
            if (SDL_TextInputActive(window)) SDL_StopTextInput(window);
            return;
        }
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
        var (low, high) = (InputTranslator.ViewToWindow(line.Area.Min, Pixels) * Size, InputTranslator.ViewToWindow(line.Area.Max, Pixels) * Size);
        var area = new SDL_Rect { x = (int)low.X, y = (int)high.Y, w = (int)(high.X - low.X), h = (int)(low.Y - high.Y) };
        SDL_SetTextInputArea(window, &area, (int)(area.w * line.CaretPosition));
    }

    /// <summary>
    /// Passes on all that the player has done since the last call, and closes the window or switches to full screen on request.
    /// </summary>
    public void PollEvents(Input input)
    {
        Write(input.EditedText);
        bool hadFocus = hasFocus;
        SDL_Event systemEvent;
        while (SDL_PollEvent(&systemEvent))
        {
            switch (systemEvent.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT: IsClosed = true; break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: hasFocus = false; break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: hasFocus = true; break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when systemEvent.key.key == SDL_Keycode.SDLK_F11 && !systemEvent.key.repeat && !KeepsSize:
                    IsFullScreen = !IsFullScreen;
                    break;
                default: translator.Translate(systemEvent, Size, Pixels, input); break;
            }
        }
        if (hadFocus && !hasFocus) translator.ForgetTouches(); // the game pauses, and releases them itself
    }

    /// <summary>Shows the frame that was drawn, then waits if frames follow each other too fast.</summary>
    public void Show()
    {
        SDL_GL_SwapWindow(window);
        var remaining = (IsWatched ? minFrameTime : unwatchedFrameTime) - Stopwatch.GetElapsedTime(lastShown);
        if (remaining > TimeSpan.Zero) SDL_DelayPrecise((ulong)remaining.TotalNanoseconds);
        lastShown = Stopwatch.GetTimestamp();
    }

    /// <summary>Sets the icon of the window. pixels: one number for each pixel, red in the lowest byte, the top row first.</summary>
    public void SetIcon(uint[] pixels, int width, int height)
    {
        fixed (uint* data = pixels)
        {
            var icon = SDL_CreateSurfaceFrom(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)data, width * sizeof(uint));
            SDL_SetWindowIcon(window, icon);
            SDL_DestroySurface(icon);
        }
    }

    /// <summary>Shows a message box of the system and waits until the player closes it.</summary>
    public static void ShowMessage(string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "Vorlane", text, null);

    /// <summary>
    /// Closes the window and shuts down the system library behind it, which sound also needs. Dispose of the
    /// <see cref="SoundDevice"/> before.
    /// </summary>
    public void Dispose()
    {
        SDL_GL_DestroyContext(context); // its threads would go on in code that has been unloaded
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
