namespace Vorlane;

/// Finds places in the ground for new swords: in view, and not under an enemy's feet.
public sealed class SwordPlacing(SwordManager manager, IEnumerable<TerrainBlock> terrainList, Area area)
{
    public const float SwordRoom = 2.5f;
    const float EnemyRoom = 3, Inset = .5f, Steep = .9f;

    readonly List<TerrainBlock> candidates = [.. terrainList.Where(block => canTake(block, area))];
    Vector2? last;

    static RandomSource dice => App.Current.Random;

    static bool canTake(TerrainBlock block, Area area)
    {
        Vector2 left = block.leftSurfacePointPos, right = block.rightSurfacePointPos;
        return block.canGenerateSword && right.X >= area.Low.X && left.X <= area.High.X
            && Math.Max(left.Y, right.Y) >= area.Low.Y && Math.Min(left.Y, right.Y) <= area.High.Y;
    }

    public bool place(SwordType type, int num)
    {
        if (candidates.Count == 0) return false;
        for (; num > 0; num--) placeOne(type);
        return true;
    }

    /// Swords that cross each other or stand before the hero are hard to tell apart, and one in her fire is not seen at all:
    /// of a few draws the first with enough room is taken, else the one with the most.
    void placeOne(SwordType type)
    {
        var (block, spot, room) = draw();
        for (int more = 5; more > 0 && room < SwordRoom; more--)
            if (draw() is var other && other.Room > room) (block, spot, room) = other;
        last = spot;
        // Light ones stand in the ground, heavy ones have some way to go.
        var tip = spot + block.upperDir * (type == SwordType.lightSword ? -dice.Range(.15f, .25f) : dice.Range(1.5f, 1.6f));
        var down = -block.upperDir;
        float rotation = MathF.Atan2(down.Y, down.X) * 180 / MathF.PI + dice.Range(-40, 40);
        manager.generateSword(type, tip, rotation, Team.neutral)?.comeDown(tip);
    }

    (TerrainBlock Block, Vector2 Spot, float Room) draw()
    {
        var block = dice.Pick(candidates);
        var spot = spotOn(block);
        return (block, spot, roomAt(spot));
    }

    Vector2 spotOn(TerrainBlock block)
    {
        float lo = Math.Max(block.leftSurfacePointPos.X, area.Low.X), hi = Math.Min(block.rightSurfacePointPos.X, area.High.X);
        if (lo > hi) (lo, hi) = (hi, lo);
        var spot = Math.Abs(block.upperDir.X) > Steep ? block.getRandomSurfacePoint() : onSurface(block, dice.Range(lo, hi));
        if (enemyNear(spot) is not { } enemy) return spot;
        if (last is { } before) return before;
        if (Math.Abs(enemy.X - lo) > EnemyRoom) return onSurface(block, lo + Inset);
        if (Math.Abs(enemy.X - hi) > EnemyRoom) return onSurface(block, hi - Inset);
        return manager.isRiding ? spot : GamePlay.instance!.hero?.getFootPos() ?? spot;
    }

    /// To the hero, her fire or the nearest sword.
    float roomAt(Vector2 spot)
    {
        float room = GamePlay.instance!.hero is { } hero ? Vector2.Distance(hero.getFootPos(), spot) : float.MaxValue;
        if (GamePlay.instance.taskManager?.getCurTask() is RestTask fire) room = Math.Min(room, Vector2.Distance(fire.Object.Position2D, spot));
        foreach (var actor in manager.getSwordsSet()) room = Math.Min(room, Vector2.Distance(((Sword)actor).getCatchPointPos(), spot));
        return room;
    }

    static Vector2 onSurface(TerrainBlock block, float x) => new(x, block.getSurfacePosYByX(x));

    static Vector2? enemyNear(Vector2 spot)
    {
        foreach (var enemy in GamePlay.instance!.enemyManager.getEnemySet())
            if (Vector2.Distance(enemy.getFootPos(), spot) <= EnemyRoom) return enemy.getFootPos();
        return null;
    }
}
