namespace Vorlane;

/// <summary>Reports when the hero comes within a circle. Ignores everybody else.</summary>
public sealed class MeleeDogDetector : Component, IContactListener
{
    CircleCollider detectorCollider = null!;

    /// <summary>Raised when the hero enters the circle, and when detect finds somebody in it.</summary>
    public event Action? heroEncounterEvent;

    protected override void Wake()
    {
        Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.DETECTION);
        detectorCollider = Get<CircleCollider>()!;
    }

    public void setRadius(float radius) => detectorCollider.Radius = radius;

    /// <summary>
    /// Returns true if this position is within the circle, and raises heroEncounterEvent then. Finds a hero who has entered the circle
    /// earlier.
    /// </summary>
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
