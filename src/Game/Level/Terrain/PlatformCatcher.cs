namespace Vorlane;

/// <summary>Carries along the actors on a moving platform.</summary>
public sealed class PlatformCatcher : Component
{
    readonly List<BaseActor> caughtActors = [];

    /// <summary>Carries the actor along from now on.</summary>
    public void CatchActor(BaseActor actor)
    {
        if (!caughtActors.Contains(actor)) caughtActors.Add(actor);
    }

    /// <summary>No longer carries the actor along.</summary>
    public void RemoveActor(BaseActor actor) => caughtActors.Remove(actor);

    /// <summary>Moves all carried actors by this distance. Doesn't move the platform.</summary>
    public void Move(Vector2 movement)
    {
        foreach (var actor in caughtActors)
            if (actor.Exists()) actor.Object.Position2D += movement;
    }
}
