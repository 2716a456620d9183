namespace Vorlane;

// This part of BaseEnemy: where an enemy stands to attack. The second one goes to the other side of the target, all others queue.
public abstract partial class BaseEnemy
{
    // Room that an enemy takes up, in world units.
    const float BodyWidth = 3.2f;
    const int LongestQueue = 12;

    // For enemies that squeeze into gaps: their distance to others, and to the target's centre, in world units. Nearer they would stand inside it.
    const float Squeezed = .8f, ArmsLength = 1.9f;

    Vector2 destination;
    bool isQueuing;

    /// <summary>The position on the ground where the enemy stands, or will stand at the end of its path. Others keep away from it.</summary>
    public Vector2 claimedPosition => moveAbility is { HasPathList: true } ? destination : getFootPos();

    // False if an enemy that spawned earlier claims a position too close to this one. Enemies that squeeze into gaps claim none.
    bool isPositionUnclaimed
    {
        get
        {
            var others = game.enemyManager.getEnemySet();
            for (int i = 0; i < others.Count && others[i] != this; i++)
                if (others[i] is BaseEnemy { isAlive: true, queues: true } other
                    && Vector2.Distance(other.claimedPosition, getFootPos()) < .9f * BodyWidth) return false;
            return true;
        }
    }

    /// <summary>True if the enemy queues behind others when there is no room at the target. False if it squeezes in between them.</summary>
    protected virtual bool queues => true;

    /// <summary>
    /// Returns true if the target is near enough for an attack. Only the horizontal distance counts. Check first that the target
    /// exists: for one that no longer does, this also returns true.
    /// </summary>
    public bool isInAttackRange(BaseActor target) => foot2AimXDistance(target) <= mainConfig.attackRange;

    /// <summary>
    /// Returns true if the enemy can attack from here: the target is in range, and no other enemy claims this position. False
    /// while the enemy is still on its way to the target's other side.
    /// </summary>
    protected bool hasArrived(BaseActor target) => isInAttackRange(target) && isPositionUnclaimed && !isPassing(target);

    bool isPassing(BaseActor target) => moveAbility!.HasStepsLeft && Vector2.Distance(destination, getFootPos()) > BodyWidth / 2
        && Math.Abs(destination.X - target.getFootPos().X) <= mainConfig.attackRange;

    /// <summary>
    /// Returns true if the enemy is about to pass its target, to attack from the other side. It should then walk on without a
    /// stop.
    /// </summary>
    protected bool goesRoundTarget() => getOneTarget()?.getFootPos().X is { } middle && (destination.X < middle) != (getFootPos().X < middle)
        && Math.Abs(destination.X - getFootPos().X) < 2 * mainConfig.stepRange;

    /// <summary>Returns true if the enemy waits behind others and must stay there, because no position closer to the target is free.</summary>
    protected bool hasToWait()
    {
        if (!isQueuing || !isPositionUnclaimed || getOneTarget() is not { } target) return false;
        return findAttackPosition(target, mainConfig.attackRange) is not { } position
            || foot2AimXDistance(target) <= Math.Abs(position.X - target.getFootPos().X) + BodyWidth / 4;
    }

    /// <summary>
    /// True if the enemy should look for a new path: it has reached the end of the last one, or it waits behind other enemies
    /// until a position near the target is free.
    /// </summary>
    protected bool needsPath => !moveAbility!.HasStepsLeft || isQueuing;

    /// <summary>
    /// Sets a path to a position from which the enemy can attack its target. If others occupy these positions, the path leads
    /// behind them, to the end of the queue. The enemy doesn't walk yet. pace multiplies its normal speed. Returns false if there
    /// is no target or no path.
    /// </summary>
    protected bool setPath(float pace = 1)
    {
        if (getOneTarget() is not { } target) return false;
        var position = findAttackPosition(target, mainConfig.attackRange - App.Current.Random.Range(.05f, .25f));
        isQueuing = position is not { } found || Math.Abs(found.X - target.getFootPos().X) > mainConfig.attackRange;
        return reachable(position) is { } end && setPath(getFootPos(), end, pace, leaps: queues); // no end while the target is over another island
    }

    /// <summary>
    /// Returns a free position from which the enemy can attack the target, or else one where it can wait. Null if there is no
    /// room. reach: distance from which the enemy attacks, in world units.
    /// </summary>
    protected Vector2? findAttackPosition(BaseActor target, float reach)
    {
        float side = target.getFootPos().X < getFootPos().X ? 1 : -1;
        return findFreePosition(target, side * reach) ?? reachable(findFreePosition(target, -side * reach)) ?? gapBefore(target, side, reach);
    }

    // Returns the position if a path leads there. The other side of the target may be another island.
    Vector2? reachable(Vector2? position) =>
        position is { } to && game.terrainBlockManager.hasWay(getFootPos(), to, mainConfig.stepRange, 10) ? position : null;

    Vector2? gapBefore(BaseActor target, float side, float reach)
    {
        if (!queues)
        {
            float offset = side * Math.Min(reach, ArmsLength);
            return findFreePosition(target, offset) ?? reachable(findFreePosition(target, -offset));
        }
        for (int i = 1; i <= LongestQueue; i++)
            if (findFreePosition(target, side * (reach + i * BodyWidth / 2)) is { } position) return position;
        return null;
    }

    Vector2? findFreePosition(BaseActor target, float offset) =>
        findPositionOn(target, offset) is { } position && isFree(position, queues ? BodyWidth : Squeezed) ? position : null;

    static Vector2? findPositionOn(BaseActor target, float offset)
    {
        var position = target.getFootPos() + new Vector2(offset, 0);
        return game.terrainBlockManager.CheckIsHasTerrainBlockInX(position + Vector2.UnitY) ? position : null;
    }

    bool isFree(Vector2 position, float apart)
    {
        var others = game.enemyManager.getEnemySet();
        for (int i = 0; i < others.Count; i++)
            if (others[i] is BaseEnemy { isAlive: true } other && other != this && Vector2.Distance(other.claimedPosition, position) < apart)
                return false;
        return true;
    }
}
