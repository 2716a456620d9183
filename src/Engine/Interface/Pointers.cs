namespace Vorlane.Engine;

/// Brings fingers and the elements under them together.
public sealed class Pointers
{
    /// Less than this part of the picture's height is no drag, but a hand that trembles.
    const float DragThreshold = .009f;

    readonly List<Pointer> pointers = [];
    readonly List<Canvas> canvases = [];

    /// The interface passes over all fingers but the first: for pages on which two would get in each other's way.
    public bool OneFinger;

    internal void Add(Canvas canvas) => canvases.Add(canvas);
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// True when an element is there.
    internal bool Press(Finger finger)
    {
        if (App.Current.Tools.Covers(finger.Place) || OneFinger && finger.Index > 0) return true;
        var pointer = Of(finger);
        Find(pointer);
        pointer.Settle();
        bool isOverInterface = pointer.Over is not null;
        pointer.Press();
        return isOverInterface;
    }

    internal void Move(Finger finger)
    {
        var pointer = Of(finger);
        Find(pointer);
        pointer.Settle();
        pointer.Move(DragThreshold);
    }

    internal void Release(Finger finger)
    {
        var pointer = Of(finger);
        Find(pointer);
        pointer.Release();
    }

    /// Elements come and go under a finger that rests. One that was lifted is over nothing, but a mouse still is.
    internal void EndFrame()
    {
        foreach (var pointer in pointers)
        {
            bool isThere = pointer.Finger.IsTouching || pointer.Finger.Index == 0 && App.Current.Input.HasMouse;
            if (isThere) Find(pointer);
            else pointer.Over = null;
            pointer.Settle();
        }
    }

    /// Over the object, or what lies below it.
    internal bool IsOver(Finger finger, SceneObject made) => Of(finger).Over is { } over && over.IsPartOf(made);

    Pointer Of(Finger finger)
    {
        foreach (var known in pointers)
            if (known.Finger == finger) return known;
        var pointer = new Pointer(finger);
        pointers.Add(pointer);
        return pointer;
    }

    void Find(Pointer pointer)
    {
        pointer.Over = Find(pointer.Finger.Place, out var canvas);
        if (canvas is not null) pointer.Camera = canvas.Camera;
    }

    SceneObject? Find(Vector2 place, out Canvas? foremost)
    {
        foremost = null;
        SceneObject? found = null;
        foreach (var canvas in canvases)
        {
            if (foremost is not null && !canvas.Covers(foremost)) continue;
            if (canvas.Find(place) is { } element) (foremost, found) = (canvas, element);
        }
        return found;
    }

    // ---- for who has no pointer: from control to control

    /// The control at a place of the picture, if it answers now.
    public Control? At(Vector2 place) => Find(place, out _)?.GetAbove<Control>() is { IsInteractable: true } control ? control : null;

    /// Where a slider has to be pressed to go a step to the left or the right; null if there is none.
    public Vector2? Slide(Vector2 place, int steps) =>
        At(place) is Slider slider && slider.Object.GetAbove<Canvas>()?.Camera is { } camera ? camera.WorldToViewport(new(slider.Beside(steps), 0)) : null;

    /// Where the next control lies that way; the one nearest to the middle for who is at none.
    public Vector2? Beside(Vector2? from, Vector2 way)
    {
        bool isAtOne = from is { } place && At(place) is not null;
        var start = isAtOne ? from!.Value : new(.5f);
        (Vector2? best, float least) = (null, float.MaxValue);
        foreach (var canvas in canvases)
        {
            if (canvas.Camera is not { } camera) continue;
            foreach (var control in canvas.Object.GetAllBelow<Control>())
            {
                if (control.Get<Box>() is not { } box) continue;
                var middle = camera.WorldToViewport(new(control.Object.ToWorld(box.Area.Middle), 0));
                var off = (middle - start) * new Vector2(App.Current.Platform.Renderer.Width, App.Current.Platform.Renderer.Height);
                float along = Vector2.Dot(off, way), across = (off - way * along).Length();
                float distance = isAtOne ? along + across * 3 : off.Length();
                if (isAtOne && along <= across / 4 + 1 || distance >= least || At(middle) != control) continue;
                (best, least) = (middle, distance);
            }
        }
        return best;
    }
}
