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

    public PadCursor Pad { get; } = new();
    internal IReadOnlyList<Canvas> Canvases => canvases;

    internal void Add(Canvas canvas) => canvases.Add(canvas);
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// True when an element is there.
    internal bool Press(Finger finger)
    {
        if (App.Current.Tools.Covers(finger.Place) || OneFinger && App.Current.Input.Touching.Count > 1) return true;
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
            bool isThere = pointer.Finger.IsTouching || pointer.Finger.Index == 0 && (App.Current.Input.HasMouse || Pad.Place is not null);
            if (isThere) Find(pointer);
            else pointer.Over = null;
            pointer.Settle();
        }
    }

    /// Over the object, or what lies below it.
    internal bool IsOver(Finger finger, SceneObject made) => Of(finger).Over is { } over && over.IsPartOf(made);

    /// What a finger drags.
    internal SceneObject? DraggedBy(Finger finger) => Of(finger).Dragged;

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

    internal SceneObject? Find(Vector2 place, out Canvas? foremost)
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
}
