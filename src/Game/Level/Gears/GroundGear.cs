namespace Vorlane;

/// <summary>Ground that is part of a mechanism. It detects the hero on it and carries her along when it moves.</summary>
public class GroundGear : BaseGear
{
    const float Speed = 10;

    /// <summary>Width of the walkable surface in world units. 0 if this only detects the hero and other ground carries her.</summary>
    [Authored(Main = true)] public readonly float width;
    [Authored] readonly float depth = 1;

    TerrainBlock? terrainBlock;
    PlatformCatcher platformCatcher = null!;

    /// <summary>
    /// Raised when the hero steps on the ground (onHeroEnter), leaves it (onHeroExit), or still stands there when it is about to
    /// disappear (onHeroInDestroy).
    /// </summary>
    public event Action? onHeroEnter, onHeroExit, onHeroInDestroy;

    /// <summary>Returns the block that actors walk on, or null if width is 0.</summary>
    public TerrainBlock? getTerrainBlock() => terrainBlock;

    /// <summary>Always detection: the ground notices who stands on it.</summary>
    public override GearType gearType => GearType.detection;

    /// <summary>The hero while she stands on the ground, otherwise null.</summary>
    protected Hero? heroOnGround { get; private set; }
    /// <summary>The manager of all ground in the level.</summary>
    protected static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    /// <summary>Creates the walkable surface, if the ground has a width.</summary>
    protected override void Wake()
    {
        platformCatcher = Object.Add<PlatformCatcher>();
        if (width <= 0) return;
        terrainBlock = new SceneObject("Surface", Object).Add(new TerrainBlock { canGenerateSword = false });
        GroundBlocks.Shape(terrainBlock, new(-width / 2, 0), new(width / 2, 0), depth);
    }

    /// <summary>Starts to detect the hero, and adds the surface to the level's ground.</summary>
    public override void init()
    {
        base.init();
        setEnable(true);
        colliJudgeAbility?.setLayer("Detection"); // swords must not break on a detection zone
        if (terrainBlock is null) return;
        terrain.requestAddTerrainBlock(terrainBlock);
        terrainBlock.setTerrainBodyRigEnable(false); // swords that are stuck in it would stay behind when it moves
    }

    /// <summary>Removes the surface from the level's ground.</summary>
    public override void unInit()
    {
        base.unInit();
        if (terrainBlock is not null) terrain.requestRemoveTerrainBlock(terrainBlock);
    }

    /// <summary>Carries the hero along from now on, if it is she who enters.</summary>
    public override void onDetectionEnter()
    {
        if (otherCollideAbility?.owner is not Hero hero) return;
        heroOnGround = hero;
        platformCatcher.CatchActor(hero);
        onHeroEnter?.Invoke();
    }

    /// <summary>No longer carries the hero along, if it is she who leaves.</summary>
    public override void onDetectionExit()
    {
        if (otherCollideAbility?.owner is not Hero hero) return;
        heroOnGround = null;
        platformCatcher.RemoveActor(hero);
        onHeroExit?.Invoke();
    }

    /// <summary>Only raises onHeroInDestroy, if the hero stands on the ground. Doesn't remove the ground.</summary>
    public void destroy()
    {
        if (heroOnGround is not null) onHeroInDestroy?.Invoke();
    }

    /// <summary>Moves the ground to a position at 10 units per second, together with the hero on it. moveEndAction is called on arrival.</summary>
    public void move(Vector2 destPos, Action? moveEndAction = null)
    {
        catchWhoStands();
        var before = Object.Position2D;
        Object.MoveTo(destPos, speed: Speed).Ease(Ease.Linear).InPhysicsStep().OnStep(() =>
        {
            platformCatcher.Move(Object.Position2D - before);
            before = Object.Position2D;
        }).OnComplete(() =>
        {
            if (terrainBlock is not null) terrain.requestMoveTerrainBlock(terrainBlock);
            moveEndAction?.Invoke();
        });
    }

    // Between fights the hero has no collisions, so the ground below her is checked instead.
    void catchWhoStands()
    {
        if (GamePlay.instance!.hero is not { } hero || heroOnGround is not null) return;
        if (terrain.getTerrainBlockBelow(hero.getFootPos() + Vector2.UnitY) == terrainBlock) platformCatcher.CatchActor(hero);
        else platformCatcher.RemoveActor(hero);
    }
}
