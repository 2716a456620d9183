namespace Vorlane;

/// Tells when the hero comes near: a circle that meets nobody else.
public sealed class MeleeDogDetector : Component, IContactListener
{
    CircleCollider detectorCollider = null!;

    public event Action? heroEncounterEvent;

    protected override void Wake()
    {
        Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.DETECTION);
        detectorCollider = Get<CircleCollider>()!;
    }

    public void setRadius(float radius) => detectorCollider.Radius = radius;

    /// Asks at once, for one who may have stood there before.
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
