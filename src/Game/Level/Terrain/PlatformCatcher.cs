namespace Vorlane;

/// <summary>Carries along the actors on a moving platform.</summary>
public sealed class PlatformCatcher : Component
{
    readonly List<BaseActor> caughtActors = [];

    public void CatchActor(BaseActor actor)
    {
        if (!caughtActors.Contains(actor)) caughtActors.Add(actor);
    }

    public void RemoveActor(BaseActor actor) => caughtActors.Remove(actor);

    public void Move(Vector2 movement)
    {
        foreach (var actor in caughtActors)
            if (actor.Exists()) actor.Object.Position2D += movement;
    }
}
