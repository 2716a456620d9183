namespace Vorlane.Engine;

/// <summary>
/// A named object with a transform, components and children. It can only be active once it, or an ancestor, is in a scene.
/// </summary>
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

    /// <summary>A free label by which Scenes.FindByTag finds the object. Empty by default.</summary>
    public string Tag { get; set; } = "";

    /// <summary>Index of a layer in App.Layers. Determines which colliders touch and which cameras show the object.</summary>
    public int Layer { get; set; }

    /// <summary>A number that no other object or component of this app has.</summary>
    public int Id { get; }

    /// <summary>The object that this one moves with, or null at the top of a scene.</summary>
    public SceneObject? Parent { get; private set; }
    public ReadOnlyListView<SceneObject> Children => new(children);
    public ReadOnlyListView<Component> Components => new(components);

    /// <summary>True as soon as the object or an ancestor is destroyed. The object stays in the scene until the end of the frame.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The scene that the object belongs to, through its topmost ancestor. Null if there is none.</summary>
    public Scene? Scene { get => Parent is null ? field : Parent.Scene; internal set; }

    /// <summary>
    /// True if the object itself is enabled, whatever its ancestors are. Setting it calls OnEnabled or OnDisabled of all affected
    /// components at once. Setting it to false also ends their routines.
    /// </summary>
    public bool Active
    {
        get => active;
        set { active = value; UpdateActivity(); }
    }

    /// <summary>True if the object is in a scene, and it and all its ancestors are active.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>
    /// Deactivates the object and activates it again, which restarts its effects. An object that was inactive is active
    /// afterwards.
    /// </summary>
    public void Restart()
    {
        Active = false;
        Active = true;
    }

    // ---- components

    /// <summary>Creates a component and adds it to the object. If the object is active, Wake and OnEnabled have run when this returns.</summary>
    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a new component to the object and returns it. If the object is active, Wake and OnEnabled have run when this returns.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.Object = this;
        component.CreationIndex = App.Current.Scenes.NextId();
        components.Add(component);
        (component as Box)?.FitToParent(keepsSize: false);
        if (ActiveInHierarchy) component.UpdateActivity();
        return component;
    }

    /// <summary>Returns the first component of this type on this object, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    // ---- hierarchy

    /// <summary>
    /// Makes an object a child of this one. It keeps its local position, rotation and scale. An element of the interface keeps
    /// the offset from its anchor instead of its local position.
    /// </summary>
    public void Add(SceneObject child) => child.SetParent(this, keepWorldTransform: false);

    /// <summary>
    /// Moves the object to another parent, or to the top of its scene if the parent is null. keepWorldTransform: true keeps its
    /// position, rotation and scale in the world, false those relative to the parent. With false, an element of the interface
    /// keeps the offset from its anchor instead of its local position.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldTransform = true)
    {
        var (position, rotation, scale) = (Position, Rotation, Scale);
        var (scene, canvas) = (Scene, this.GetInParents<Canvas>());
        Detach();
        Parent = parent;
        if (parent is not null) parent.children.Add(this);
        else scene?.AddRoot(this);
        InvalidateTransform();
        Get<Box>()?.FitToParent(keepsSize: keepWorldTransform);
        if (keepWorldTransform) (Scale, Rotation, Position) = (scale, rotation, position);
        if (ActiveInHierarchy && canvas != this.GetInParents<Canvas>())
            foreach (var drawable in this.GetAllInChildren<Drawable>()) App.Current.Graphics.Add(drawable);
        UpdateActivity();
    }

    /// <summary>Index among the children of the same parent. Determines the order of searches and, in the interface, of drawing.</summary>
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

    /// <summary>Makes the object the last child of its parent. In the interface it is then drawn on top of the others.</summary>
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    List<SceneObject>? Siblings => Parent?.children ?? Scene?.Objects;

    /// <summary>True if this is the other object or one of its descendants.</summary>
    public bool IsPartOf(SceneObject other)
    {
        for (var current = this; current is not null; current = current.Parent)
            if (current == other) return true;
        return false;
    }

    /// <summary>
    /// Returns a copy of the object and its descendants, which isn't in a scene yet. Fields that content can set keep their
    /// values, all other state is new.
    /// </summary>
    public SceneObject Copy() => Cloner.Copy(this);

    // ---- destruction

    /// <summary>
    /// Destroys the object and its descendants at the end of the frame. From now on their components aren't updated, and Exists()
    /// returns false for them.
    /// </summary>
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

    /// <summary>Destroys the object with its components and descendants at once, instead of at the end of the frame.</summary>
    internal void CompleteDestruction()
    {
        MarkDestroyed();
        ActiveInHierarchy = false;
        for (int i = 0; i < components.Count; i++) components[i].CompleteDestruction();
        while (children.Count > 0) children[^1].CompleteDestruction();
        Detach();
    }

    /// <summary>Destroys a component at once and removes it from the object.</summary>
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

    /// <summary>Updates ActiveInHierarchy here and in all descendants, and notifies their components of the change.</summary>
    internal void UpdateActivity()
    {
        // The whole subtree gets its new state first. Then its components are notified, parents before children.
        bool isActive = active && !IsDestroyed && (Parent?.ActiveInHierarchy ?? Scene is not null);
        if (isActive == ActiveInHierarchy) return;
        var affected = App.Current.Scenes.RentList();
        PropagateActivity(isActive, affected);
        foreach (var component in affected)
        {
            if (!isActive && component.RoutineCount > 0) component.StopRoutines();
            component.UpdateActivity();
        }
        App.Current.Scenes.ReturnList(affected);
    }

    void PropagateActivity(bool isActive, List<Component> affected)
    {
        ActiveInHierarchy = isActive;
        affected.AddRange(components);
        foreach (var child in children)
            if (child.active && !child.IsDestroyed && child.ActiveInHierarchy != isActive) child.PropagateActivity(isActive, affected);
    }

    /// <summary>Returns the path of names from the topmost ancestor, such as "Hero/Arm".</summary>
    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";
}
