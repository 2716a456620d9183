namespace Vorlane;

/// <summary>
/// Touch input for players who draw with two fingers: a stroke follows the point between them. A hand that rests on the screen
/// doesn't draw by accident.
/// </summary>
public sealed class GestureInputWrapper : IRawInputProvider
{
    Vector2 lastPoint;
    bool isDrawing;

    static Input Touches => App.Current.Input;

    public GestureInputWrapper()
    {
        Touches.Gesture += OnGesture;
        Touches.FingerUp += OnFingerUp;
    }

    /// <summary>Always gestureTouch.</summary>
    public InputProviderType iType => InputProviderType.gestureTouch;

    /// <summary>If true, touches are ignored. Setting it to true drops the current stroke, without an event for its end.</summary>
    public bool DisableInput { get; set => (field, isDrawing) = (value, isDrawing && !value); }

    /// <summary>Raised when two fingers begin, continue or end a stroke. The position is the point between them, in pixels.</summary>
    public event Action<RawInput>? onRawInputEvent;
    event Action<bool>? IRawInputProvider.onMultiInputEvent { add { } remove { } } // this provider always uses two fingers

    /// <summary>Despite its name, only drops the current stroke, without an event for its end.</summary>
    public void DisableMultiInput() => isDrawing = false;

    public void Clean()
    {
        Touches.Gesture -= OnGesture;
        Touches.FingerUp -= OnFingerUp;
    }

    void OnGesture(ReadOnlyListView<Finger> touching)
    {
        if (DisableInput || touching.Count < 2 || touching[0].BeganOverInterface || touching[1].BeganOverInterface) return;
        lastPoint = (touching[0].PixelPosition + touching[1].PixelPosition) / 2;
        onRawInputEvent?.Invoke(new(isDrawing ? RawInputType.Press : RawInputType.PressStart, lastPoint));
        isDrawing = true;
    }

    void OnFingerUp(Finger finger)
    {
        if (!isDrawing || Touches.Touching.Count >= 2) return;
        isDrawing = false;
        onRawInputEvent?.Invoke(new(RawInputType.PressEnd, lastPoint));
    }
}
