namespace Vorlane;

/// A gust that sweeps across the level.
public sealed class WindRect : BaseActor, IEnvironmentAffectHandler
{
    [Authored] readonly BoxCollider area = null!;

    EnvironmentManager creator = null!;
    Vector2 windDireNormali;
    float radius;

    public void blow(EnvironmentManager creator, Vector2 startPos, Vector2 endPos, Vector2 windDireNormali, float width,
        float height, float moveSpeed)
    {
        this.creator = creator;
        Object.Position2D = startPos;
        (this.windDireNormali, radius) = (endPos.X < startPos.X ? -windDireNormali : windDireNormali, width / 2);
        area.Size = new(width, height);
        Object.MoveTo(endPos, speed: moveSpeed).Ease(Ease.Linear).OnComplete(moveComplete);
    }

    public void moveComplete() => creator.removeWind(this);

    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        (pos, affectDireNormali, radius, canDestory) = (Object.Position, windDireNormali, this.radius, false);
        return false;
    }
}
