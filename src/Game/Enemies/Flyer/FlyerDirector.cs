namespace Vorlane;

/// <summary>
/// Lets a level's script control a flyer, which then ignores the beat: it shoots at one point, and can fly along a path and shoot
/// again.
/// </summary>
public sealed class FlyerDirector : Component
{
    const float RestTime = 1;

    [Authored] readonly RangedFlyer flyer = null!;
    [Authored] readonly SceneObject shootAim = null!;

    // Seconds before the first volley.
    [Authored] readonly float waitTime;
    [Authored] readonly SceneObject[] movePos = [];

    // Seconds for each part of the path, on high, normal and easy difficulty. The last value also applies to all further parts.
    [Authored] readonly float[] moveTime = [1], normalmoveTime = [1.2f], easymoveTime = [1.5f];

    // Target of the second volley. Null for none.
    [Authored] readonly SceneObject? moveDoneShootPos;

    /// <summary>
    /// Step of a level's script: lets the flyer shoot once, after a warning. From now on it ignores the beat. The script
    /// continues immediately.
    /// </summary>
    public void shootTask(DirectorTask task) => lead(task, moves: false);

    /// <summary>
    /// Step of a level's script: lets the flyer shoot, fly along its path, and shoot again if there is a second target. From now
    /// on it ignores the beat. The script continues immediately.
    /// </summary>
    public void moveShootTask(DirectorTask task) => lead(task, moves: true);

    void lead(DirectorTask task, bool moves)
    {
        if (!flyer.isDead())
        {
            flyer.setOnTurnEnable(false);
            flyer.telegraphAttack(waitTime);
            StartRoutine(CoShoot(moves));
        }
        task.onSubTaskComplete();
    }

    /// <summary>Returns the seconds of warning before the first volley.</summary>
    public float getWaitTime() => waitTime;

    /// <summary>
    /// Returns how many seconds the flyer takes for one part of its path, at the current difficulty. index: the part's number,
    /// from 0.
    /// </summary>
    public float getMoveTime(int index)
    {
        float[] times = UserDataManager.Instance.GetUserInfo()!.gameDiffLevel switch
        {
            UserDataManager.DiffLevel.easy => easymoveTime,
            UserDataManager.DiffLevel.normal => normalmoveTime,
            _ => moveTime,
        };
        return times[Math.Min(index, times.Length - 1)];
    }

    IEnumerator<Wait> CoShoot(bool moves)
    {
        Vector2[] path = Array.ConvertAll(movePos, static position => position.Position2D); // some of these objects are attached to the flyer
        var last = moveDoneShootPos?.Position2D;
        yield return Wait.Seconds(getWaitTime());
        if (flyer.isControlledByDirector) flyer.doAttack(shootAim, diffLevelScale: false);
        if (!moves) yield break;
        yield return Wait.Seconds(RestTime);
        for (int i = 0; i < path.Length && flyer.isControlledByDirector; i++)
        {
            if (last is not null && i == path.Length - 1) flyer.telegraphAttack(getMoveTime(i));
            flyer.moveDest(path[i], getMoveTime(i));
            yield return Wait.Seconds(getMoveTime(i));
        }
        if (last is not { } position || !flyer.isControlledByDirector) yield break;
        moveDoneShootPos!.Position2D = position;
        flyer.doAttack(moveDoneShootPos, diffLevelScale: false);
    }
}
