using SDL;
using static SDL.SDL3;

namespace Vorlane.Desktop;

/// <summary>Translates the system's events of mouse, touch screen, keyboard and gamepad into the game's input.</summary>
sealed class InputTranslator
{
    // Touches by their number in the game; null for a free number. Number 0 draws, number 1 is reserved for the right mouse button.
    readonly List<SDL_FingerID?> touching = [null, null];

    // Touches that began in the world, not on a button, while another touch was drawing. By their number, with their position when
    // that other touch ended.
    readonly Dictionary<int, Vector2> waiting = [];

    bool secondButton, playByPad;
    Vector2 stick;

    /// <summary>True if the gamepad that the player was using has been disconnected, until one is connected or another device is used.</summary>
    public bool HasLostGamepad { get; private set; }

    /// <summary>
    /// Translates an event of the system and adds it to the game's input. size: size of the window in the units in which the
    /// system reports mouse positions. pixels: size of the same window in pixels, which may be larger.
    /// </summary>
    public void Translate(in SDL_Event systemEvent, Vector2 size, (int Width, int Height) pixels, Input input)
    {
        SeeWhatPlays(systemEvent);
        switch (systemEvent.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                var position = WindowToView(new Vector2(systemEvent.motion.x, systemEvent.motion.y) / size, pixels);
                input.Add(new(InputKind.Move, position));
                if (secondButton) input.Add(new(InputKind.Move, position, 1));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeButton(systemEvent.button, WindowToView(new Vector2(systemEvent.button.x, systemEvent.button.y) / size, pixels), input);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeTouch(systemEvent.tfinger, WindowToView(new(systemEvent.tfinger.x, systemEvent.tfinger.y), pixels), input);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when systemEvent.wheel.y != 0:
                input.Add(new(InputKind.KeyDown, Key: systemEvent.wheel.y > 0 ? "WheelUp" : "WheelDown"));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED: Open(systemEvent.gdevice.which); break; // a gamepad reports nothing until it is opened
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED when stick != default: PushStick(default, input); break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when systemEvent.gaxis.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX:
                PushStick(stick with { X = systemEvent.gaxis.value / 32767f }, input);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when systemEvent.gaxis.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY:
                PushStick(stick with { Y = systemEvent.gaxis.value / -32767f }, input);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP
                when KeyOf(systemEvent.gbutton.Button) is { } key:
                input.Add(new(systemEvent.gbutton.down ? InputKind.KeyDown : InputKind.KeyUp, Key: key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: input.Add(new(InputKind.Text, Key: systemEvent.text.GetText() ?? "")); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: input.Add(new(InputKind.Compose, Key: systemEvent.edit.GetText() ?? "")); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when input.EditedText is not null: TakeWritingKey(systemEvent.key, input); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP when !systemEvent.key.repeat:
                input.Add(new(systemEvent.key.down ? InputKind.KeyDown : InputKind.KeyUp, Key: NameOf(systemEvent.key.key)));
                break;
        }
    }

    // Remembers whether the player uses a gamepad. Small movements of a stick don't count: an unused gamepad trembles, and its
    // sticks return to the middle when it is disconnected.
    void SeeWhatPlays(in SDL_Event systemEvent)
    {
        bool isPad = systemEvent.Type == SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN
            || systemEvent.Type == SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION && Math.Abs((int)systemEvent.gaxis.value) > short.MaxValue / 2;
        if (isPad || systemEvent.Type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_FINGER_DOWN
            or SDL_EventType.SDL_EVENT_KEY_DOWN) (playByPad, HasLostGamepad) = (isPad, false);
        else if (systemEvent.Type == SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED) HasLostGamepad = playByPad;
        else if (systemEvent.Type == SDL_EventType.SDL_EVENT_GAMEPAD_ADDED) HasLostGamepad = false;
    }

    // Returns names like "F11", "A" and "LeftShift".
    static string NameOf(SDL_Keycode key) => (SDL_GetKeyName(key) ?? "").Replace(" ", "");

    // Handles a key while a text field is edited. Letters arrive as text events, so only the other keys are passed on. These repeat
    // while they are held.
    static void TakeWritingKey(SDL_KeyboardEvent key, Input input)
    {
        string name = NameOf(key.key);
        bool isCommand = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        if (isCommand && name == "V") input.Add(new(InputKind.Text, Key: SDL_GetClipboardText() ?? ""));
        else if (isCommand) input.Add(new(InputKind.KeyDown, Key: "Ctrl+" + name));
        else if (name.Length > 1 && name != "Space" && (name == "KeypadEnter" || !name.StartsWith("Keypad")))
            input.Add(new(InputKind.KeyDown, Key: (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? "Shift+" + name : name));
    }

    static unsafe void Open(SDL_JoystickID pad) => SDL_OpenGamepad(pad);

    void PushStick(Vector2 pushed, Input input)
    {
        stick = pushed;
        input.Add(new(InputKind.Stick, pushed));
    }

    static string? KeyOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => "PadUp",
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => "PadDown",
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => "PadLeft",
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => "PadRight",
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => "PadSouth",
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => "PadWest",
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST or SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => "Escape",
        _ => null,
    };

    /// <summary>
    /// Forgets all touches and mouse buttons that are down. Called when the window loses the focus. The game isn't notified here:
    /// <see cref="App.SetPaused"/> does that.
    /// </summary>
    public void ForgetTouches()
    {
        for (int i = 0; i < touching.Count; i++) touching[i] = null;
        waiting.Clear();
        secondButton = false;
    }

    /// <summary>
    /// Converts a position in the window into one in the game's view. The view may be smaller, with bars beside it. Both
    /// positions go from (0, 0) to (1, 1): in the window from the upper left corner, in the view from the lower left one. pixels:
    /// size of the window in pixels.
    /// </summary>
    public static Vector2 WindowToView(Vector2 position, (int Width, int Height) pixels)
    {
        var gameArea = AspectRatio.GetGameArea(pixels.Width, pixels.Height);
        var pixel = new Vector2(position.X, 1 - position.Y) * new Vector2(pixels.Width, pixels.Height);
        return (pixel - gameArea.Min) / gameArea.Size;
    }

    /// <summary>
    /// Converts a position in the game's view, from (0, 0) at the lower left to (1, 1), to one in the window, from (0, 0) at the
    /// upper left to (1, 1). pixels: size of the window.
    /// </summary>
    public static Vector2 ViewToWindow(Vector2 position, (int Width, int Height) pixels)
    {
        var gameArea = AspectRatio.GetGameArea(pixels.Width, pixels.Height);
        var part = (gameArea.Min + position * gameArea.Size) / new Vector2(pixels.Width, pixels.Height);
        return part with { Y = 1 - part.Y };
    }

    // The right mouse button acts as a second finger.
    void TakeButton(SDL_MouseButtonEvent button, Vector2 position, Input input)
    {
        if (button.Button is not (SDLButton.SDL_BUTTON_LEFT or SDLButton.SDL_BUTTON_RIGHT)) return;
        bool second = button.Button == SDLButton.SDL_BUTTON_RIGHT;
        if (second) secondButton = button.down;
        input.Add(new(button.down ? InputKind.Press : InputKind.Release, position, second ? 1 : 0));
    }

    void TakeTouch(SDL_TouchFingerEvent touch, Vector2 position, Input input)
    {
        int finger = touching.IndexOf(touch.fingerID);
        if (touch.type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            bool isOnPicture = input.IsOutsideInterface(position);
            finger = FindNumber(isOnPicture);
            touching[finger] = touch.fingerID;
            if (isOnPicture && finger > 0) waiting[finger] = position;
            input.Add(new(InputKind.Press, position, finger));
        }
        else if (finger < 0) return;
        else if (touch.type == SDL_EventType.SDL_EVENT_FINGER_MOTION)
        {
            if (!TakesOver(finger, position, input)) input.Add(new(InputKind.Move, position, finger));
        }
        else
        {
            touching[finger] = null;
            waiting.Remove(finger);
            input.Add(new(InputKind.Release, position, finger));
        }
    }

    // Players who draw with two thumbs in turn put one down before they lift the other. The new thumb then goes on drawing, and this
    // returns true. A thumb that only rests on the glass moves less than this between two strokes.
    bool TakesOver(int finger, Vector2 position, Input input)
    {
        const float steady = .03f;
        if (!waiting.TryGetValue(finger, out var start)) return false;
        if (touching[0] is not null)
        {
            waiting[finger] = position;
            return false;
        }
        if (Vector2.Distance(start, position) < steady || !input.IsOutsideInterface(position)) return false;
        (touching[0], touching[finger]) = (touching[finger], null);
        waiting.Remove(finger);
        input.Add(new(InputKind.Press, position)); // before the old number is released: a ridden sword would drop otherwise
        input.Add(new(InputKind.Release, position, finger));
        return true;
    }

    // Returns a free number for a new touch. Number 0 draws. A touch on a button gets another one, so that the other thumb can still draw.
    int FindNumber(bool isOnPicture)
    {
        if (isOnPicture && touching[0] is null) return 0;
        int free = touching.IndexOf(null, 2);
        if (free >= 0) return free;
        touching.Add(null);
        return touching.Count - 1;
    }
}
