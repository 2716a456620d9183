using System.Text;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Vorlane.Desktop;

/// A native window with a drawing surface. Without any display it draws out of sight.
public sealed unsafe class Window : IDisposable
{
    readonly SDL_Window* window;

    public Window(int width, int height, bool outOfSight)
    {
        if (outOfSight) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException(SDL_GetError());
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow("Vorlane"u8, width, height, flags);
        if (window == null || SDL_GL_CreateContext(window) == null) throw new InvalidOperationException(SDL_GetError());
        SDL_GL_SetSwapInterval(1);
        Gl = GL.GetApi(name =>
        {
            fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0")) return SDL_GL_GetProcAddress(text);
        });
    }

    public GL Gl { get; }
    public bool IsClosed { get; private set; }

    /// False while another window has the focus that this one had.
    public bool IsWatched { get; private set; } = true;

    public (int Width, int Height) Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    public void TakeEvents(Input input)
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            if (next.Type == SDL_EventType.SDL_EVENT_QUIT) IsClosed = true;
            else if (next.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST) IsWatched = false;
            else if (next.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED) IsWatched = true;
        }
    }

    public void Show() => SDL_GL_SwapWindow(window);

    public void Dispose()
    {
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
