namespace Vorlane.Engine;

public enum InputKind { Press, Move, Release, KeyDown, KeyUp, Stick, Text, Compose }

/// What a person did. Places are parts of the picture, from its lower left corner. The first finger on the picture is finger 0, and so is the mouse;
/// its second button is finger 1.
/// That of a stick is how far it is pushed, from -1 to 1. Key is the name of a key, or the text that was written;
/// while the system's input method composes characters, what it has so far, and in the end nothing.
public readonly record struct InputEvent(InputKind Kind, Vector2 Place = default, int Finger = 0, string Key = "")
{
    public bool IsWords => Kind is InputKind.Text or InputKind.Compose;
}

/// Everything done since the last frame, in order: no quick click is lost. The interface meets each finger first, then play hears of it.
public sealed class Input
{
    const float Slack = .25f;

    readonly List<InputEvent> arriving = [], frame = [];
    readonly List<Finger> fingers = [], touching = [];
    readonly List<string> answered = []; // keys of this frame that the interface had a use for

    static Pointers Pointers => App.Current.Pointers;

    public event Action<Finger>? FingerDown, FingerUp;

    /// In every frame, for each finger that touches.
    public event Action<Finger>? FingerHeld;

    /// In every frame in which any finger touches, after the others.
    public event Action<ReadOnlyListView<Finger>>? Gesture;

    /// From the window, a recording or a test.
    public void Add(InputEvent done) => arriving.Add(done);

    /// What is lifted while the player is elsewhere is never reported.
    internal void LiftAll()
    {
        foreach (var finger in touching) Add(new(InputKind.Release, finger.Place, finger.Index));
        if (Stick != default) Add(new(InputKind.Stick));
    }

    /// Of this frame.
    public ReadOnlyListView<InputEvent> Events => new(frame);

    /// The one that went down first comes first.
    public ReadOnlyListView<Finger> Touching => new(touching);

    /// No element of the interface lies there.
    public bool IsOnPicture(Vector2 place) => Pointers.Find(place, out _) is null;

    /// One has been seen to move without touching.
    public bool HasMouse { get; private set; }

    /// How far the stick of a game pad is pushed, upwards and to the right.
    public Vector2 Stick { get; private set; }

    /// Of the fingers that touch, in parts of the picture.
    public Vector2 Centre
    {
        get
        {
            var sum = Vector2.Zero;
            foreach (var finger in touching) sum += finger.Place;
            return sum / Math.Max(touching.Count, 1);
        }
    }

    /// The line that is being written. Until it is done all keys but F1 to F12 are its own.
    public TextEdit? Writing { get; internal set; }

    bool isWritten; // in this frame

    public bool WentDown(string key)
    {
        if (answered.Contains(key) || isWritten && !(key.Length > 1 && key[0] == 'F' && char.IsAsciiDigit(key[1]))) return false;
        foreach (var done in frame)
            if (done.Kind == InputKind.KeyDown && done.Key == key) return true;
        return false;
    }

    internal void BeginFrame()
    {
        frame.Clear();
        answered.Clear();
        isWritten = Writing is not null;
        foreach (var done in arriving)
        {
            bool isSecret = done.IsWords && Writing is { IsSecret: true };
            Writing?.Take(done);
            if (!isSecret) frame.Add(done);
        }
        arriving.Clear();
    }

    internal void Deliver()
    {
        foreach (var finger in fingers) finger.WentDown = false;
        foreach (var done in frame)
        {
            if (done.Kind <= InputKind.Release) Take(done);
            else if (done.Kind == InputKind.Stick) PushStick(done.Place);
            else if (done.Kind == InputKind.KeyDown && !isWritten && Pointers.Pad.Take(done.Key)) answered.Add(done.Key);
        }
        Pointers.EndFrame();
        for (int i = 0; i < touching.Count; i++) Tell(FingerHeld, touching[i]);
        if (touching.Count > 0) Tell(Gesture, Touching);
    }

    /// Sticks never rest quite in the middle.
    void PushStick(Vector2 pushed)
    {
        Stick = pushed.Length() > Slack ? pushed : default;
        if (Stick != default) Pointers.Pad.Leave();
    }

    void Take(in InputEvent done)
    {
        var finger = FingerOf(done.Finger);
        HasMouse |= done.Kind == InputKind.Move && !finger.IsTouching;
        Pointers.Pad.Leave();
        Point(done.Kind, done.Place, finger);
    }

    Finger FingerOf(int index)
    {
        while (fingers.Count <= index) fingers.Add(new Finger(fingers.Count));
        return fingers[index];
    }

    /// The cursor of a game pad does what a mouse would.
    internal void Point(InputKind kind, Vector2 place) => Point(kind, place, FingerOf(0));
    internal SceneObject? Dragged => Pointers.DraggedBy(FingerOf(0));

    void Point(InputKind kind, Vector2 place, Finger finger)
    {
        finger.Place = place;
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

    void Tell<T>(Action<T>? listeners, T what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(what);
            }
            catch (Exception fault)
            {
                App.Current.Journal.Fault(fault);
            }
        }
    }
}
