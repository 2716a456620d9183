namespace Vorlane;

public enum RawInputType
{
    PressStart, Press, PressEnd,
    JoystickOnMoveStart, JoystickOnMove, JoystickOnMoveEnd, JoystickOnButtonDown, JoystickOnButtonUp, JoystickOnButtonPressed,
}

/// One thing that a finger did, in pixels of the picture; or a stick, as a place in the world and how far it is pushed.
public readonly record struct RawInput(RawInputType type, Vector2 vec2Data, Vector2 vec2ExtData = default);

public enum InputProviderType { none, gestureTouch, fingerTouch }

/// Where the player's touches come from.
public interface IRawInputProvider
{
    InputProviderType iType { get; }
    bool DisableInput { get; set; }
    event Action<RawInput>? onRawInputEvent;

    /// Sword riding is steered with two fingers (true), or with one again.
    event Action<bool>? onMultiInputEvent;

    /// Back to one finger, without telling anybody.
    void DisableMultiInput();

    /// It hears nothing any more.
    void Clean();
}

/// A skill that is drawn with the finger. Points are places in the world.
public interface IRawInputHandler
{
    void onMoveStart(Vector2 point);
    void onMoveEnd(Vector2 point);

    /// In every frame of the press, also while the finger rests.
    void onMove(Vector2 point, Vector2 externPoint);

    /// Another skill gets the finger, or nobody: a stroke that is being drawn ends without effect.
    void giveUp();

    /// Whether a press that began before this handler was there starts a stroke of its own.
    bool joinsPress => false;
}
