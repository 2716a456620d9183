using SDL;
using static SDL.SDL3;

namespace Vorlane.Desktop;

/// Turns what mouse, touch screen, keyboard and game pad report into the game's input.
sealed class Fingers
{
    /// Touching now; the place in the list is the finger's number. One that has left leaves a gap for the next.
    /// Number 1 is the mouse's second button.
    readonly List<SDL_FingerID?> touching = [null, null];

    /// Those that went down on the picture while another one drew, by their number, and where they were when that was lifted.
    readonly Dictionary<int, Vector2> waiting = [];

    bool secondButton, playByPad;
    Vector2 stick;

    /// It was played with until it went; it has not come back, and nothing has been pressed since.
    public bool HaveLostPad { get; private set; }

    /// Of the window: its size as the mouse counts it, and in pixels.
    public void Take(in SDL_Event next, Vector2 size, (int Width, int Height) pixels, Input input)
    {
        SeeWhatPlays(next);
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                var place = InPicture(new Vector2(next.motion.x, next.motion.y) / size, pixels);
                input.Add(new(InputKind.Move, place));
                if (secondButton) input.Add(new(InputKind.Move, place, 1));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeButton(next.button, InPicture(new Vector2(next.button.x, next.button.y) / size, pixels), input);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeTouch(next.tfinger, InPicture(new(next.tfinger.x, next.tfinger.y), pixels), input);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when next.wheel.y != 0:
                input.Add(new(InputKind.KeyDown, Key: next.wheel.y > 0 ? "WheelUp" : "WheelDown"));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED: Open(next.gdevice.which); break; // or it reports nothing
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED when stick != default: PushStick(default, input); break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when next.gaxis.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX:
                PushStick(stick with { X = next.gaxis.value / 32767f }, input);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when next.gaxis.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY:
                PushStick(stick with { Y = next.gaxis.value / -32767f }, input);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP when KeyOf(next.gbutton.Button) is { } key:
                input.Add(new(next.gbutton.down ? InputKind.KeyDown : InputKind.KeyUp, Key: key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: input.Add(new(InputKind.Text, Key: next.text.GetText() ?? "")); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: input.Add(new(InputKind.Compose, Key: next.edit.GetText() ?? "")); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when input.Writing is not null: TakeWritingKey(next.key, input); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP when !next.key.repeat:
                input.Add(new(next.key.down ? InputKind.KeyDown : InputKind.KeyUp, Key: NameOf(next.key.key)));
                break;
        }
    }

    /// Sticks that lie beside the mouse tremble, and return to the middle as their pad goes.
    void SeeWhatPlays(in SDL_Event next)
    {
        bool isPad = next.Type == SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN
            || next.Type == SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION && Math.Abs((int)next.gaxis.value) > short.MaxValue / 2;
        if (isPad || next.Type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_FINGER_DOWN
            or SDL_EventType.SDL_EVENT_KEY_DOWN) (playByPad, HaveLostPad) = (isPad, false);
        else if (next.Type == SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED) HaveLostPad = playByPad;
        else if (next.Type == SDL_EventType.SDL_EVENT_GAMEPAD_ADDED) HaveLostPad = false;
    }

    /// "F11", "A", "LeftShift"
    static string NameOf(SDL_Keycode key) => (SDL_GetKeyName(key) ?? "").Replace(" ", "");

    /// What writes a letter comes as text; the others may be held.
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

    /// The player has turned to something else. Whatever is lifted there may never be reported, and would draw on for good.
    public void Forget()
    {
        for (int i = 0; i < touching.Count; i++) touching[i] = null;
        waiting.Clear();
        secondButton = false;
    }

    /// From parts of the window, counted from above, to parts of the picture in it.
    public static Vector2 InPicture(Vector2 part, (int Width, int Height) pixels)
    {
        var picture = Format.Within(pixels.Width, pixels.Height);
        var pixel = new Vector2(part.X, 1 - part.Y) * new Vector2(pixels.Width, pixels.Height);
        return (pixel - picture.Low) / picture.Size;
    }

    /// And back.
    public static Vector2 InWindow(Vector2 place, (int Width, int Height) pixels)
    {
        var picture = Format.Within(pixels.Width, pixels.Height);
        var part = (picture.Low + place * picture.Size) / new Vector2(pixels.Width, pixels.Height);
        return part with { Y = 1 - part.Y };
    }

    /// The second button is a second finger.
    void TakeButton(SDL_MouseButtonEvent button, Vector2 place, Input input)
    {
        if (button.Button is not (SDLButton.SDL_BUTTON_LEFT or SDLButton.SDL_BUTTON_RIGHT)) return;
        bool second = button.Button == SDLButton.SDL_BUTTON_RIGHT;
        if (second) secondButton = button.down;
        input.Add(new(button.down ? InputKind.Press : InputKind.Release, place, second ? 1 : 0));
    }

    void TakeTouch(SDL_TouchFingerEvent touch, Vector2 place, Input input)
    {
        int finger = touching.IndexOf(touch.fingerID);
        if (touch.type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            bool isOnPicture = input.IsOnPicture(place);
            finger = FindNumber(isOnPicture);
            touching[finger] = touch.fingerID;
            if (isOnPicture && finger > 0) waiting[finger] = place;
            input.Add(new(InputKind.Press, place, finger));
        }
        else if (finger < 0) return;
        else if (touch.type == SDL_EventType.SDL_EVENT_FINGER_MOTION)
        {
            if (!TakesOver(finger, place, input)) input.Add(new(InputKind.Move, place, finger));
        }
        else
        {
            touching[finger] = null;
            waiting.Remove(finger);
            input.Add(new(InputKind.Release, place, finger));
        }
    }

    /// Who draws with two thumbs by turns puts one down before the other is lifted: then that one draws on. One that only rests on the glass
    /// strays less between two strokes.
    bool TakesOver(int finger, Vector2 place, Input input)
    {
        const float steady = .03f;
        if (!waiting.TryGetValue(finger, out var from)) return false;
        if (touching[0] is not null)
        {
            waiting[finger] = place;
            return false;
        }
        if (Vector2.Distance(from, place) < steady || !input.IsOnPicture(place)) return false;
        (touching[0], touching[finger]) = (touching[finger], null);
        waiting.Remove(finger);
        input.Add(new(InputKind.Press, place)); // before its old number is lifted, or a ridden sword would be let go for a moment
        input.Add(new(InputKind.Release, place, finger));
        return true;
    }

    /// Number 0 draws. A thumb that holds a button leaves it to the other one.
    int FindNumber(bool isOnPicture)
    {
        if (isOnPicture && touching[0] is null) return 0;
        int free = touching.IndexOf(null, 2);
        if (free >= 0) return free;
        touching.Add(null);
        return touching.Count - 1;
    }
}
