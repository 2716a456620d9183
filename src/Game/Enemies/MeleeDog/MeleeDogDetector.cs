namespace Vorlane;

/// Tells when the hero comes near: a circle that meets nobody else.
public sealed class MeleeDogDetector : Component, IContactListener
{
    CircleCollider dectorCollider = null!;

    public event Action? heroEncounterEvent;

    protected override void Wake()
    {
        Object.Layer = App.Current.Layers.Of(StringConst.LayerConst.DETECTION);
        dectorCollider = Get<CircleCollider>()!;
    }

    public void setRadius(float radius) => dectorCollider.Radius = radius;

    /// Asks at once, for one who may have stood there before.
    public bool detect(Vector2 position)
    {
        if (Vector2.Distance(dectorCollider.Center, position) > dectorCollider.Radius) return false;
        heroEncounterEvent?.Invoke();
        return true;
    }

    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (other.Get<CollideAbility>() is { owner: Hero }) heroEncounterEvent?.Invoke();
    }
}
