namespace Vorlane.Engine;

/// A named thing in a scene: a place, components and children. It lives once it, or an object above it, is in a scene.
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Id = App.Current.Scenes.NextId();
        parent?.Add(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// Decides which colliders meet and which cameras see it.
    public int Layer { get; set; }

    public int Id { get; }
    public SceneObject? Parent { get; private set; }
    public ReadOnlyListView<SceneObject> Children => new(children);
    public ReadOnlyListView<Component> Components => new(components);
    public bool IsDestroyed { get; private set; }

    /// The scene of a root; children have their root's.
    public Scene? Scene { get => Parent is null ? field : Parent.Scene; internal set; }

    /// Its own switch. Everything that must follow has happened before the set returns.
    public bool Active
    {
        get => active;
        set { active = value; UpdateActivity(); }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// Off and on again: effects begin anew whenever their object is switched on.
    public void Restart()
    {
        Active = false;
        Active = true;
    }

    // ---- components

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Object = this;
        component.CreationIndex = App.Current.Scenes.NextId();
        components.Add(component);
        (component as Box)?.Enter(keepsSize: false);
        if (ActiveInHierarchy) component.UpdateActivity();
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    // ---- family

    /// Takes a child that has no parent yet; its local place counts from here.
    public void Add(SceneObject child) => child.SetParent(this, keepWorldTransform: false);

    /// With its place in the world kept, or else its local one.
    public void SetParent(SceneObject? parent, bool keepWorldTransform = true)
    {
        var (position, rotation, scale) = (Position, Rotation, Scale);
        var (scene, canvas) = (Scene, this.GetInParents<Canvas>());
        Detach();
        Parent = parent;
        if (parent is not null) parent.children.Add(this);
        else scene?.AddRoot(this);
        InvalidateTransform();
        Get<Box>()?.Enter(keepsSize: keepWorldTransform);
        if (keepWorldTransform) (Scale, Rotation, Position) = (scale, rotation, position);
        if (ActiveInHierarchy && canvas != this.GetInParents<Canvas>())
            foreach (var drawable in this.GetAllInChildren<Drawable>()) App.Current.Stage.Add(drawable);
        UpdateActivity();
    }

    /// Its place among its siblings: the order of searches, and of drawing in the interface.
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    List<SceneObject>? Siblings => Parent?.children ?? Scene?.Objects;

    public bool IsPartOf(SceneObject other)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at == other) return true;
        return false;
    }

    /// A copy with all below it, not yet awake: authored fields as they are now, all else fresh.
    public SceneObject Copy() => Copier.Copy(this);

    // ---- the end

    /// Takes effect at the end of the frame, but every reference reads as "none" from now on: see Exists().
    public void Destroy()
    {
        if (IsDestroyed) return;
        MarkDestroyed();
        App.Current.Scenes.DestroyAtEndOfFrame(this);
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in children) child.MarkDestroyed();
    }

    internal void CompleteDestruction()
    {
        MarkDestroyed();
        ActiveInHierarchy = false;
        for (int i = 0; i < components.Count; i++) components[i].CompleteDestruction();
        while (children.Count > 0) children[^1].CompleteDestruction();
        Detach();
    }

    internal void Remove(Component component)
    {
        component.CompleteDestruction();
        components.Remove(component);
    }

    void Detach()
    {
        Siblings?.Remove(this);
        Scene = null;
        Parent = null;
    }

    // ---- activity

    /// First the whole subtree knows whether it is active, then its components are woken and switched, parents first.
    internal void UpdateActivity()
    {
        bool now = active && !IsDestroyed && (Parent?.ActiveInHierarchy ?? Scene is not null);
        if (now == ActiveInHierarchy) return;
        var affected = App.Current.Scenes.RentList();
        PropagateActivity(now, affected);
        foreach (var component in affected)
        {
            if (!now && component.RoutineCount > 0) component.StopRoutines();
            component.UpdateActivity();
        }
        App.Current.Scenes.ReturnList(affected);
    }

    void PropagateActivity(bool now, List<Component> affected)
    {
        ActiveInHierarchy = now;
        affected.AddRange(components);
        foreach (var child in children)
            if (child.active && !child.IsDestroyed && child.ActiveInHierarchy != now) child.PropagateActivity(now, affected);
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";
}
