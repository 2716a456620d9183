using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Vorlane.Desktop;
using static SDL.SDL3;

namespace Vorlane.Tests;

[Collection(RealWindow.Name)]
public sealed unsafe class WindowTests(Xunit.Abstractions.ITestOutputHelper output)
{
    [Fact]
    public void WindowTranslatesMouseTouchAndKeysToInput() => RealWindow.Use(output, 300, 100, window => // the picture is 240 wide: 2.4 to 1
    {
        using var game = new TestGame(new Platform { Renderer = new NullRenderer(300, 100), Window = window }, ("templates/ui", """
            { "/Eye": { "Camera": 5.4 }, "/Canvas": { "Canvas": {}, "/Button": { "anchor": "bottom", "size": [400, 500], "Button": {} } } }
            """));
        game.App.Content.Spawn("ui");
        game.Frames(1);
        var input = game.App.Input;
        window.PollEvents(input); // drops the events that opening the window has caused
        Assert.Equal(new(0, 0, 1, 1), window.SafeArea);
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
            (ref SDL_Event e) => (e.button.button, e.button.down, e.button.x, e.button.y) = (3, true, 30, 100));
        Push(SDL_EventType.SDL_EVENT_MOUSE_MOTION, (ref SDL_Event e) => (e.motion.x, e.motion.y) = (150, 25));
        // This finger rests on a button, so the next one may draw.
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN,
            (ref SDL_Event e) => (e.tfinger.fingerID, e.tfinger.x, e.tfinger.y) = ((SDL_FingerID)70, .5f, .75f));
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, (ref SDL_Event e) => e.tfinger.fingerID = (SDL_FingerID)71);
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, (ref SDL_Event e) => e.tfinger.fingerID = (SDL_FingerID)72);
        // Something else has the focus for a moment. That doesn't lift the fingers.
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST, (ref _) => { });
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED, (ref _) => { });
        Push(SDL_EventType.SDL_EVENT_FINGER_UP, (ref SDL_Event e) => e.tfinger.fingerID = (SDL_FingerID)71);
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, (ref SDL_Event e) => e.tfinger.fingerID = (SDL_FingerID)73);
        Push(SDL_EventType.SDL_EVENT_KEY_DOWN, (ref SDL_Event e) => (e.key.key, e.key.down) = (SDL_Keycode.SDLK_ESCAPE, true));
        nint letters = Marshal.StringToCoTaskMemUTF8("剑");
        Push(SDL_EventType.SDL_EVENT_TEXT_EDITING, (ref SDL_Event e) => e.edit.text = (byte*)letters);
        Push(SDL_EventType.SDL_EVENT_TEXT_INPUT, (ref SDL_Event e) => e.text.text = (byte*)letters);
        window.PollEvents(input);
        Marshal.FreeCoTaskMem(letters);
        input.BeginFrame();
        var corner = new Vector2(-.125f, 1);
        Assert.Equal([
            new(InputKind.Press, new(0, 0), 1), new(InputKind.Move, new(.5f, .75f)), new(InputKind.Move, new(.5f, .75f), 1),
            new(InputKind.Press, new(.5f, .25f), 2), new(InputKind.Press, corner, 0), new(InputKind.Press, corner, 3),
                new(InputKind.Release, corner, 0), new(InputKind.Press, corner, 0),
            new(InputKind.KeyDown, Key: "Escape"),
            new(InputKind.Compose, Key: "剑"), new(InputKind.Text, Key: "剑")], input.Events);
    });

    static readonly List<ushort> felt = [];

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Feel(nint pad, ushort low, ushort high)
    {
        felt.Add(low);
        return true;
    }

    [Fact]
    public void HeavyImpactVibratesTheGamepad() => RealWindow.Use(output, 64, 36, window =>
    {
        using var game = new TestGame(new Platform { Window = window });
        Assert.False(InteralCall.Instance.HasVibrate());
        var made = new SDL_VirtualJoystickDesc { version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, naxes = 2, nbuttons = 1, Rumble = &Feel };
        var pad = SDL_AttachVirtualJoystick(&made);
        window.PollEvents(game.App.Input);
        Assert.True(InteralCall.Instance.HasVibrate());
        InteralCall.Instance.Vibrate(InteralCall.ImpactFeedback.Heavy);
        SDL_DetachVirtualJoystick(pad);
        Assert.Equal(130 * 257, felt[0]);
    });

    [Fact]
    public void WindowTranslatesGamepadButtonsAndStickToInput() => RealWindow.Use(output, 64, 36, window =>
    {
        using var game = new TestGame(new Platform { Window = window });
        window.PollEvents(game.App.Input);
        foreach (var button in (ReadOnlySpan<SDL_GamepadButton>)[SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST])
            Push(SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN, (ref SDL_Event e) => (e.gbutton.button, e.gbutton.down) = ((byte)button, true));
        Push(SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION,
            (ref SDL_Event e) => (e.gaxis.axis, e.gaxis.value) = ((byte)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, -32767));
        window.PollEvents(game.App.Input);
        game.Frames(1);
        Assert.Equal([
            new(InputKind.KeyDown, Key: "PadUp"), new(InputKind.KeyDown, Key: "PadSouth"), new(InputKind.KeyDown, Key: "Escape"),
            new(InputKind.Stick, new(0, 1))], game.App.Input.Events);
    });

    [Fact]
    public void DisconnectingTheGamepadInUsePausesTheGame() => RealWindow.Use(output, 64, 36, window =>
    {
        using var game = new TestGame(new Platform { Window = window });
        bool IsWatchedAfter(params ReadOnlySpan<SDL_EventType> events)
        {
            foreach (var type in events) Push(type, static (ref SDL_Event e) => { });
            window.PollEvents(game.App.Input);
            return window.IsWatched;
        }
        const SDL_EventType pad = SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN, mouse = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
            goes = SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED, comes = SDL_EventType.SDL_EVENT_GAMEPAD_ADDED;
        Assert.True(IsWatchedAfter(pad, mouse, goes));
        Assert.False(IsWatchedAfter(pad, goes));
        Assert.True(IsWatchedAfter(comes));
        Assert.False(IsWatchedAfter(goes)); // disconnected again, as by a loose cable
        Assert.True(IsWatchedAfter(mouse));
    });

    sealed class Show(App app) : IWindowContent
    {
        public Input Input => app.Input;
        public bool IsOver => false;
        public void RunFrame() => app.RunFrame();
        public void Draw() { }
        public void Dispose() { }
    }

    [Fact]
    public void ClosingTheWindowRaisesPauseChanged() => RealWindow.Use(output, 64, 36, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        using var game = new TestGame(new Platform { Renderer = renderer, Window = window });
        List<bool> received = [];
        game.App.PauseChanged += received.Add;
        window.Close();
        new GameLoop(window, renderer, new Show(game.App), pausesWhenUnwatched: true).Run();
        Assert.Equal([true], received);
    });

    /// <summary>Runs the game as a process of its own, as players start it. Fails if the process reports an error.</summary>
    static void Start(params ReadOnlySpan<string> arguments)
    {
        ProcessStartInfo start = new("dotnet", [typeof(GameLoop).Assembly.Location, .. arguments]) { RedirectStandardError = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var program = Process.Start(start)!;
        string complaints = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, complaints);
    }

    [Fact, Trait("Speed", "Slow")]
    public void HeadlessRunGivesTheSameTraceAsOneInAWindow() => RealWindow.Use(output, 64, 36, static _ =>
    {
        string folder = Directory.CreateTempSubdirectory("vorlane").FullName, input = Path.Combine(folder, "input");
        File.WriteAllText(input, "60 press .3 .4\n70 move .6 .5\n80 release .7 .5\n");
        string Play(string name, params ReadOnlySpan<string> more)
        {
            string trace = Path.Combine(folder, name + ".trace");
            Start([.. more, "--level", "1_Guide:2", "--frames", "180", "--size", "960x400", "--input", input, "--data",
                Path.Combine(folder, name), "--trace", trace]);
            return File.ReadAllText(trace);
        }
        Assert.Equal(Play("seen"), Play("unseen", "--headless"));
        Directory.Delete(folder, true);
    });

    delegate void Filler(ref SDL_Event filled);

    static void Push(SDL_EventType type, Filler fill)
    {
        SDL_Event systemEvent = default;
        systemEvent.type = (uint)type;
        fill(ref systemEvent);
        SDL_PushEvent(&systemEvent);
    }
}
