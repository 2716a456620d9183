using System.Diagnostics;
using System.Text;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Vorlane.Desktop;

/// A native window with a drawing surface. Out of sight it draws the same, on a machine without any screen.
public sealed unsafe class Window : IWindow, IDisposable
{
    static readonly string needed = OperatingSystem.IsLinux()
        ? " On Debian the packages libgl1, libegl1 and libgl1-mesa-dri are needed to draw." : "";

    /// Without a display that makes it wait, no more pictures are shown than anybody can see; and few while nobody looks.
    static readonly TimeSpan leastTime = TimeSpan.FromMilliseconds(4), unwatchedTime = TimeSpan.FromMilliseconds(50);

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly Fingers fingers = new();
    readonly bool outOfSight;
    bool hasFocus = true;
    long lastShown;

    public Window(int width, int height, bool outOfSight, bool keepsSize = false)
    {
        LargeBlocks.GiveBack();
        this.outOfSight = outOfSight;
        KeepsSize = keepsSize;
        if (outOfSight && OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8); // others always have a screen
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // a finger counts once
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // lines show themselves what is being composed
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw Fault("There is no screen to open a window on. --shot and --headless work without one.");
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD); // it plays without one, too
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL
            | (outOfSight ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (!keepsSize) flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE;
        window = SDL_CreateWindow("Vorlane 墨刃"u8, width, height, flags);
        if (window == null || (context = SDL_GL_CreateContext(window)) == null) throw Fault("This machine does not offer OpenGL 3.3." + needed);
        if (!outOfSight && !keepsSize) SDL_SetWindowMinimumSize(window, 480, 270);
        SDL_GL_SetSwapInterval(1);
        Gl = GL.GetApi(name =>
        {
            fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0")) return SDL_GL_GetProcAddress(text);
        });
        if (outOfSight) BindOwnScreen(width, height);
    }

    /// What is drawn into a hidden window need not be kept anywhere.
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

    public GL Gl { get; }
    public bool IsClosed { get; private set; }

    /// Neither the player nor F11 changes it.
    public bool KeepsSize { get; }

    /// False while another window has the focus that this one had, or the player looks for a game pad that has gone.
    public bool IsWatched => hasFocus && !fingers.HaveLostPad;

    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? 0 : mode->refresh_rate;
        }
    }

    /// Without a border, over the whole screen. F11 switches it.
    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    public void Close() => IsClosed = true;

    public void Browse(string address)
    {
        if (!outOfSight && !SDL_OpenURL(address)) App.Current.Journal.Warn($"No browser shows '{address}': {SDL_GetError()}");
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

    /// Nobody knows which one the player holds.
    static void ForEachPad(Action<nint> act)
    {
        using var pads = SDL_GetGamepads();
        for (int i = 0; i < pads?.Count; i++) act((nint)SDL_GetGamepadFromID(pads[i]));
    }

    /// Of the drawing surface: on dense displays there are more of them than the window's size says.
    public (int Width, int Height) Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    /// What the mouse reports its places in.
    Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return new(width, height);
        }
    }

    /// What no camera hole and no round corner of the screen covers, in parts of the picture.
    public Area SafeArea
    {
        get
        {
            SDL_Rect safe;
            SDL_GetWindowSafeArea(window, &safe);
            var low = Fingers.InPicture(new Vector2(safe.x, safe.y + safe.h) / Size, Pixels);
            var high = Fingers.InPicture(new Vector2(safe.x + safe.w, safe.y) / Size, Pixels);
            return Area.Between(Vector2.Clamp(low, Vector2.Zero, Vector2.One), Vector2.Clamp(high, Vector2.Zero, Vector2.One));
        }
    }

    /// Only while a line is written does the system's input method turn keys into text, and offer its characters beside the caret.
    void Write(TextEdit? line)
    {
        if (line is null)
        {
            if (SDL_TextInputActive(window)) SDL_StopTextInput(window);
            return;
        }
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
        var (low, high) = (Fingers.InWindow(line.Place.Low, Pixels) * Size, Fingers.InWindow(line.Place.High, Pixels) * Size);
        var area = new SDL_Rect { x = (int)low.X, y = (int)high.Y, w = (int)(high.X - low.X), h = (int)(low.Y - high.Y) };
        SDL_SetTextInputArea(window, &area, (int)(area.w * line.CaretAlong));
    }

    public void TakeEvents(Input input)
    {
        Write(input.Writing);
        bool hadFocus = hasFocus;
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            switch (next.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT: IsClosed = true; break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: hasFocus = false; break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: hasFocus = true; break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when next.key.key == SDL_Keycode.SDLK_F11 && !next.key.repeat && !KeepsSize:
                    IsFullScreen = !IsFullScreen;
                    break;
                default: fingers.Take(next, Size, Pixels, input); break;
            }
        }
        if (hadFocus && !hasFocus) fingers.Forget(); // the game rests, and lifts them
    }

    public void Show()
    {
        SDL_GL_SwapWindow(window);
        var rest = (IsWatched ? leastTime : unwatchedTime) - Stopwatch.GetElapsedTime(lastShown);
        if (rest > TimeSpan.Zero) SDL_DelayPrecise((ulong)rest.TotalNanoseconds);
        lastShown = Stopwatch.GetTimestamp();
    }

    public void SetIcon(uint[] pixels, int width, int height)
    {
        fixed (uint* data = pixels)
        {
            var icon = SDL_CreateSurfaceFrom(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)data, width * sizeof(uint));
            SDL_SetWindowIcon(window, icon);
            SDL_DestroySurface(icon);
        }
    }

    /// Before there is a game that could say it.
    public static void Tell(string words) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "Vorlane", words, null);

    public void Dispose()
    {
        SDL_GL_DestroyContext(context); // its threads would go on in code that is gone
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
