namespace Vorlane;

public enum RawInputType
{
    PressStart, Press, PressEnd,
    JoystickOnMoveStart, JoystickOnMove, JoystickOnMoveEnd, JoystickOnButtonDown, JoystickOnButtonUp, JoystickOnButtonPressed,
}

/// <summary>
/// An input of the player. vec2Data is a position: in pixels for fingers, in the world for a gamepad. vec2ExtData is the push of
/// the stick.
/// </summary>
public readonly record struct RawInput(RawInputType type, Vector2 vec2Data, Vector2 vec2ExtData = default);

public enum InputProviderType { none, gestureTouch, fingerTouch }

/// <summary>A source of touch input.</summary>
public interface IRawInputProvider
{
    InputProviderType iType { get; }
    bool DisableInput { get; set; }
    event Action<RawInput>? onRawInputEvent;

    /// <summary>Raised with true when two fingers steer the ridden sword, and with false when only one is left.</summary>
    event Action<bool>? onMultiInputEvent;

    /// <summary>Returns to one finger without raising onMultiInputEvent.</summary>
    void DisableMultiInput();

    /// <summary>Unsubscribes from all input.</summary>
    void Clean();
}

/// <summary>A skill that the player controls by drawing. Points are in world coordinates.</summary>
public interface IRawInputHandler
{
    void onMoveStart(Vector2 point);
    void onMoveEnd(Vector2 point);

    /// <summary>Called in every frame of a press, even if the finger rests. externPoint is the push of a gamepad's stick.</summary>
    void onMove(Vector2 point, Vector2 externPoint);

    /// <summary>Cancels the stroke without effect, because another skill gets the input or input was disabled.</summary>
    void giveUp();

    /// <summary>True if a press that began before this skill was chosen starts a stroke.</summary>
    bool joinsPress => false;
}
