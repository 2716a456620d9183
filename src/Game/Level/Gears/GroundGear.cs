namespace Vorlane;

/// <summary>Ground that is part of a mechanism. Notices the hero who stands on it, and carries her along when it moves.</summary>
public class GroundGear : BaseGear
{
    const float Speed = 10;

    /// <summary>
    /// Width of the walkable surface in world units. If 0, there is no surface: the object then only notices the hero, who stands
    /// on other ground.
    /// </summary>
    [Authored(Main = true)] public readonly float width;
    [Authored] readonly float depth = 1;

    TerrainBlock? terrainBlock;
    PlatformCatcher platformCatcher = null!;

    /// <summary>
    /// onHeroEnter: raised when the hero steps on the ground. onHeroExit: raised when she leaves the ground. onHeroInDestroy:
    /// raised when the ground is about to disappear while she still stands there. None is raised outside of fights and obstacle
    /// courses, because the ground doesn't notice her then.
    /// </summary>
    public event Action? onHeroEnter, onHeroExit, onHeroInDestroy;

    /// <summary>Returns the block that actors walk on, or null if width is 0.</summary>
    public TerrainBlock? getTerrainBlock() => terrainBlock;

    /// <summary>Always detection: the ground notices what touches it.</summary>
    public override GearType gearType => GearType.detection;

    /// <summary>
    /// The hero while she stands on the ground, otherwise null. Always null outside of fights and obstacle courses, because the
    /// ground doesn't notice her then.
    /// </summary>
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

    /// <summary>Puts the ground into play: it notices the hero, and actors can walk on its surface.</summary>
    public override void init()
    {
        base.init();
        setEnable(true);
        colliJudgeAbility?.setLayer("Detection"); // swords must not break on a detection zone
        if (terrainBlock is null) return;
        terrain.requestAddTerrainBlock(terrainBlock);
        terrainBlock.setTerrainBodyRigEnable(false); // swords that are stuck in it would stay behind when it moves
    }

    /// <summary>Takes the ground out of play. Paths no longer lead across its surface.</summary>
    public override void unInit()
    {
        base.unInit();
        if (terrainBlock is not null) terrain.requestRemoveTerrainBlock(terrainBlock);
    }

    /// <summary>If the hero has stepped on the ground: carries her along from now on, and raises onHeroEnter.</summary>
    public override void onDetectionEnter()
    {
        if (otherCollideAbility?.owner is not Hero hero) return;
        heroOnGround = hero;
        platformCatcher.CatchActor(hero);
        onHeroEnter?.Invoke();
    }

    /// <summary>If the hero has left the ground: no longer carries her along, and raises onHeroExit.</summary>
    public override void onDetectionExit()
    {
        if (otherCollideAbility?.owner is not Hero hero) return;
        heroOnGround = null;
        platformCatcher.RemoveActor(hero);
        onHeroExit?.Invoke();
    }

    /// <summary>
    /// Only announces that the ground is about to disappear: raises onHeroInDestroy if the hero stands on it. Doesn't remove
    /// anything.
    /// </summary>
    public void destroy()
    {
        if (heroOnGround is not null) onHeroInDestroy?.Invoke();
    }

    /// <summary>
    /// Moves the ground, and the hero on it, to a position in the world at 10 units per second. moveEndAction is called on
    /// arrival.
    /// </summary>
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
