namespace Vorlane;

/// Makes raw input of a game pad: while its stick is pushed a stroke is drawn round the hero, or the ridden sword flies there.
/// A button takes the stroke back.
public sealed class JoystickInputWrapper(InputManager manager)
{
    /// How far a thumb goes, in pixels.
    const float JoystickOperatingRadius = 120;

    /// How fine the stick is near her: with this, half a push reaches a third as far as a full one.
    const float CentrePrecision = .45f;

    /// Seconds in which a stick that is let go springs back. That is no part of the stroke.
    const float ReleaseTime = .07f;

    const string Button = "PadSouth";

    readonly Joystick stick = new();
    readonly JoyButton button = new();
    Vector2 lastPoint, filteredStick;
    float releasingTime;

    static Vector2 Centre => GamePlay.instance?.swordManager is { isRiding: true, YuJianSword: { } ridden } ? ridden.Object.Position2D
        : GamePlay.instance?.hero?.Object.Position2D + new Vector2(0, 1.5f) ?? default;

    public void update()
    {
        var pushed = App.Current.Input.Stick;
        bool isPushed = pushed != default && (stick.active || Time.Scale > 0); // a menu keeps it from play, as it keeps fingers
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

    /// Pushed all the way, the stroke is at the border of the picture: whatever is seen can be reached.
    Vector2 WorldPointOf(Vector2 push)
    {
        float strength = push.Length();
        var (view, centre, direction) = (manager.inputCamera!.View, Centre, push / strength);
        float distanceToEdge = view.Crossing(centre, direction)?.Out ?? 0;
        return Vector2.Clamp(centre + direction * distanceToEdge * strength * float.Lerp(CentrePrecision, 1, strength * strength), view.Low, view.High);
    }

    void SendButton()
    {
        foreach (var inputEvent in App.Current.Input.Events)
        {
            if (inputEvent.Key != Button || (inputEvent.Kind == InputKind.KeyUp && !button.active)) continue;
            if (button.active) button.onButtonEnd(); // it may have come up while nobody listened
            if (inputEvent.Kind == InputKind.KeyDown) button.onButtonStart(0);
            manager.onRawInputHandler(new(button.active ? RawInputType.JoystickOnButtonDown : RawInputType.JoystickOnButtonUp, lastPoint));
        }
        if (!button.active) return;
        button.onButtonPress();
        manager.onRawInputHandler(new(RawInputType.JoystickOnButtonPressed, lastPoint));
    }

    /// A stick under one finger, with its middle where that went down.
    public sealed class Joystick
    {
        Vector2 centre;

        public bool active { get; private set; }
        public int fingerIndex { get; private set; }

        public void onMoveStart(Vector2 pos, int sourFingerIndex)
        {
            if (active) ZLog.error("Joystick start error!");
            (centre, fingerIndex, active) = (pos, sourFingerIndex, true);
        }

        /// How far it is pushed: 1 at its border and beyond.
        public Vector2 onMove(Vector2 pos)
        {
            if (!active) ZLog.error("Joystick onMove error!");
            var offset = (pos - centre) / JoystickOperatingRadius;
            return offset / Math.Max(offset.Length(), 1);
        }

        public void onMoveEnd()
        {
            if (!active) ZLog.error("Joystick onMove error!");
            active = false;
        }
    }

    public sealed class JoyButton
    {
        public bool active { get; private set; }
        public int fingerIndex { get; private set; }

        public void onButtonStart(int sourFingerIndex)
        {
            if (active) ZLog.error("JoyButton start error!");
            (fingerIndex, active) = (sourFingerIndex, true);
        }

        public void onButtonPress()
        {
            if (!active) ZLog.error("JoyButton onMove error!");
        }

        public void onButtonEnd()
        {
            if (!active) ZLog.error("JoyButton onMove error!");
            active = false;
        }
    }
}
