namespace Vorlane;

/// <summary>
/// Moves actors together with a platform. The code that moves the platform must report who stands on it with CatchActor, and call
/// Move.
/// </summary>
public sealed class PlatformCatcher : Component
{
    readonly List<BaseActor> caughtActors = [];

    /// <summary>Adds an actor, whom Move carries along from now on. Does nothing if he was already added.</summary>
    public void CatchActor(BaseActor actor)
    {
        if (!caughtActors.Contains(actor)) caughtActors.Add(actor);
    }

    /// <summary>Removes an actor, whom Move no longer carries along.</summary>
    public void RemoveActor(BaseActor actor) => caughtActors.Remove(actor);

    /// <summary>Moves all added actors by this distance. Doesn't move the platform itself.</summary>
    public void Move(Vector2 movement)
    {
        foreach (var actor in caughtActors)
            if (actor.Exists()) actor.Object.Position2D += movement;
    }
}
