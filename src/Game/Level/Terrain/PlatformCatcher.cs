namespace Vorlane;

/// Carries along whoever stands on a moving platform.
public sealed class PlatformCatcher : Component
{
    readonly List<BaseActor> caugthActors = [];

    public void CatchActor(BaseActor actor)
    {
        if (!caugthActors.Contains(actor)) caugthActors.Add(actor);
    }

    public void RemoveActor(BaseActor actor) => caugthActors.Remove(actor);

    public void Move(Vector2 movement)
    {
        foreach (var actor in caugthActors)
            if (actor.Exists()) actor.Object.Place += movement;
    }
}
