namespace Vorlane;

/// Takes a flyer out of the beat: it shoots at one place, and may then go a way and shoot once more.
public sealed class FlyerDirector : Component
{
    const float RestTime = 1;

    [Authored] readonly RangedFlyer flyer = null!;
    [Authored] readonly SceneObject shootAim = null!;

    /// Seconds before the first volley.
    [Authored] readonly float waitTime;
    [Authored] readonly SceneObject[] movePos = [];

    /// For each part of the way, by difficulty. The last one goes on for what is missing.
    [Authored] readonly float[] moveTime = [1], normalmoveTime = [1.2f], easymoveTime = [1.5f];
    [Authored] readonly SceneObject? moveDoneShootPos;

    /// A step of a level's script, which goes on meanwhile.
    public void shootTask(DirectorTask task) => lead(task, moves: false);

    public void moveShootTask(DirectorTask task) => lead(task, moves: true);

    void lead(DirectorTask task, bool moves)
    {
        if (!flyer.isDead())
        {
            flyer.setOnTurnEnable(false);
            flyer.announceBlow(waitTime);
            StartRoutine(CoShoot(moves));
        }
        task.onSubTaskComplete();
    }

    public float getWaitTime() => waitTime;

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
        Vector2[] way = Array.ConvertAll(movePos, static place => place.Position2D); // some hang on the flyer itself
        var last = moveDoneShootPos?.Position2D;
        yield return Wait.Seconds(getWaitTime());
        if (flyer.isLed) flyer.doAttack(shootAim, diffLevelScale: false);
        if (!moves) yield break;
        yield return Wait.Seconds(RestTime);
        for (int i = 0; i < way.Length && flyer.isLed; i++)
        {
            if (last is not null && i == way.Length - 1) flyer.announceBlow(getMoveTime(i));
            flyer.moveDest(way[i], getMoveTime(i));
            yield return Wait.Seconds(getMoveTime(i));
        }
        if (last is not { } place || !flyer.isLed) yield break;
        moveDoneShootPos!.Position2D = place;
        flyer.doAttack(moveDoneShootPos, diffLevelScale: false);
    }
}
