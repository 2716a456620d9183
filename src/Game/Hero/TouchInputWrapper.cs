namespace Vorlane;

/// <summary>Touch input for players who draw with one finger. The sword that the hero rides can also be steered with two.</summary>
public sealed class TouchInputWrapper : IRawInputProvider
{
    readonly SwordManager swordManager;
    bool isMultiInput;

    static Input Touches => App.Current.Input;

    public TouchInputWrapper(SwordManager swordManager)
    {
        this.swordManager = swordManager;
        Touches.FingerDown += OnFingerDown;
        Touches.FingerHeld += OnFingerUpdate;
        Touches.FingerUp += OnFingerUp;
        Touches.Gesture += OnGesture;
    }

    /// <summary>Always fingerTouch.</summary>
    public InputProviderType iType => InputProviderType.fingerTouch;

    /// <summary>If true, touches are ignored.</summary>
    public bool DisableInput { get; set; }

    /// <summary>
    /// Raised when a finger begins, continues or ends a stroke, with its position in pixels. While two fingers steer the sword
    /// that the hero rides, it is raised with the point between them.
    /// </summary>
    public event Action<RawInput>? onRawInputEvent;

    /// <summary>
    /// Raised with true when two fingers begin to steer the sword that the hero rides, and with false when fewer than two are
    /// left.
    /// </summary>
    public event Action<bool>? onMultiInputEvent;

    bool IsRiding => swordManager.IsYuJianSword;

    public void Clean()
    {
        Touches.FingerDown -= OnFingerDown;
        Touches.FingerHeld -= OnFingerUpdate;
        Touches.FingerUp -= OnFingerUp;
        Touches.Gesture -= OnGesture;
        App.Current.Journal.Info("TouchInputWrapper Clean");
    }

    public void DisableMultiInput() => isMultiInput = false;

    void OnFingerDown(Finger finger)
    {
        if (!CanDraw(finger) || isMultiInput) return;
        if (IsRiding && Touches.Touching.Count >= 2) SetMultiInput(true);
        Send(RawInputType.PressStart, finger.PixelPosition);
    }

    void OnFingerUpdate(Finger finger)
    {
        if (CanDraw(finger) && !isMultiInput) Send(RawInputType.Press, finger.PixelPosition);
    }

    void OnFingerUp(Finger finger)
    {
        if (DisableInput) return;
        if (isMultiInput)
        {
            if (Touches.Touching.Count < 2) SetMultiInput(false);
        }
        else if (CanDraw(finger) && (!IsRiding || Touches.Touching.Count == 0)) Send(RawInputType.PressEnd, finger.PixelPosition);
    }

    void OnGesture(ReadOnlyListView<Finger> touching)
    {
        if (!isMultiInput || DisableInput || touching.Count < 2) return;
        var renderer = App.Current.Platform.Renderer;
        Send(RawInputType.Press, Touches.Center * new Vector2(renderer.Width, renderer.Height));
    }

    // Strokes are drawn by finger 0: the first one that touches the screen, or the left mouse button.
    bool CanDraw(Finger finger) => !DisableInput && !finger.BeganOverInterface && (IsRiding || finger.Index == 0);

    void SetMultiInput(bool isMultiInput)
    {
        this.isMultiInput = isMultiInput;
        onMultiInputEvent?.Invoke(isMultiInput);
    }

    void Send(RawInputType type, Vector2 pixel) => onRawInputEvent?.Invoke(new(type, pixel));
}
