namespace Vorlane;

/// <summary>Reports when the hero comes within a circle.</summary>
public sealed class MeleeDogDetector : Component, IContactListener
{
    CircleCollider detectorCollider = null!;

    /// <summary>
    /// Raised when the hero enters the circle. Also raised by the method detect, if the position that it checks is inside the
    /// circle.
    /// </summary>
    public event Action? heroEncounterEvent;

    /// <summary>Finds the collider, and puts the object on the collision layer of detectors.</summary>
    protected override void Wake()
    {
        Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.DETECTION);
        detectorCollider = Get<CircleCollider>()!;
    }

    /// <summary>Sets the radius of the circle, in world units.</summary>
    public void setRadius(float radius) => detectorCollider.Radius = radius;

    /// <summary>Returns true if this position is within the circle. In that case, also raises heroEncounterEvent.</summary>
    public bool detect(Vector2 position)
    {
        if (Vector2.Distance(detectorCollider.Center, position) > detectorCollider.Radius) return false;
        heroEncounterEvent?.Invoke();
        return true;
    }

    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (other.Get<CollideAbility>() is { owner: Hero }) heroEncounterEvent?.Invoke();
    }
}
