namespace Vorlane;

/// <summary>A gust of wind that moves across the level and bends the plants that it touches.</summary>
public sealed class WindRect : BaseActor, IEnvironmentAffectHandler
{
    [Authored] readonly BoxCollider area = null!;

    EnvironmentManager creator = null!;
    Vector2 windDireNormali;
    float radius;

    /// <summary>
    /// Moves the gust from startPos to endPos, then removes it. windDireNormali: push on plants if the gust moves to the right,
    /// up to 1 on each axis. A gust to the left pushes the opposite way. width, height: size in world units. moveSpeed: world
    /// units per second.
    /// </summary>
    public void blow(EnvironmentManager creator, Vector2 startPos, Vector2 endPos, Vector2 windDireNormali, float width,
        float height, float moveSpeed)
    {
        this.creator = creator;
        Object.Position2D = startPos;
        (this.windDireNormali, radius) = (endPos.X < startPos.X ? -windDireNormali : windDireNormali, width / 2);
        area.Size = new(width, height);
        Object.MoveTo(endPos, speed: moveSpeed).Ease(Ease.Linear).OnComplete(moveComplete);
    }

    /// <summary>Removes the gust. Called when it has reached its end position.</summary>
    public void moveComplete() => creator.removeWind(this);

    /// <summary>
    /// Tells how the gust bends grass. pos: its world position. affectDireNormali: direction and strength of its push, up to 1 on
    /// each axis. radius: half its width. canDestory and the returned value are always false.
    /// </summary>
    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        (pos, affectDireNormali, radius, canDestory) = (Object.Position, windDireNormali, this.radius, false);
        return false;
    }
}
