using static Vorlane.SkillActionData;

namespace Vorlane;

/// Where a body goes while it does what its timeline says. Places are visited one after the other.
public sealed class ActionMove(BaseEnemy body, SceneObject[] marks)
{
    readonly Vector2[] places = Array.ConvertAll(marks, static mark => mark.Position2D);
    SkillActionData? action;
    Vector2 from, to;
    float time;
    int next;

    public Vector2 GetRandomTargetPoint() => places[next++ % places.Length];

    public void begin(SkillActionData action)
    {
        this.action = action.followType == FollowType.stay ? null : action; // others may move him
        (time, from) = (0, body.Object.Position2D);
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
        if (action is null) return;
        time += Time.Delta;
        bool glides = action.followType == FollowType.place || action.followType == FollowType.hero && strikes;
        float part = glides && action.duration > 0 ? Math.Min(1, time * 1000 / action.duration) : 1;
        body.Object.Position2D = Vector2.Lerp(from, to, part);
    }
}
