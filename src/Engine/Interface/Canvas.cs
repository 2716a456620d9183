namespace Vorlane.Engine;

/// <summary>
/// The root of an interface. It fills the view of its camera, and is 1080 units high, or 1920 units wide on narrower screens. It
/// draws the elements on its child objects in their order, so that later ones cover earlier ones. To draw some of them over all
/// others, put them on a second canvas inside this one, with an Order above 0.
/// </summary>
public sealed class Canvas : Drawable
{
    const float Width = 1920, Height = 1080;

    // Aspect ratio from which the canvas is 1080 units high. In narrower frames it is 1920 units wide.
    const float Wide = 1.88f;

    /// <summary>An element that is drawn or catches pointers, with the settings that it inherits.</summary>
    readonly record struct Element(int Order, int Index, Drawable? Drawable, IHitTestable? Catching, SceneObject Object, float Opacity, Rect? Clip)
        : IComparable<Element>
    {
        /// <summary>Sorts elements from back to front.</summary>
        public int CompareTo(Element other) => Order != other.Order ? Order.CompareTo(other.Order) : Index.CompareTo(other.Index);
    }

    /// <summary>What elements inherit from the groups, canvases and lists above them.</summary>
    readonly record struct Surroundings(int Order, float Opacity, bool Blocks, Rect? Clip);

    /// <summary>If true, the canvas keeps its own position and size in the world instead of filling the view of a camera.</summary>
    [Authored] public bool InWorld;

    readonly List<Element> elements = [];
    Rect seen;

    public Canvas() => SortingLayer = SortingLayer.Front;

    bool IsNested => Object.Parent?.GetInParents<Canvas>() is not null;

    /// <summary>The camera that draws this canvas, or null. If several cameras show its layer, this is the one that draws last.</summary>
    public Camera? Camera
    {
        get
        {
            Camera? found = null;
            foreach (var camera in App.Current.Graphics.Cameras)
                if (camera.IsRunning && (camera.Mask >> Object.Layer & 1) != 0 && camera.Order >= (found?.Order ?? int.MinValue)) found = camera;
            return found;
        }
    }

    /// <summary>
    /// Gives the canvas a box if it has none, and fits it to the screen. Then its elements are drawn in advance, so that they
    /// appear without a hitch.
    /// </summary>
    protected override void Wake()
    {
        if (Get<Box>() is null) Object.Add(new Box());
        Fit();
        App.Current.Graphics.PanelWarmup.Add(Object);
    }

    /// <summary>Registers the canvas, so that cameras draw it and pointers reach its elements.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!IsNested) App.Current.Pointers.Add(this);
    }

    /// <summary>Unregisters the canvas: pointers no longer reach its elements.</summary>
    protected override void OnDisabled() => App.Current.Pointers.Remove(this);

    /// <summary>Fits the canvas to the current size of the window.</summary>
    protected override void Update() => Fit();

    /// <summary>The canvas in world space, fitted to the current size of the window.</summary>
    public override Rect Bounds
    {
        get
        {
            Fit();
            var area = Get<Box>()!.Area;
            return Rect.Around(Object.World, area.Min, area.Size);
        }
    }

    void Fit()
    {
        if (InWorld || IsNested || Camera is not { } camera || camera.View == seen) return;
        seen = camera.View;
        float shape = seen.Width / seen.Height, height = shape >= Wide ? Height : Width / shape;
        Object.Position2D = seen.Center;
        Object.Scale = new(seen.Height / height);
        Get<Box>()!.Size = new(height * shape, height);
    }

    /// <summary>Returns true if this canvas is drawn in front of the other one.</summary>
    internal bool IsInFrontOf(Canvas other) =>
        (SortingLayer.Height, Order, CreationIndex).CompareTo((other.SortingLayer.Height, other.Order, other.CreationIndex)) > 0;

    // ---- its elements

    void Gather()
    {
        elements.Clear();
        Gather(Object, new(0, 1, true, null));
        if (elements.Exists(static element => element.Order != 0)) elements.Sort();
    }

    void Gather(SceneObject current, Surroundings around)
    {
        if (current.Get<CanvasGroup>() is { IsRunning: true } group)
            around = around with { Opacity = around.Opacity * group.Opacity, Blocks = around.Blocks && group.Blocks };
        if (current != Object && current.Get<Canvas>() is { IsRunning: true } nested) around = around with { Order = nested.Order };
        foreach (var component in current.Components)
        {
            if (!component.IsRunning) continue;
            var drawable = component is Canvas ? null : component as Drawable;
            var catching = around.Blocks ? component as IHitTestable : null;
            if (drawable is not null || catching is not null)
                elements.Add(new(around.Order, elements.Count, drawable, catching, current, around.Opacity, around.Clip));
        }
        if (current.Get<ScrollList>() is { IsRunning: true } list) around = around with { Clip = list.GetVisibleArea(around.Clip) };
        foreach (var child in current.Children)
            if (child.ActiveInHierarchy) Gather(child, around);
    }

    /// <summary>
    /// Draws all elements of the canvas from back to front, with the opacity of their groups. Elements in a list are only drawn
    /// in its visible area.
    /// </summary>
    public override void Draw(Batch batch)
    {
        Gather();
        foreach (var element in elements)
        {
            if (element.Drawable is not { } drawable || element.Opacity <= 0) continue;
            batch.SetOpacityAndClip(element.Opacity, element.Clip);
            App.Current.Graphics.Draw(drawable);
        }
        batch.SetOpacityAndClip(1, null);
    }

    /// <summary>
    /// Returns the foremost element at a point of the view that catches pointers, or null if there is none. viewport: from (0,
    /// 0), the lower left corner, to (1, 1).
    /// </summary>
    internal SceneObject? Find(Vector2 viewport)
    {
        Fit();
        if (Camera is not { } camera) return null;
        Gather();
        var position = camera.ViewportToWorld(viewport);
        for (int i = elements.Count - 1; i >= 0; i--)
        {
            var element = elements[i];
            if (element.Catching is { } catching && (element.Clip?.Contains(position) ?? true) && catching.IsHit(position)) return element.Object;
        }
        return null;
    }
}
