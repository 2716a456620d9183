namespace Vorlane.Engine;

/// Which colliders a query asks for. A plain layer mask will do.
public readonly record struct ColliderFilter(uint Layers)
{
    public static readonly ColliderFilter All = new(uint.MaxValue);

    /// Its own colliders, and those of its children, don't count.
    public SceneObject? Except { get; init; }
    public bool SolidOnly { get; init; }

    internal bool Matches(Collider collider) =>
        (Layers >> collider.Object.Layer & 1) != 0 && collider.IsActive
        && !(SolidOnly && collider.IsTrigger) && (Except is null || !collider.Object.IsPartOf(Except));

    public static implicit operator ColliderFilter(uint layers) => new(layers);
}
