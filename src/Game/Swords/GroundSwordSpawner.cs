namespace Vorlane;

/// <summary>
/// Spawns new swords on the ground of a level, away from enemies and from each other if there is room. manager: creates the
/// swords. terrainList: the ground to choose from. area: only the ground within it is used.
/// </summary>
public sealed class GroundSwordSpawner(SwordManager manager, IEnumerable<TerrainBlock> terrainList, Rect area)
{
    /// <summary>Distance that a new sword keeps from other swords, the hero and her campfire if there is enough room, in units.</summary>
    public const float SwordSpacing = 2.5f;
    const float EnemySpacing = 3, Inset = .5f, SteepNormalX = .9f;

    readonly List<TerrainBlock> candidates = [.. terrainList.Where(block => canHoldSwords(block, area))];
    Vector2? lastSpot;

    static RandomSource random => App.Current.Random;

    static bool canHoldSwords(TerrainBlock block, Rect area)
    {
        Vector2 left = block.leftSurfacePointPos, right = block.rightSurfacePointPos;
        return block.canGenerateSword && right.X >= area.Min.X && left.X <= area.Max.X
            && Math.Max(left.Y, right.Y) >= area.Min.Y && Math.Min(left.Y, right.Y) <= area.Max.Y;
    }

    /// <summary>
    /// Spawns num swords of this type, and shows them falling from the sky. Returns false and spawns none if the area has no
    /// suitable ground.
    /// </summary>
    public bool spawn(SwordType type, int num)
    {
        if (candidates.Count == 0) return false;
        for (; num > 0; num--) spawnOne(type);
        return true;
    }

    // Swords that cross each other or cover the hero are hard to see, and one in her campfire is invisible. Of several random
    // spots, takes the first one with enough space, or else the one with the most.
    void spawnOne(SwordType type)
    {
        var (block, spot, room) = pickSpot();
        for (int retries = 5; retries > 0 && room < SwordSpacing; retries--)
            if (pickSpot() is var other && other.Room > room) (block, spot, room) = other;
        lastSpot = spot;
        // Light swords start in the ground, heavy ones above it.
        var tip = spot + block.upperDir * (type == SwordType.lightSword ? -random.Range(.15f, .25f) : random.Range(1.5f, 1.6f));
        var down = -block.upperDir;
        float rotation = MathF.Atan2(down.Y, down.X) * 180 / MathF.PI + random.Range(-40, 40);
        manager.generateSword(type, tip, rotation, Team.neutral)?.fallFromSky(tip);
    }

    (TerrainBlock Block, Vector2 Spot, float Room) pickSpot()
    {
        var block = random.Pick(candidates);
        var spot = chooseSpotOn(block);
        return (block, spot, spaceAt(spot));
    }

    Vector2 chooseSpotOn(TerrainBlock block)
    {
        float left = Math.Max(block.leftSurfacePointPos.X, area.Min.X), right = Math.Min(block.rightSurfacePointPos.X, area.Max.X);
        if (left > right) (left, right) = (right, left);
        var spot = Math.Abs(block.upperDir.X) > SteepNormalX ? block.getRandomSurfacePoint() : onSurface(block, random.Range(left, right));
        if (findEnemyNear(spot) is not { } enemy) return spot;
        if (lastSpot is { } previousSpot) return previousSpot;
        if (Math.Abs(enemy.X - left) > EnemySpacing) return onSurface(block, left + Inset);
        if (Math.Abs(enemy.X - right) > EnemySpacing) return onSurface(block, right - Inset);
        return manager.isRiding ? spot : GamePlay.instance!.hero?.getFootPos() ?? spot;
    }

    /// <summary>Returns the distance to the hero, to her campfire or to the nearest sword, whichever is smallest.</summary>
    float spaceAt(Vector2 spot)
    {
        float room = GamePlay.instance!.hero is { } hero ? Vector2.Distance(hero.getFootPos(), spot) : float.MaxValue;
        if (GamePlay.instance.taskManager?.getCurTask() is RestTask fire) room = Math.Min(room, Vector2.Distance(fire.Object.Position2D, spot));
        foreach (var actor in manager.getSwordsSet()) room = Math.Min(room, Vector2.Distance(((Sword)actor).getCatchPointPos(), spot));
        return room;
    }

    static Vector2 onSurface(TerrainBlock block, float x) => new(x, block.getSurfacePosYByX(x));

    static Vector2? findEnemyNear(Vector2 spot)
    {
        foreach (var enemy in GamePlay.instance!.enemyManager.getEnemySet())
            if (Vector2.Distance(enemy.getFootPos(), spot) <= EnemySpacing) return enemy.getFootPos();
        return null;
    }
}
