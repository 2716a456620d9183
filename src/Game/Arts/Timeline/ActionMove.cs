using static Vorlane.SkillActionData;

namespace Vorlane;

/// <summary>
/// Moves a boss's body while he plays the actions of a skill's timeline. marks: objects at the positions that he visits in turn.
/// Only actions whose followType is place use them.
/// </summary>
public sealed class ActionMove(BaseEnemy body, SceneObject[] marks)
{
    readonly Vector2[] points = Array.ConvertAll(marks, static mark => mark.Position2D);
    SkillActionData? action;
    Vector2 from, to;
    float time;
    int next;

    /// <summary>
    /// Returns the next marked position. Despite the name nothing is random: the positions follow in fixed order, and start again
    /// after the last.
    /// </summary>
    public Vector2 GetRandomTargetPoint() => points[next++ % points.Length];

    /// <summary>Starts the movement that belongs to this action. Then call <see cref="update"/> in every frame, which moves the body.</summary>
    public void begin(SkillActionData action)
    {
        this.action = action.followType == FollowType.stay ? null : action; // something else may move the body
        (time, from) = (0, body.Object.Position2D);
        to = action.followType switch
        {
            FollowType.offset => body.Object.ToWorld(action.followPositionOffset),
            FollowType.hero => GamePlay.instance!.hero!.getAimPos().AsVector2(),
            FollowType.place => GetRandomTargetPoint(),
            _ => from,
        };
    }

    /// <summary>
    /// Moves the body to the target of the action. Call this in every frame. isAttacking: if the target is the hero, true lets
    /// the body glide to her, and false teleports it.
    /// </summary>
    public void update(bool isAttacking)
    {
        if (action is null) return;
        time += Time.Delta;
        bool glides = action.followType == FollowType.place || action.followType == FollowType.hero && isAttacking;
        float part = glides && action.duration > 0 ? Math.Min(1, time * 1000 / action.duration) : 1;
        body.Object.Position2D = Vector2.Lerp(from, to, part);
    }
}
