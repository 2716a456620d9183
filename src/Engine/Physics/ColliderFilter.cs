namespace Vorlane.Engine;

/// <summary>
/// Selects the colliders that a physics query returns. Layers: bit mask of the layers to search. A plain bit mask converts to a
/// filter.
/// </summary>
public readonly record struct ColliderFilter(uint Layers)
{
    /// <summary>Lets all enabled colliders pass, triggers included.</summary>
    public static readonly ColliderFilter All = new(uint.MaxValue);

    /// <summary>Colliders on this object and its descendants are ignored. Null ignores none.</summary>
    public SceneObject? Except { get; init; }

    /// <summary>If true, triggers are ignored.</summary>
    public bool SolidOnly { get; init; }

    /// <summary>Returns whether the collider is enabled and passes the filter.</summary>
    internal bool Matches(Collider collider) =>
        (Layers >> collider.Object.Layer & 1) != 0 && collider.IsActive
        && !(SolidOnly && collider.IsTrigger) && (Except is null || !collider.Object.IsPartOf(Except));

    public static implicit operator ColliderFilter(uint layers) => new(layers);
}
