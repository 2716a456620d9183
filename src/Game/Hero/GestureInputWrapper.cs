namespace Vorlane;

/// Lets only two fingers draw, at the place between them: whoever rests a hand on the picture does nothing by accident.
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

    public InputProviderType iType => InputProviderType.gestureTouch;
    public bool DisableInput { get; set => (field, isDrawing) = (value, isDrawing && !value); }
    public event Action<RawInput>? onRawInputEvent;
    event Action<bool>? IRawInputProvider.onMultiInputEvent { add { } remove { } } // two fingers are nothing special here

    public void DisableMultiInput() => isDrawing = false;

    public void Clean()
    {
        Touches.Gesture -= OnGesture;
        Touches.FingerUp -= OnFingerUp;
    }

    void OnGesture(ReadOnlyListView<Finger> touching)
    {
        if (DisableInput || touching.Count < 2 || touching[0].BeganOverInterface || touching[1].BeganOverInterface) return;
        lastPoint = (touching[0].Pixel + touching[1].Pixel) / 2;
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
