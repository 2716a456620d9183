namespace Vorlane.Engine;

/// <summary>
/// What an InputEvent reports: Press, Move and Release of a finger or the mouse, KeyDown and KeyUp of a key or gamepad button,
/// Stick for a moved gamepad stick, Text for written characters, and Compose for characters that an input method is still
/// composing.
/// </summary>
public enum InputKind { Press, Move, Release, KeyDown, KeyUp, Stick, Text, Compose }

/// <summary>
/// One input of the player. A finger or the mouse has an index in Finger and a Position in the viewport, from (0, 0) at the lower
/// left to (1, 1). A stick has a Position from -1 to 1. For a key, Key is its name; for Text and Compose, Key contains the
/// characters.
/// </summary>
public readonly record struct InputEvent(InputKind Kind, Vector2 Position = default, int Finger = 0, string Key = "")
{
    /// <summary>True if Key is text instead of the name of a key.</summary>
    public bool IsText => Kind is InputKind.Text or InputKind.Compose;
}

/// <summary>
/// Reports everything that the player did since the last frame, in order, so that no quick click is lost. The interface handles each
/// finger first, then gameplay is notified.
/// </summary>
public sealed class Input
{
    const float Slack = .25f; // smaller movements of a stick are ignored

    readonly List<InputEvent> arriving = [], frame = [];
    readonly List<Finger> fingers = [], touching = [];
    readonly List<string> answered = []; // keys of this frame that the interface has used

    static PointerDispatcher Pointers => App.Current.Pointers;

    /// <summary>Raised when a finger or mouse button goes down or is lifted, also over the interface: see Finger.BeganOverInterface.</summary>
    public event Action<Finger>? FingerDown, FingerUp;

    /// <summary>Raised in each frame for each finger that touches the screen.</summary>
    public event Action<Finger>? FingerHeld;

    /// <summary>Raised once in each frame in which fingers touch the screen, with all of them, after the other events.</summary>
    public event Action<ReadOnlyListView<Finger>>? Gesture;

    /// <summary>Adds an event that comes from the window, a recording or a test. It is reported in the next frame.</summary>
    public void Add(InputEvent inputEvent) => arriving.Add(inputEvent);

    /// <summary>
    /// Reports the release of all fingers and of the stick in the next frame. Called when the player leaves the game, because the
    /// real release isn't reported then.
    /// </summary>
    internal void ReleaseAll()
    {
        foreach (var finger in touching) Add(new(InputKind.Release, finger.ViewportPosition, finger.Index));
        if (Stick != default) Add(new(InputKind.Stick));
    }

    /// <summary>All events of this frame. Characters that are typed into a secret text are left out.</summary>
    public ReadOnlyListView<InputEvent> Events => new(frame);

    /// <summary>The fingers that touch the screen, in the order in which they went down.</summary>
    public ReadOnlyListView<Finger> Touching => new(touching);

    /// <summary>
    /// Returns true if no element of the interface lies at this point. viewportPosition: from (0, 0), the lower left corner, to
    /// (1, 1).
    /// </summary>
    public bool IsOutsideInterface(Vector2 viewportPosition) => Pointers.Find(viewportPosition, out _) is null;

    /// <summary>True once a pointer has moved without touching, which only a mouse does.</summary>
    public bool HasMouse { get; private set; }

    /// <summary>How far the stick of a gamepad is pushed to the right and up, from -1 to 1. Small movements count as 0.</summary>
    public Vector2 Stick { get; private set; }

    /// <summary>
    /// The mean position of all fingers that touch the screen, from (0, 0) at the lower left to (1, 1). (0, 0) while no finger
    /// touches it.
    /// </summary>
    public Vector2 Center
    {
        get
        {
            var sum = Vector2.Zero;
            foreach (var finger in touching) sum += finger.ViewportPosition;
            return sum / Math.Max(touching.Count, 1);
        }
    }

    /// <summary>The text that is being edited, or null. It receives all keys but F1 to F12.</summary>
    public TextEdit? EditedText { get; internal set; }

    bool isWritten; // true if a text was being edited when this frame began

    /// <summary>
    /// Returns true if the key was pressed in this frame, unless the interface or an edited text has used it. key: a name such as
    /// "A", "F11" or "PadSouth".
    /// </summary>
    public bool WentDown(string key)
    {
        if (answered.Contains(key) || isWritten && !(key.Length > 1 && key[0] == 'F' && char.IsAsciiDigit(key[1]))) return false;
        foreach (var inputEvent in frame)
            if (inputEvent.Kind == InputKind.KeyDown && inputEvent.Key == key) return true;
        return false;
    }

    /// <summary>Collects the events that were added since the last frame, and passes keys to the edited text.</summary>
    internal void BeginFrame()
    {
        frame.Clear();
        answered.Clear();
        isWritten = EditedText is not null;
        foreach (var inputEvent in arriving)
        {
            bool isSecret = inputEvent.IsText && EditedText is { IsSecret: true };
            EditedText?.Handle(inputEvent);
            if (!isSecret) frame.Add(inputEvent);
        }
        arriving.Clear();
    }

    /// <summary>Notifies the interface and gameplay of this frame's events.</summary>
    internal void Deliver()
    {
        foreach (var finger in fingers) finger.WentDown = false;
        foreach (var inputEvent in frame)
        {
            if (inputEvent.Kind <= InputKind.Release) Take(inputEvent);
            else if (inputEvent.Kind == InputKind.Stick) PushStick(inputEvent.Position);
            else if (inputEvent.Kind == InputKind.KeyDown && !isWritten && Pointers.Gamepad.HandleKey(inputEvent.Key)) answered.Add(inputEvent.Key);
        }
        Pointers.EndFrame();
        for (int i = 0; i < touching.Count; i++) Tell(FingerHeld, touching[i]);
        if (touching.Count > 0) Tell(Gesture, Touching);
    }

    // Small values are ignored, because a stick never rests exactly in its centre.
    void PushStick(Vector2 pushed)
    {
        Stick = pushed.Length() > Slack ? pushed : default;
        if (Stick != default) Pointers.Gamepad.Deselect();
    }

    void Take(in InputEvent inputEvent)
    {
        var finger = FingerOf(inputEvent.Finger);
        HasMouse |= inputEvent.Kind == InputKind.Move && !finger.IsTouching;
        Pointers.Gamepad.Deselect();
        Point(inputEvent.Kind, inputEvent.Position, finger);
    }

    Finger FingerOf(int index)
    {
        while (fingers.Count <= index) fingers.Add(new Finger(fingers.Count));
        return fingers[index];
    }

    /// <summary>Moves, presses or lifts finger 0, as a mouse would. Used to simulate a mouse for gamepads.</summary>
    internal void SimulateMouse(InputKind kind, Vector2 position) => Point(kind, position, FingerOf(0));

    /// <summary>The element that finger 0 drags, or null.</summary>
    internal SceneObject? Dragged => Pointers.DraggedBy(FingerOf(0));

    void Point(InputKind kind, Vector2 position, Finger finger)
    {
        finger.ViewportPosition = position;
        if (kind == InputKind.Press && !finger.IsTouching) Press(finger);
        else if (kind == InputKind.Release && finger.IsTouching) Release(finger);
        else if (kind == InputKind.Move) Pointers.Move(finger);
    }

    void Press(Finger finger)
    {
        (finger.IsTouching, finger.WentDown) = (true, true);
        touching.Add(finger);
        finger.BeganOverInterface = Pointers.Press(finger);
        Tell(FingerDown, finger);
    }

    void Release(Finger finger)
    {
        finger.IsTouching = false;
        touching.Remove(finger);
        Pointers.Release(finger);
        Tell(FingerUp, finger);
    }

    void Tell<T>(Action<T>? listeners, T argument)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(argument);
            }
            catch (Exception fault)
            {
                App.Current.Journal.Exception(fault);
            }
        }
    }
}
