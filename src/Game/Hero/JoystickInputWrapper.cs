namespace Vorlane;

/// <summary>
/// Converts the input of a gamepad to strokes, and passes them to manager. The stick draws around the hero or steers the sword
/// that she rides, and a button cancels the stroke.
/// </summary>
public sealed class JoystickInputWrapper(InputManager manager)
{
    /// <summary>Distance of a full push, in pixels.</summary>
    const float JoystickOperatingRadius = 120;

    /// <summary>
    /// Sensitivity of the stick near its centre, relative to that of a full push. At 0.45, half a push reaches about a third as
    /// far as a full one.
    /// </summary>
    const float CentrePrecision = .45f;

    /// <summary>Seconds in which a released stick returns to its centre. This movement isn't part of the stroke.</summary>
    const float ReleaseTime = .07f;

    const string Button = "PadSouth";

    readonly Joystick stick = new();
    readonly JoyButton button = new();
    Vector2 lastPoint, filteredStick;
    float releasingTime;

    static Vector2 Centre => GamePlay.instance?.swordManager is { isRiding: true, YuJianSword: { } ridden } ? ridden.Object.Position2D
        : GamePlay.instance?.hero?.Object.Position2D + new Vector2(0, 1.5f) ?? default;

    /// <summary>Reads the gamepad, and passes what has changed to the input manager. Called once per frame.</summary>
    public void update()
    {
        var pushed = App.Current.Input.Stick;
        bool isPushed = pushed != default && (stick.active || Time.Scale > 0); // a menu that pauses the game blocks the stick, too
        if (isPushed && !stick.active)
        {
            stick.onMoveStart(Vector2.Zero, 0);
            Send(RawInputType.JoystickOnMoveStart, pushed);
        }
        else if (isPushed) Send(RawInputType.JoystickOnMove, pushed);
        else if (stick.active)
        {
            stick.onMoveEnd();
            manager.onRawInputHandler(new(RawInputType.JoystickOnMoveEnd, lastPoint));
        }
        SendButton();
    }

    void Send(RawInputType type, Vector2 pushed)
    {
        releasingTime = pushed.Length() < filteredStick.Length() ? releasingTime + Time.UnscaledDelta : 0;
        if (type == RawInputType.JoystickOnMoveStart || releasingTime is 0 or > ReleaseTime) filteredStick = pushed;
        var push = stick.onMove(filteredStick * JoystickOperatingRadius);
        lastPoint = WorldPointOf(push);
        manager.onRawInputHandler(new(type, lastPoint, push));
    }

    // A full push reaches the edge of the screen, so that every visible point can be reached.
    Vector2 WorldPointOf(Vector2 push)
    {
        float strength = push.Length();
        var (view, centre, direction) = (manager.inputCamera!.View, Centre, push / strength);
        float distanceToEdge = view.IntersectRay(centre, direction)?.Out ?? 0;
        return Vector2.Clamp(
            centre + direction * distanceToEdge * strength * float.Lerp(CentrePrecision, 1, strength * strength), view.Min, view.Max);
    }

    void SendButton()
    {
        foreach (var inputEvent in App.Current.Input.Events)
        {
            if (inputEvent.Key != Button || (inputEvent.Kind == InputKind.KeyUp && !button.active)) continue;
            if (button.active) button.onButtonEnd(); // it may have been released while input was disabled
            if (inputEvent.Kind == InputKind.KeyDown) button.onButtonStart(0);
            manager.onRawInputHandler(new(button.active ? RawInputType.JoystickOnButtonDown : RawInputType.JoystickOnButtonUp, lastPoint));
        }
        if (!button.active) return;
        button.onButtonPress();
        manager.onRawInputHandler(new(RawInputType.JoystickOnButtonPressed, lastPoint));
    }

    /// <summary>The state of a gamepad's stick: whether it is pushed, and how far.</summary>
    public sealed class Joystick
    {
        Vector2 centre;

        /// <summary>True while the stick is pushed.</summary>
        public bool active { get; private set; }

        /// <summary>The finger that pushes the stick. Always 0 for a gamepad.</summary>
        public int fingerIndex { get; private set; }

        /// <summary>Begins a push with its centre at pos, in pixels. sourFingerIndex is the finger that pushes, 0 for a gamepad.</summary>
        public void onMoveStart(Vector2 pos, int sourFingerIndex)
        {
            if (active) ZLog.error("Joystick start error!");
            (centre, fingerIndex, active) = (pos, sourFingerIndex, true);
        }

        /// <summary>
        /// Returns how far the stick is pushed, as a direction with a length from 0 to 1. pos: present position of the stick in
        /// pixels. 120 pixels from where the push began are a full push.
        /// </summary>
        public Vector2 onMove(Vector2 pos)
        {
            if (!active) ZLog.error("Joystick onMove error!");
            var offset = (pos - centre) / JoystickOperatingRadius;
            return offset / Math.Max(offset.Length(), 1);
        }

        /// <summary>Marks the stick as released.</summary>
        public void onMoveEnd()
        {
            if (!active) ZLog.error("Joystick onMove error!");
            active = false;
        }
    }

    /// <summary>The state of a gamepad's button: held or not.</summary>
    public sealed class JoyButton
    {
        /// <summary>True while the button is held.</summary>
        public bool active { get; private set; }

        /// <summary>The finger that holds the button. Always 0 for a gamepad.</summary>
        public int fingerIndex { get; private set; }

        /// <summary>Marks the button as held. sourFingerIndex is the finger that holds it, 0 for a gamepad.</summary>
        public void onButtonStart(int sourFingerIndex)
        {
            if (active) ZLog.error("JoyButton start error!");
            (fingerIndex, active) = (sourFingerIndex, true);
        }

        /// <summary>Called every frame while the button is held. Does nothing but log an error if the button isn't held.</summary>
        public void onButtonPress()
        {
            if (!active) ZLog.error("JoyButton onMove error!");
        }

        /// <summary>Marks the button as released.</summary>
        public void onButtonEnd()
        {
            if (!active) ZLog.error("JoyButton onMove error!");
            active = false;
        }
    }
}
