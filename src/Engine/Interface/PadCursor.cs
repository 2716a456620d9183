namespace Vorlane.Engine;

/// Leads who has a game pad through the interface. The cross goes from one thing that answers to the next and pulls lists along, the lower
/// button clicks, the left one takes up what a finger would drag, and puts it down again. Elements meet it as they would a mouse.
public sealed class PadCursor
{
    /// How many times as long as another a way may be and still be taken, because it is straighter.
    const float Straightness = 3;

    /// What fills more of the picture than this both ways lies below the buttons of its page, and is no button itself.
    const float WholePage = .9f;

    static readonly Vector2 Nowhere = new(-1);

    /// An element, and the part of it that is meant, in its own space.
    readonly record struct Stop(SceneObject Element, Area Part);

    readonly List<Stop> stops = [];
    Stop? chosen;

    static Input Input => App.Current.Input;
    static Pointers Pointers => App.Current.Pointers;
    static bool IsCarrying => Input.Dragged is { } dragged && dragged.Get<IDrop>() is not null && dragged.Get<IDrag>() is { IsLaden: true };

    /// What it is at, in parts of the picture; null while it is nowhere.
    public Area? Place => chosen is { } stop && Answers(stop) ? PlaceOf(stop) : null;

    /// It is at a list as a whole, to pull it.
    public bool IsOnList => chosen?.Element.Get<ScrollList>() is not null;

    /// True when the interface has a use for the key.
    internal bool Take(string key)
    {
        if (key == "Escape" && IsCarrying)
        {
            Input.Point(InputKind.Release, Nowhere); // it goes back to where it was
            return true;
        }
        if (!key.StartsWith("Pad") || Input.Stick != default || !IsCarrying && Input.Touching.Count > 0) return false;
        Vector2? way = key switch { "PadUp" => new(0, 1), "PadDown" => new(0, -1), "PadLeft" => new(-1, 0), "PadRight" => new(1, 0), _ => null };
        if (way is { } wanted) return Go(wanted);
        if (IsCarrying) Input.Point(InputKind.Release, Place?.Middle ?? Nowhere);
        else if (Place is null) return key == "PadSouth" && Greet();
        else if (key == "PadWest") TakeUp();
        else Click();
        return true;
    }

    /// A mouse or a finger has come, or the stick: what follows is meant for them.
    public void Leave()
    {
        if (!IsCarrying) chosen = null;
    }

    // ---- hands

    void Click()
    {
        if (chosen!.Value.Element.Get<Slider>() is not null) return; // its middle is not meant
        Point(InputKind.Press);
        Point(InputKind.Release);
    }

    void TakeUp()
    {
        Point(InputKind.Press);
        Point(InputKind.Move, new(0, .02f)); // as far as a finger has to go
        Point(InputKind.Move);
        if (!IsCarrying) Point(InputKind.Release);
    }

    void Point(InputKind kind, Vector2 off = default)
    {
        if (Place is { } place) Input.Point(kind, place.Middle + off);
    }

    // ---- ways

    bool Go(Vector2 way)
    {
        FindStops();
        if (chosen is not { } here || !Answers(here)) return Choose(First());
        if (way.X != 0 && here.Element.Get<Slider>() is { } slider)
        {
            slider.Step((int)way.X);
            return true;
        }
        var list = here.Element.GetInParents<ScrollList>();
        var next = Beside(here, way, list);
        bool staysInList = next is { } found && list is not null && found.Element.IsPartOf(list.Object);
        if (way.Y != 0 && list is not null && !staysInList && list.Pull(way.Y))
        {
            if (!Answers(here)) chosen = StopAt(list.Object);
            return true;
        }
        if (staysInList) list!.Reveal(next!.Value.Element);
        Choose(next);
        return true;
    }

    /// Who presses before he has chosen anything sees what a page offers. In play nothing does, and the press is meant for that.
    bool Greet()
    {
        FindStops();
        return Choose(Offered());
    }

    Stop? Offered() => Nearest(new(.5f), static element => element.Get<FirstStop>() is not null);

    Stop? First() => Offered() ?? Nearest(new(.5f), static element => element.Get<Control>() is not null) ?? Nearest(new(.5f), static _ => true);

    bool Choose(Stop? stop)
    {
        if (stop is null) return false;
        chosen = stop;
        Point(InputKind.Move);
        return true;
    }

    void FindStops()
    {
        stops.Clear();
        foreach (var canvas in Pointers.Canvases)
        {
            foreach (var control in canvas.Object.GetAllInChildren<Control>())
                if (control.IsInteractable) Add(control.Object);
            foreach (var place in canvas.Object.GetAllInChildren<IDrop>()) AddWhole(((Component)place).Object);
            foreach (var text in canvas.Object.GetAllInChildren<Text>())
                foreach (var link in text.Links) stops.Add(new(text.Object, link));
            foreach (var list in canvas.Object.GetAllInChildren<ScrollList>())
                if (list.CanMove) AddWhole(list.Object);
        }
        stops.RemoveAll(static stop => PlaceOf(stop).Size is { X: > WholePage, Y: > WholePage });
    }

    /// Unless there is something to stop at in it.
    void AddWhole(SceneObject element)
    {
        if (!stops.Exists(stop => stop.Element.IsPartOf(element))) Add(element);
    }

    void Add(SceneObject element)
    {
        if (element.Get<Box>() is not null) stops.Add(StopAt(element));
    }

    static Stop StopAt(SceneObject element) => new(element, element.Get<Box>()!.Area);

    Stop? Nearest(Vector2 to, Predicate<SceneObject> isMeant)
    {
        Stop? best = null;
        float least = float.MaxValue;
        foreach (var stop in stops)
        {
            if (!isMeant(stop.Element) || !Answers(stop) || InPixels(PlaceOf(stop).Middle - to).Length() is var distance && distance >= least)
                continue;
            (best, least) = (stop, distance);
        }
        return best;
    }

    /// What a list has scrolled away can be reached from within it.
    Stop? Beside(in Stop here, Vector2 way, ScrollList? list)
    {
        Stop? best = null;
        float least = float.MaxValue;
        var start = PlaceOf(here);
        foreach (var stop in stops)
        {
            if (stop == here) continue;
            var area = PlaceOf(stop);
            var off = InPixels(area.Middle - start.Middle);
            var gap = Vector2.Max(Vector2.Abs(off) - InPixels(area.Size + start.Size) / 2, default); // none where one lies beside the other
            float ahead = Vector2.Dot(off, way), along = way.X != 0 ? gap.X : gap.Y, across = gap.X + gap.Y - along;
            float distance = along + across * Straightness + off.Length() / 10;
            if (ahead <= across + 1 || distance >= least) continue;
            if (!Answers(stop) && (list is null || !stop.Element.IsPartOf(list.Object))) continue;
            (best, least) = (stop, distance);
        }
        return best;
    }

    static Vector2 InPixels(Vector2 part) => part * new Vector2(App.Current.Platform.Renderer.Width, App.Current.Platform.Renderer.Height);

    /// It is there, and nothing covers it.
    static bool Answers(in Stop stop) =>
        stop.Element.Exists() && stop.Element.ActiveInHierarchy && Pointers.Find(PlaceOf(stop).Middle, out _) is { } found
            && found.IsPartOf(stop.Element);

    static Area PlaceOf(in Stop stop)
    {
        if (stop.Element.GetInParents<Canvas>()?.Camera is not { } camera) return default;
        Vector2 At(Vector2 corner) => camera.WorldToViewport(new(corner, 0));
        return Area.Between(At(stop.Element.ToWorld(stop.Part.Low)), At(stop.Element.ToWorld(stop.Part.High)));
    }
}
