namespace Vorlane.Engine;

/// <summary>
/// Lets the player use the interface with a gamepad. The D-pad moves from one control to the next and scrolls lists. The lower
/// face button clicks, the left one picks up what a finger would drag, and drops it. Elements are notified as if a mouse were
/// used.
/// </summary>
public sealed class GamepadNavigation
{
    // How much more a distance to the side counts than one ahead, when the next control in a direction is chosen.
    const float Straightness = 3;

    // An element that fills more than this fraction of the frame in both directions is the background of a panel, not a control.
    const float WholePage = .9f;

    static readonly Vector2 Nowhere = new(-1); // outside of the frame

    /// <summary>Something that can be selected: an element, or an area of it in its local space, such as a link within a text.</summary>
    readonly record struct Target(SceneObject Element, Rect Part);

    readonly List<Target> targets = [];
    Target? chosen;

    static Input Input => App.Current.Input;
    static PointerDispatcher Pointers => App.Current.Pointers;
    // True while the content of a slot is dragged.
    static bool IsCarrying => Input.Dragged is { } dragged && dragged.Get<IDrop>() is not null && dragged.Get<IDrag>() is { HasContent: true };

    /// <summary>The area of the selected element in the viewport, from (0, 0) at the lower left to (1, 1). Null if nothing is selected.</summary>
    public Rect? SelectedArea => chosen is { } target && Answers(target) ? AreaOf(target) : null;

    /// <summary>True if a list is selected as a whole, so that the D-pad scrolls it.</summary>
    public bool IsListSelected => chosen?.Element.Get<ScrollList>() is not null;

    /// <summary>
    /// Handles a key or a button of a gamepad. Returns true if the interface has used it, so that gameplay must ignore it. key:
    /// its name, such as "PadUp".
    /// </summary>
    internal bool HandleKey(string key)
    {
        if (key == "Escape" && IsCarrying)
        {
            Input.SimulateMouse(InputKind.Release, Nowhere); // what was dragged returns to its slot
            return true;
        }
        if (!key.StartsWith("Pad") || Input.Stick != default || !IsCarrying && Input.Touching.Count > 0) return false;
        Vector2? step = key switch { "PadUp" => new(0, 1), "PadDown" => new(0, -1), "PadLeft" => new(-1, 0), "PadRight" => new(1, 0), _ => null };
        if (step is { } wanted) return Go(wanted);
        if (IsCarrying) Input.SimulateMouse(InputKind.Release, SelectedArea?.Center ?? Nowhere);
        else if (SelectedArea is null) return key == "PadSouth" && Greet();
        else if (key == "PadWest") TakeUp();
        else Click();
        return true;
    }

    /// <summary>
    /// Clears the selection of the gamepad, for example because the player now uses a mouse or touches the screen. Does nothing
    /// while something is dragged.
    /// </summary>
    public void Deselect()
    {
        if (!IsCarrying) chosen = null;
    }

    // ---- clicks and drags

    void Click()
    {
        if (chosen!.Value.Element.Get<Slider>() is not null) return; // a click would set it to its middle
        Point(InputKind.Press);
        Point(InputKind.Release);
    }

    void TakeUp()
    {
        Point(InputKind.Press);
        Point(InputKind.Move, new(0, .02f)); // as far as a finger has to move to start a drag
        Point(InputKind.Move);
        if (!IsCarrying) Point(InputKind.Release);
    }

    void Point(InputKind kind, Vector2 off = default)
    {
        if (SelectedArea is { } area) Input.SimulateMouse(kind, area.Center + off);
    }

    // ---- navigation

    bool Go(Vector2 direction)
    {
        FindStops();
        if (chosen is not { } current || !Answers(current)) return Choose(First());
        if (direction.X != 0 && current.Element.Get<Slider>() is { } slider)
        {
            slider.Step((int)direction.X);
            return true;
        }
        var list = current.Element.GetInParents<ScrollList>();
        var next = Beside(current, direction, list);
        bool staysInList = next is { } found && list is not null && found.Element.IsPartOf(list.Object);
        if (direction.Y != 0 && list is not null && !staysInList && list.ScrollHalfPage(direction.Y))
        {
            if (!Answers(current)) chosen = StopAt(list.Object);
            return true;
        }
        if (staysInList) list!.Reveal(next!.Value.Element);
        Choose(next);
        return true;
    }

    // If the lower button is pressed before anything is selected, selects the panel's first control. During gameplay there is none,
    // and the key is left to the game.
    bool Greet()
    {
        FindStops();
        return Choose(Offered());
    }

    Target? Offered() => Nearest(new(.5f), static element => element.Get<FirstStop>() is not null);

    Target? First() => Offered() ?? Nearest(new(.5f), static element => element.Get<Control>() is not null) ?? Nearest(new(.5f), static _ => true);

    bool Choose(Target? stop)
    {
        if (stop is null) return false;
        chosen = stop;
        Point(InputKind.Move);
        return true;
    }

    void FindStops()
    {
        targets.Clear();
        foreach (var canvas in Pointers.Canvases)
        {
            foreach (var control in canvas.Object.GetAllInChildren<Control>())
                if (control.IsInteractable) Add(control.Object);
            foreach (var dropTarget in canvas.Object.GetAllInChildren<IDrop>()) AddWhole(((Component)dropTarget).Object);
            foreach (var text in canvas.Object.GetAllInChildren<Text>())
                foreach (var link in text.Links) targets.Add(new(text.Object, link));
            foreach (var list in canvas.Object.GetAllInChildren<ScrollList>())
                if (list.CanScroll) AddWhole(list.Object);
        }
        targets.RemoveAll(static target => AreaOf(target).Size is { X: > WholePage, Y: > WholePage });
    }

    // Adds an element, unless something within it can be selected.
    void AddWhole(SceneObject element)
    {
        if (!targets.Exists(target => target.Element.IsPartOf(element))) Add(element);
    }

    void Add(SceneObject element)
    {
        if (element.Get<Box>() is not null) targets.Add(StopAt(element));
    }

    static Target StopAt(SceneObject element) => new(element, element.Get<Box>()!.Area);

    Target? Nearest(Vector2 position, Predicate<SceneObject> filter)
    {
        Target? best = null;
        float min = float.MaxValue;
        foreach (var target in targets)
        {
            if (!filter(target.Element) || !Answers(target) || InPixels(AreaOf(target).Center - position).Length() is var distance && distance >= min)
                continue;
            (best, min) = (target, distance);
        }
        return best;
    }

    // Returns the next area in a direction. What a list has scrolled out of view can only be reached from within that list.
    Target? Beside(in Target current, Vector2 direction, ScrollList? list)
    {
        Target? best = null;
        float min = float.MaxValue;
        var start = AreaOf(current);
        foreach (var target in targets)
        {
            if (target == current) continue;
            var area = AreaOf(target);
            var off = InPixels(area.Center - start.Center);
            var gap = Vector2.Max(Vector2.Abs(off) - InPixels(area.Size + start.Size) / 2, default); // 0 where the areas overlap
            float ahead = Vector2.Dot(off, direction), along = direction.X != 0 ? gap.X : gap.Y, across = gap.X + gap.Y - along;
            float distance = along + across * Straightness + off.Length() / 10;
            if (ahead <= across + 1 || distance >= min) continue;
            if (!Answers(target) && (list is null || !target.Element.IsPartOf(list.Object))) continue;
            (best, min) = (target, distance);
        }
        return best;
    }

    static Vector2 InPixels(Vector2 part) => part * new Vector2(App.Current.Platform.Renderer.Width, App.Current.Platform.Renderer.Height);

    // Returns true if the element is active and nothing covers it.
    static bool Answers(in Target target) =>
        target.Element.Exists() && target.Element.ActiveInHierarchy && Pointers.Find(AreaOf(target).Center, out _) is { } found
            && found.IsPartOf(target.Element);

    static Rect AreaOf(in Target target)
    {
        if (target.Element.GetInParents<Canvas>()?.Camera is not { } camera) return default;
        Vector2 At(Vector2 corner) => camera.WorldToViewport(new(corner, 0));
        return Rect.FromCorners(At(target.Element.ToWorld(target.Part.Min)), At(target.Element.ToWorld(target.Part.Max)));
    }
}
