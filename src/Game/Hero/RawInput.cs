namespace Vorlane;

/// <summary>
/// The kinds of input. Those with Press in front begin, continue or end a stroke with a finger, those with Joystick come from the
/// stick or the button of a gamepad.
/// </summary>
public enum RawInputType
{
    PressStart, Press, PressEnd,
    JoystickOnMoveStart, JoystickOnMove, JoystickOnMoveEnd, JoystickOnButtonDown, JoystickOnButtonUp, JoystickOnButtonPressed,
}

/// <summary>
/// An input of the player that no skill has received yet. vec2Data is a position: in pixels for fingers, in the world for a
/// gamepad. vec2ExtData is the push of a gamepad's stick, with a length from 0 to 1.
/// </summary>
public readonly record struct RawInput(RawInputType type, Vector2 vec2Data, Vector2 vec2ExtData = default);

/// <summary>How the player draws on a touch screen: with one finger (fingerTouch), with two (gestureTouch), or not at all (none).</summary>
public enum InputProviderType { none, gestureTouch, fingerTouch }

/// <summary>A source of touch input: converts what fingers do into events.</summary>
public interface IRawInputProvider
{
    /// <summary>With how many fingers the player draws here.</summary>
    InputProviderType iType { get; }
    /// <summary>If true, touches are ignored.</summary>
    bool DisableInput { get; set; }
    /// <summary>Raised with each input. Positions are in pixels.</summary>
    event Action<RawInput>? onRawInputEvent;

    /// <summary>Raised with true when two fingers steer the ridden sword, and with false when only one is left.</summary>
    event Action<bool>? onMultiInputEvent;

    /// <summary>Returns to drawing with one finger, without raising onMultiInputEvent.</summary>
    void DisableMultiInput();

    /// <summary>Unsubscribes from the touch screen. The object can't be used afterwards.</summary>
    void Clean();
}

/// <summary>A skill that the player controls by drawing. Points are in world coordinates.</summary>
public interface IRawInputHandler
{
    /// <summary>Called when the player starts to draw at this point.</summary>
    void onMoveStart(Vector2 point);
    /// <summary>Called when the player lifts the finger at this point, which lets the skill take effect.</summary>
    void onMoveEnd(Vector2 point);

    /// <summary>Called in every frame in which the player draws, even if the finger rests. externPoint is the push of a gamepad's stick.</summary>
    void onMove(Vector2 point, Vector2 externPoint);

    /// <summary>
    /// Called when drawing is cancelled, because another skill gets the input or input was disabled. The skill must end without
    /// effect.
    /// </summary>
    void giveUp();

    /// <summary>True if the skill also starts with a finger that was already down when it was selected.</summary>
    bool acceptsHeldFinger => false;
}
