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
        Canvas? foremost = null;
        pointer.Over = null;
        foreach (var canvas in canvases)
        {
            if (foremost is not null && !canvas.Covers(foremost)) continue;
            if (canvas.Find(pointer.Finger.Place) is not { } element) continue;
            (foremost, pointer.Over, pointer.Camera) = (canvas, element, canvas.Camera);
        }
    }
}
