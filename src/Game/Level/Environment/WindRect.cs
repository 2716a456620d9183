namespace Vorlane;

/// <summary>A gust of wind that moves across the level and bends the plants that it touches.</summary>
public sealed class WindRect : BaseActor, IEnvironmentAffectHandler
{
    [Authored] readonly BoxCollider area = null!;

    EnvironmentManager creator = null!;
    Vector2 windDireNormali;
    float radius;

    /// <summary>
    /// Moves the gust from one position to the other at moveSpeed world units per second, then removes it through its creator.
    /// width and height: its size in world units. windDireNormali: strength of its push to the right, reversed if the gust moves
    /// to the left.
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

    /// <summary>Removes the gust.</summary>
    public void moveComplete() => creator.removeWind(this);

    /// <summary>
    /// Returns the gust's position, its push, and half its width as radius, for grass that it touches. The result is false
    /// because a gust isn't round. canDestory isn't used.
    /// </summary>
    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        (pos, affectDireNormali, radius, canDestory) = (Object.Position, windDireNormali, this.radius, false);
        return false;
    }
}
