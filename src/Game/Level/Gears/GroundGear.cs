namespace Vorlane;

/// Ground that is part of a mechanism: it notices the hero on it, and takes her along when it slides.
public class GroundGear : BaseGear
{
    const float Speed = 10;

    /// How wide the surface to walk on is; 0 where other ground carries it.
    [Authored(Main = true)] public readonly float width;
    [Authored] readonly float depth = 1;

    TerrainBlock? terrainBlock;
    PlatformCatcher platformCatcher = null!;

    /// The last: it is about to go while she stands on it.
    public event Action? onHeroEnter, onHeroExit, onHeroInDestroy;

    public TerrainBlock? getTerrainBlock() => terrainBlock;

    public override GearType gearType => GearType.detection;
    protected Hero? heroMark { get; private set; }
    protected static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    protected override void Wake()
    {
        platformCatcher = Object.Add<PlatformCatcher>();
        if (width <= 0) return;
        terrainBlock = new SceneObject("Surface", Object).Add(new TerrainBlock { canGenerateSword = false });
        GroundBlocks.Shape(terrainBlock, new(-width / 2, 0), new(width / 2, 0), depth);
    }

    public override void init()
    {
        base.init();
        setEnable(true);
        colliJudgeAbility?.setLayer("Detection"); // a zone is nothing that swords could break on
        if (terrainBlock is null) return;
        terrain.requestAddTerrainBlock(terrainBlock);
        terrainBlock.setTerrainBodyRigEnable(false); // swords that stuck in it would be left behind when it slides away
    }

    public override void unInit()
    {
        base.unInit();
        if (terrainBlock is not null) terrain.requestRemoveTerrainBlock(terrainBlock);
    }

    public override void onDetectionEnter()
    {
        if (otherCollideAbility?.owner is not Hero hero) return;
        heroMark = hero;
        platformCatcher.CatchActor(hero);
        onHeroEnter?.Invoke();
    }

    public override void onDetectionExit()
    {
        if (otherCollideAbility?.owner is not Hero hero) return;
        heroMark = null;
        platformCatcher.RemoveActor(hero);
        onHeroExit?.Invoke();
    }

    public void destroy()
    {
        if (heroMark is not null) onHeroInDestroy?.Invoke();
    }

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

    /// Between fights nothing touches the hero, but she stands there all the same.
    void catchWhoStands()
    {
        if (GamePlay.instance!.hero is not { } hero || heroMark is not null) return;
        if (terrain.getTerrainBlockBelow(hero.getFootPos() + Vector2.UnitY) == terrainBlock) platformCatcher.CatchActor(hero);
        else platformCatcher.RemoveActor(hero);
    }
}
