using static Vorlane.SkillActionData;

namespace Vorlane;

/// Where a body goes while it does what its timeline says. Places are visited one after the other.
public sealed class ActionMove(BaseEnemy body, SceneObject[] marks)
{
    readonly Vector2[] _places = Array.ConvertAll(marks, static mark => mark.Place);
    SkillActionData? _action;
    Vector2 from, to;
    float _time;
    int _next;

    public Vector2 GetRandomTargetPoint() => _places[_next++ % _places.Length];

    public void begin(SkillActionData action)
    {
        _action = action.followType == FollowType.stay ? null : action; // others may move him
        (_time, from) = (0, body.Object.Place);
        to = action.followType switch
        {
            FollowType.offset => body.Object.ToWorld(action.followPositionOffset),
            FollowType.hero => GamePlay.instance!.hero!.getAimPos().AsVector2(),
            FollowType.place => GetRandomTargetPoint(),
            _ => from,
        };
    }

    /// To one of its places it glides, to the hero only when it strikes. Everywhere else it simply is.
    public void follow(bool strikes)
    {
        if (_action is null) return;
        _time += Time.Delta;
        bool glides = _action.followType == FollowType.place || _action.followType == FollowType.hero && strikes;
        float part = glides && _action.duration > 0 ? Math.Min(1, _time * 1000 / _action.duration) : 1;
        body.Object.Place = Vector2.Lerp(from, to, part);
    }
}
