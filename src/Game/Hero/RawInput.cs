namespace Vorlane;

/// <summary>
/// The kinds of input. PressStart, Press and PressEnd begin, continue and end a stroke with a finger. Kinds that begin with
/// Joystick come from the stick or the button of a gamepad.
/// </summary>
public enum RawInputType
{
    PressStart, Press, PressEnd,
    JoystickOnMoveStart, JoystickOnMove, JoystickOnMoveEnd, JoystickOnButtonDown, JoystickOnButtonUp, JoystickOnButtonPressed,
}

/// <summary>
/// An input of the player, before it is passed to a skill. From a finger: vec2Data is its position on the screen, in pixels, and
/// vec2ExtData is zero. From a gamepad: vec2Data is a position in the world, and vec2ExtData is how far the stick is pushed, with
/// a length from 0 to 1.
/// </summary>
public readonly record struct RawInput(RawInputType type, Vector2 vec2Data, Vector2 vec2ExtData = default);

/// <summary>How the player draws on a touch screen: with one finger (fingerTouch), with two (gestureTouch), or not at all (none).</summary>
public enum InputProviderType { none, gestureTouch, fingerTouch }

/// <summary>A source of touch input: turns the movements of fingers into events.</summary>
public interface IRawInputProvider
{
    /// <summary>Tells with how many fingers the player draws: fingerTouch is one, gestureTouch two.</summary>
    InputProviderType iType { get; }

    /// <summary>If true, touches are ignored.</summary>
    bool DisableInput { get; set; }

    /// <summary>Raised when a stroke begins, continues or ends. Positions are in pixels.</summary>
    event Action<RawInput>? onRawInputEvent;

    /// <summary>
    /// Raised with true when two fingers begin to steer the sword that the hero rides, and with false when fewer than two are
    /// left.
    /// </summary>
    event Action<bool>? onMultiInputEvent;

    /// <summary>Ends steering with two fingers, so that one finger draws again. Doesn't raise onMultiInputEvent.</summary>
    void DisableMultiInput();

    /// <summary>Unsubscribes from the touch screen. The object can't be used afterwards.</summary>
    void Clean();
}

/// <summary>A skill that the player controls by drawing. Positions are in world coordinates.</summary>
public interface IRawInputHandler
{
    /// <summary>Called when the player starts to draw. point: position of the finger in the world.</summary>
    void onMoveStart(Vector2 point);

    /// <summary>
    /// Called when the player lifts the finger at this point. The skill then takes effect. Isn't called if the stroke is
    /// cancelled (see giveUp).
    /// </summary>
    void onMoveEnd(Vector2 point);

    /// <summary>
    /// Called in every frame in which the player draws. point: position of the finger in the world. externPoint: how far a
    /// gamepad's stick is pushed, with a length from 0 to 1; zero for fingers.
    /// </summary>
    void onMove(Vector2 point, Vector2 externPoint);

    /// <summary>
    /// Called when a stroke is cancelled, for example because another skill is selected, input is disabled or the game is paused.
    /// The skill must end without effect. Can also be called if no stroke has begun.
    /// </summary>
    void giveUp();

    /// <summary>True if a finger that is already down when the skill is selected begins a stroke at once.</summary>
    bool acceptsHeldFinger => false;
}
