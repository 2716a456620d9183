namespace Vorlane.Engine;

/// Carries the elements of the interface. It is as large as what its camera sees, 1920 units wide or 1080 high, and draws all that lies
/// below it in the order of the objects: the last one covers the others. A canvas below another one only moves its elements to the front
/// or the back, by its order.
public sealed class Canvas : Drawable
{
    const float Width = 1920, Height = 1080;

    /// Width to height. In pictures wider than this the height stays 1080 and the width grows.
    const float Wide = 1.88f;

    /// An element with all that the groups above it say.
    readonly record struct Element(int Order, int Index, Drawable? Drawable, ICatching? Catching, SceneObject Object, float Opacity, Area? Clip)
        : IComparable<Element>
    {
        public int CompareTo(Element other) => Order != other.Order ? Order.CompareTo(other.Order) : Index.CompareTo(other.Index);
    }

    readonly record struct Surroundings(int Order, float Opacity, bool Blocks, Area? Clip);

    /// It keeps the place and size that it was given, and cameras pass by it.
    [Authored] public bool InWorld;

    readonly List<Element> elements = [];
    Area seen;

    public Canvas() => SortingLayer = SortingLayer.Front;

    bool IsNested => Object.Parent?.GetInParents<Canvas>() is not null;

    /// The last one that paints this layer: before it there may be those of the world.
    public Camera? Camera
    {
        get
        {
            Camera? found = null;
            foreach (var camera in App.Current.Stage.Cameras)
                if (camera.IsRunning && (camera.Mask >> Object.Layer & 1) != 0 && camera.Order >= (found?.Order ?? int.MinValue)) found = camera;
            return found;
        }
    }

    protected override void Wake()
    {
        if (Get<Box>() is null) Object.Add(new Box());
        Fit();
        App.Current.Stage.Rehearsal.Add(Object);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!IsNested) App.Current.Pointers.Add(this);
    }

    protected override void OnDisabled() => App.Current.Pointers.Remove(this);

    protected override void Update() => Fit();

    /// The window may have got another shape since the last frame.
    public override Area Bounds
    {
        get
        {
            Fit();
            var area = Get<Box>()!.Area;
            return Area.Around(Object.World, area.Low, area.Size);
        }
    }

    void Fit()
    {
        if (InWorld || IsNested || Camera is not { } camera || camera.View == seen) return;
        seen = camera.View;
        float shape = seen.Width / seen.Height, height = shape >= Wide ? Height : Width / shape;
        Object.Position2D = seen.Middle;
        Object.Scale = new(seen.Height / height);
        Get<Box>()!.Size = new(height * shape, height);
    }

    internal bool Covers(Canvas other) =>
        (SortingLayer.Height, Order, CreationIndex).CompareTo((other.SortingLayer.Height, other.Order, other.CreationIndex)) > 0;

    // ---- its elements

    void Gather()
    {
        elements.Clear();
        Gather(Object, new(0, 1, true, null));
        if (elements.Exists(static element => element.Order != 0)) elements.Sort();
    }

    void Gather(SceneObject at, Surroundings around)
    {
        if (at.Get<CanvasGroup>() is { IsRunning: true } group)
            around = around with { Opacity = around.Opacity * group.Opacity, Blocks = around.Blocks && group.Blocks };
        if (at != Object && at.Get<Canvas>() is { IsRunning: true } nested) around = around with { Order = nested.Order };
        foreach (var component in at.Components)
        {
            if (!component.IsRunning) continue;
            var drawable = component is Canvas ? null : component as Drawable;
            var catching = around.Blocks ? component as ICatching : null;
            if (drawable is not null || catching is not null)
                elements.Add(new(around.Order, elements.Count, drawable, catching, at, around.Opacity, around.Clip));
        }
        if (at.Get<ScrollList>() is { IsRunning: true } list) around = around with { Clip = list.Window(around.Clip) };
        foreach (var child in at.Children)
            if (child.ActiveInHierarchy) Gather(child, around);
    }

    public override void Draw(Batch batch)
    {
        Gather();
        foreach (var element in elements)
        {
            if (element.Drawable is not { } drawable || element.Opacity <= 0) continue;
            batch.Confine(element.Opacity, element.Clip);
            App.Current.Stage.Draw(drawable);
        }
        batch.Confine(1, null);
    }

    /// The foremost element at a place of the picture that catches fingers.
    internal SceneObject? Find(Vector2 viewport)
    {
        Fit();
        if (Camera is not { } camera) return null;
        Gather();
        var place = camera.ViewportToWorld(viewport);
        for (int i = elements.Count - 1; i >= 0; i--)
        {
            var element = elements[i];
            if (element.Catching is { } catching && (element.Clip?.Contains(place) ?? true) && catching.Catches(place)) return element.Object;
        }
        return null;
    }
}
