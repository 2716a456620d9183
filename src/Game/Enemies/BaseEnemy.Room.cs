namespace Vorlane;

/// The room that enemies leave each other: whoever comes second stops on the other side of the target, or a body's width behind the first.
public abstract partial class BaseEnemy
{
    const float BodyWidth = 3.2f;
    const int LongestQueue = 12;

    /// How much room whoever squeezes in leaves others, and how far he stands from the middle of the target: nearer he would stand in it.
    const float Squeezed = .8f, ArmsLength = 1.9f;

    Vector2 destination;
    bool isQueuing;

    /// Where it stands, or will stand when it has gone its way.
    public Vector2 ownPlace => moveAbility is { HasPathList: true } ? destination : getFootPos();

    /// Of two who stand too close the one who came first stays, and nobody makes room for those who squeeze in.
    bool hasOwnPlace
    {
        get
        {
            var others = game.enemyManager.getEnemySet();
            for (int i = 0; i < others.Count && others[i] != this; i++)
                if (others[i] is BaseEnemy { isAlive: true, waitsItsTurn: true } other
                    && Vector2.Distance(other.ownPlace, getFootPos()) < .9f * BodyWidth) return false;
            return true;
        }
    }

    /// Whoever comes for a single bite looks for a gap between the others instead, and stays where he is while there is none.
    protected virtual bool waitsItsTurn => true;

    public bool isInAttackRange(BaseActor target) => foot2AimXDistance(target) <= mainConfig.attackRange;

    /// Near enough to strike, and neither in another one's place nor on the way past the target to its own.
    protected bool hasArrived(BaseActor target) => isInAttackRange(target) && hasOwnPlace && !isPassing(target);

    bool isPassing(BaseActor target) => moveAbility!.HasStepsLeft && Vector2.Distance(destination, getFootPos()) > BodyWidth / 2
        && Math.Abs(destination.X - target.getFootPos().X) <= mainConfig.attackRange;

    /// Its place is on the other side, and near: it doesn't stop among the others on the way.
    protected bool goesRoundTarget() => getOneTarget()?.getFootPos().X is { } middle && (destination.X < middle) != (getFootPos().X < middle)
        && Math.Abs(destination.X - getFootPos().X) < 2 * mainConfig.stepRange;

    /// It stands behind others, and nobody has made room.
    protected bool hasToWait()
    {
        if (!isQueuing || !hasOwnPlace || getOneTarget() is not { } target) return false;
        return placeBefore(target, mainConfig.attackRange) is not { } place
            || foot2AimXDistance(target) <= Math.Abs(place.X - target.getFootPos().X) + BodyWidth / 4;
    }

    /// Whoever stands behind others looks for a better way with each step.
    protected bool needsPath => !moveAbility!.HasStepsLeft || isQueuing;

    /// To just within reach of the target, or behind others.
    protected bool setPath(float pace = 1)
    {
        if (getOneTarget() is not { } target) return false;
        var place = placeBefore(target, mainConfig.attackRange - App.Current.Random.Range(.05f, .25f));
        isQueuing = place is not { } found || Math.Abs(found.X - target.getFootPos().X) > mainConfig.attackRange;
        return reachable(place) is { } end && setPath(getFootPos(), end, pace, leaps: waitsItsTurn); // she may fly over other islands
    }

    /// The first free place at this distance from the target, to either side, or farther back. None where the ground is too small for all,
    /// or while the target leaps over water.
    protected Vector2? placeBefore(BaseActor target, float reach)
    {
        float side = target.getFootPos().X < getFootPos().X ? 1 : -1;
        return freePlace(target, side * reach) ?? reachable(freePlace(target, -side * reach)) ?? gapBefore(target, side, reach);
    }

    /// Behind her may be another island.
    Vector2? reachable(Vector2? place) =>
        place is { } to && game.terrainBlockManager.hasWay(getFootPos(), to, mainConfig.stepRange, 10) ? place : null;

    Vector2? gapBefore(BaseActor target, float side, float reach)
    {
        if (!waitsItsTurn)
        {
            float aside = side * Math.Min(reach, ArmsLength);
            return freePlace(target, aside) ?? reachable(freePlace(target, -aside));
        }
        for (int i = 1; i <= LongestQueue; i++)
            if (freePlace(target, side * (reach + i * BodyWidth / 2)) is { } place) return place;
        return null;
    }

    Vector2? freePlace(BaseActor target, float aside) =>
        placeOn(target, aside) is { } place && isFree(place, waitsItsTurn ? BodyWidth : Squeezed) ? place : null;

    static Vector2? placeOn(BaseActor target, float aside)
    {
        var place = target.getFootPos() + new Vector2(aside, 0);
        return game.terrainBlockManager.CheckIsHasTerrainBlockInX(place + Vector2.UnitY) ? place : null;
    }

    bool isFree(Vector2 place, float apart)
    {
        var others = game.enemyManager.getEnemySet();
        for (int i = 0; i < others.Count; i++)
            if (others[i] is BaseEnemy { isAlive: true } other && other != this && Vector2.Distance(other.ownPlace, place) < apart) return false;
        return true;
    }
}
