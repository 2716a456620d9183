namespace Vorlane.Engine;

/// <summary>Notifies the elements of the interface of what fingers and the mouse do over them.</summary>
public sealed class PointerDispatcher
{
    // Fraction of the frame's height that a finger has to move to start a drag. Less is a trembling hand.
    const float DragThreshold = .009f;

    readonly List<Pointer> pointers = [];
    readonly List<Canvas> canvases = [];

    /// <summary>If true, only one finger works at a time: while it touches the screen, the interface and gameplay ignore all others.</summary>
    public bool FirstFingerOnly;

    /// <summary>Lets the player use the interface with a gamepad.</summary>
    public GamepadNavigation Gamepad { get; } = new();

    /// <summary>All canvases that pointers reach.</summary>
    internal IReadOnlyList<Canvas> Canvases => canvases;

    /// <summary>Lets pointers reach the elements of a canvas.</summary>
    internal void Add(Canvas canvas) => canvases.Add(canvas);

    /// <summary>Stops pointers from reaching the elements of a canvas.</summary>
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>Handles a finger that goes down. Returns true if gameplay must ignore it, usually because it is over the interface.</summary>
    internal bool Press(Finger finger)
    {
        if (App.Current.Tools.Covers(finger.ViewportPosition) || FirstFingerOnly && App.Current.Input.Touching.Count > 1) return true;
        var pointer = Of(finger);
        Find(pointer);
        pointer.UpdateHover();
        bool isOverInterface = pointer.HoveredElement is not null;
        pointer.Press();
        return isOverInterface;
    }

    /// <summary>Handles a finger or mouse that has moved.</summary>
    internal void Move(Finger finger)
    {
        var pointer = Of(finger);
        Find(pointer);
        pointer.UpdateHover();
        pointer.Move(DragThreshold);
    }

    /// <summary>Handles a finger or mouse button that has been lifted.</summary>
    internal void Release(Finger finger)
    {
        var pointer = Of(finger);
        Find(pointer);
        pointer.Release();
    }

    /// <summary>
    /// Called in each frame. Updates which element lies under each pointer, because elements also appear and disappear while the
    /// pointer doesn't move.
    /// </summary>
    internal void EndFrame()
    {
        foreach (var pointer in pointers)
        {
            bool isThere = pointer.Finger.IsTouching || pointer.Finger.Index == 0 && (App.Current.Input.HasMouse || Gamepad.SelectedArea is not null);
            if (isThere) Find(pointer);
            else pointer.HoveredElement = null;
            pointer.UpdateHover();
        }
    }

    /// <summary>Returns true if the finger is over this object or one of its child objects.</summary>
    internal bool IsOver(Finger finger, SceneObject element) => Of(finger).HoveredElement is { } over && over.IsPartOf(element);

    /// <summary>Returns the element that the finger drags, or null.</summary>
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
        pointer.HoveredElement = Find(pointer.Finger.ViewportPosition, out var canvas);
        if (canvas is not null) pointer.Camera = canvas.Camera;
    }

    /// <summary>
    /// Returns the foremost element that catches pointers at a point of the view, and its canvas. Both are null if there is none.
    /// viewportPosition: from (0, 0), the lower left corner, to (1, 1).
    /// </summary>
    internal SceneObject? Find(Vector2 viewportPosition, out Canvas? foremost)
    {
        foremost = null;
        SceneObject? found = null;
        foreach (var canvas in canvases)
        {
            if (foremost is not null && !canvas.IsInFrontOf(foremost)) continue;
            if (canvas.Find(viewportPosition) is { } element) (foremost, found) = (canvas, element);
        }
        return found;
    }
}
