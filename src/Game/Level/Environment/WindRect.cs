namespace Vorlane;

/// A gust that sweeps across the level.
public sealed class WindRect : BaseActor, IEnvironmentAffectHandler
{
    [Authored] readonly BoxCollider area = null!;

    EnvironmentManager _creator = null!;
    Vector2 _windDireNormali;
    float _radius;

    public void blow(EnvironmentManager creator, Vector2 startPos, Vector2 endPos, Vector2 windDireNormali, float width,
        float height, float moveSpeed)
    {
        _creator = creator;
        Object.Place = startPos;
        (_windDireNormali, _radius) = (endPos.X < startPos.X ? -windDireNormali : windDireNormali, width / 2);
        area.Size = new(width, height);
        Object.MoveTo(endPos, speed: moveSpeed).Ease(Ease.Linear).OnComplete(moveComplete);
    }

    public void moveComplete() => _creator.removeWind(this);

    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        (pos, affectDireNormali, radius, canDestory) = (Object.Position, _windDireNormali, _radius, false);
        return false;
    }
}
