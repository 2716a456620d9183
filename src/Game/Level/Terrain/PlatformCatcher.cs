namespace Vorlane;

/// Carries along whoever stands on a moving platform.
public sealed class PlatformCatcher : Component
{
    readonly List<BaseActor> _CaugthActors = [];

    public void CatchActor(BaseActor actor)
    {
        if (!_CaugthActors.Contains(actor)) _CaugthActors.Add(actor);
    }

    public void RemoveActor(BaseActor actor) => _CaugthActors.Remove(actor);

    public void Move(Vector2 movement)
    {
        foreach (var actor in _CaugthActors)
            if (actor.Exists()) actor.Object.Place += movement;
    }
}
