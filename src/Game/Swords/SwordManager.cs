using static Vorlane.SwordFactory;

namespace Vorlane;

/// <summary>
/// Manages the flying swords of a level. On each beat, which is every few seconds, removes those that are out of view and spawns
/// new ones, up to the number that the level wants.
/// </summary>
public sealed class SwordManager : BaseActorManager, IManager
{
    /// <summary>Seconds until a removed sword can be used again.</summary>
    const float ReuseDelay = 3;

    readonly List<BaseActor> tempAimSwords = [];
    SceneObject? swordsContainerRoot;

    /// <summary>Raised when a sword of the level is created, caught, shot, freed or knocked away, and when it gets stuck.</summary>
    public event Action<Sword>? swordControllerChangedEvent;

    /// <summary>True from the beginning of a ride on a sword until the hero dismounts. Stays true if she dies in between.</summary>
    public bool IsYuJianSword { get; set; }

    /// <summary>The sword that the hero rides. Null until the first ride in the scene.</summary>
    public YuJianSword? YuJianSword { get; private set; }

    /// <summary>True while the hero rides the sword, or while it flies in to pick her up.</summary>
    public bool isRiding => YuJianSword is { Activate: true };

    static GamePlay game => GamePlay.instance!;

    /// <summary>Removes all swords.</summary>
    public override void unInit()
    {
        base.unInit();
        removeAllActor();
    }

    /// <summary>Called after a level was loaded. If the hero rides a sword, keeps the sword within the new level's area for riding.</summary>
    public void afterLevelLoad()
    {
        swordsContainerRoot = game.Object;
        foreach (var sword in activeActors) sword.Object.SetParent(swordsContainerRoot);
        if (!isRiding) return;
        if (game.levelManager.getLevelYujianBoundary() is { } boundary) YuJianSword!.boundaryCollider = boundary.getBoundaryCollider;
        else App.Current.Journal.Error(StringHelper.Format("关卡{0}没有YuJianBoundary", GameManager.Instance.CurJumpLevel.LevelIndex));
    }

    /// <summary>Returns all flying swords of the level, held or not. The ridden sword isn't among them.</summary>
    public IReadOnlyList<BaseActor> getSwordsSet() => activeActors;

    /// <summary>Adds an actor that strokes can aim at although it isn't one of the level's swords, for example a boss's sword.</summary>
    public void RegisteAimSword(BaseActor actor)
    {
        if (!tempAimSwords.Contains(actor)) tempAimSwords.Add(actor);
    }

    /// <summary>Removes an actor that was added with RegisteAimSword.</summary>
    public void UnRegisteAimSword(BaseActor actor) => tempAimSwords.Remove(actor);

    /// <summary>Returns the actors that were added with RegisteAimSword.</summary>
    public IReadOnlyList<BaseActor> AimableSet() => tempAimSwords;

    // ---- creating swords

    /// <summary>
    /// Creates a sword at a position in the world. Nobody holds the sword yet, so that it fights for no side. rotation: in
    /// degrees. originalTeam: the side for which the sword is made. Each side's swords look different, so this only selects the
    /// prefab. owner: the actor that the sword belongs to, or null. Returns null if there is no prefab.
    /// </summary>
    public Sword? generateSword(SwordType type, Vector2 position, float rotation, Team originalTeam, BaseActor? owner = null) =>
        generateSword(type, position, rotation, originalTeam, originalTeam switch
        {
            Team.playerSide => SwordAppearanceType.fromHero,
            Team.enemySide => SwordAppearanceType.fromEnemy,
            _ => SwordAppearanceType.fromEnvironment,
        }, owner);

    /// <summary>
    /// Creates a sword at a position in the world. Nobody holds the sword yet, so that it fights for no side. rotation: in
    /// degrees. appearanceType: for whom the sword is made, which selects the prefab. originalTeam has no effect. owner: the
    /// actor that the sword belongs to, or null. Returns null if there is no prefab.
    /// </summary>
    public Sword? generateSword(SwordType type, Vector2 position, float rotation, Team originalTeam, SwordAppearanceType appearanceType,
        BaseActor? owner = null)
    {
        var sword = game.swordFactory.getObject(appearanceType, type, swordsContainerRoot, new(position, 0), false, rotation);
        if (sword is null)
        {
            App.Current.Journal.Error(StringHelper.Format("生成剑失败: {0} {1}", type, appearanceType));
            return null;
        }
        sword.curTeam = originalTeam;
        addSword(sword);
        sword.owner = owner;
        return sword;
    }

    /// <summary>
    /// Prepares a ride: sets IsYuJianSword, and creates the ridden sword if there is none yet. To show that sword and let the
    /// hero mount, set YuJianSword.Activate to true afterwards.
    /// </summary>
    public void generateYuJian()
    {
        IsYuJianSword = true;
        if (YuJianSword is not null) return;
        YuJianSword = game.swordFactory.GenerateYuJianSword(swordsContainerRoot);
        YuJianSword.Object.Active = false;
    }

    /// <summary>
    /// Creates another sword of the same type at the same position and angle. Nobody holds the new sword yet, even if src is
    /// held. Returns null if there is no prefab for it.
    /// </summary>
    public Sword? cloneSword(Sword src) => generateSword(src.type, src.Object.Position2D, src.Object.Rotation, src.curTeam);

    /// <summary>Adds an existing sword to those of the level, and puts it into play.</summary>
    public void addSword(BaseActor newSword)
    {
        if (newSword is Sword sword) sword.swordControllerChangedEvent += onSwordControllerChanged;
        addActor(newSword);
    }

    void onSwordControllerChanged(Sword sword) => swordControllerChangedEvent?.Invoke(sword);

    // ---- removing swords

    /// <summary>Hides a removed sword, and returns it to the pool three seconds later.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        if (actor is not Sword sword) return;
        sword.swordControllerChangedEvent -= onSwordControllerChanged;
        sword.Object.Active = false;
        App.Current.Routines.Start(CoReturn(sword, game.swordFactory));
    }

    // The level may have been unloaded in the meantime.
    IEnumerator<Wait> CoReturn(Sword sword, SwordFactory factory)
    {
        yield return Wait.Seconds(ReuseDelay);
        if (!sword.Exists() || !factory.Exists()) yield break;
        factory.returnObject(sword);
        if (!HasInit) yield break;
        yield return Wait.Frame;
        if (HasInit && game.metronome.isPaused) onTurn(); // otherwise the next beat does it
    }

    /// <summary>
    /// Despite its name, doesn't only filter: removes all given swords from the level, except those whose CurHolder is the hero.
    /// Returns the ones that are left.
    /// </summary>
    public HashSet<Sword> filterHeroOwnerSowrd(IEnumerable<BaseActor> curSwords)
    {
        HashSet<Sword> heros = [];
        foreach (var actor in curSwords.ToArray())
            if (actor is Sword { CurHolder: Sword.Holder.Hero } sword) heros.Add(sword);
            else actor.dispose();
        return heros;
    }

    // ---- view

    /// <summary>Returns the area of the world that the main camera sees.</summary>
    public Rect getSceneToWorldRect() => CameraManager.instance?.mainCamera?.View ?? default;

    /// <summary>Despite its name, removes swords: all that are out of view, even those that are held.</summary>
    public void checkSwordInScene()
    {
        var view = getSceneToWorldRect();
        forEachActor(actor =>
        {
            if (actor is Sword sword && !view.Contains(sword.getCatchPointPos())) sword.dispose();
        });
    }

    // ---- beat

    /// <summary>
    /// Called on each beat (every few seconds). Removes swords that are out of view and spawns those that the level lacks. In
    /// easier modes, also spawns some close to enemies.
    /// </summary>
    public override void onTurn()
    {
        var ground = game.terrainBlockManager.getAllTerrainBlocks();
        generateRoundSword(ground, true);
        if (UserDataManager.Instance.SwordsNearEnemies is > 0 and var reach && game.levelManager.getLevelSwordsData() is { } data)
            spawnNearEnemies(ground, reach, 2 * data.roundNormalSwordNum);
    }

    /// <summary>Spawns a sword near each enemy that has none within reach.</summary>
    void spawnNearEnemies(IReadOnlyList<TerrainBlock> ground, float reach, int maxCount)
    {
        const float leanReach = 1.5f; // a sword stands at an angle, so its position may be this far beside its tip
        var enemies = game.enemyManager.getEnemySet();
        for (int i = 0; i < enemies.Count && countOf(SwordType.lightSword) < maxCount; i++)
        {
            float x = enemies[i].getFootPos().X;
            if (enemies[i].canBeAimingAt && !hasFreeSword(x - reach - leanReach, x + reach + leanReach))
                GenerateGroundSword(SwordType.lightSword, ground, 1, x - reach, x + reach);
        }
    }

    bool hasFreeSword(float left, float right)
    {
        foreach (var actor in activeActors)
            if (actor is Sword { CurHolder: Sword.Holder.None } sword && sword.Object.Position2D.X > left && sword.Object.Position2D.X < right)
                return true;
        return false;
    }

    /// <summary>
    /// Removes all swords that are out of view, then spawns missing ones on visible ground. terrainList: the ground to choose
    /// from. generDataBoundary: true to use only the area that LevelSwordData sets. Returns true if any sword was spawned.
    /// </summary>
    public bool generateRoundSword(IReadOnlyList<TerrainBlock> terrainList, bool generDataBoundary)
    {
        if (game.levelManager.getLevelSwordsData() is not { } data) return false;
        checkSwordInScene();
        var (left, right) = generDataBoundary ? (data.left, data.right) : (float.MinValue, float.MaxValue);
        // If only a narrow part of the ground is in view, all swords would stand close together at its edge.
        int maxCount = (int)MathF.Ceiling(TerrainBlockManager.calcuBoundary(left, right).Width / GroundSwordSpawner.SwordSpacing);
        bool light = GenerateGroundSword(SwordType.lightSword, terrainList,
            Math.Min(data.roundNormalSwordNum, maxCount) - countOf(SwordType.lightSword), left, right);
        bool heavy = GenerateGroundSword(SwordType.heavySword, terrainList,
            Math.Min(data.roundHeavySwordNum, maxCount) - countOf(SwordType.heavySword), left, right);
        return light || heavy;
    }

    /// <summary>
    /// Removes a sword that has left the view. If the level now lacks one, spawns another near that place at once, so that the
    /// hero has a sword to catch.
    /// </summary>
    public void replaceLostSword(Sword lost)
    {
        const float spread = 8;
        var (type, x) = (lost.type, lost.getCatchPointPos().X);
        lost.dispose();
        if (game.levelManager.getLevelSwordsData() is not { } data || countOf(type) >= data.numberOf(type)) return;
        x = Math.Clamp(x, data.left, data.right);
        GenerateGroundSword(type, game.terrainBlockManager.getAllTerrainBlocks(), 1,
            Math.Max(x - spread, data.left), Math.Min(x + spread, data.right));
    }

    int countOf(SwordType type)
    {
        int found = 0;
        foreach (var actor in activeActors)
            if (actor is Sword sword && sword.type == type) found++;
        return found;
    }

    /// <summary>
    /// Spawns num swords of this type in the visible ground between two x coordinates. terrainList: the ground to choose from.
    /// Returns false if none of it is suitable, or if num is 0 or less.
    /// </summary>
    public bool GenerateGroundSword(SwordType type, IReadOnlyList<TerrainBlock> terrainList, int num, float leftBoundaryX, float rightBoundaryX)
    {
        if (num <= 0) return false;
        var boundary = TerrainBlockManager.calcuBoundary(leftBoundaryX, rightBoundaryX);
        return boundary.Width > 0 && new GroundSwordSpawner(this, terrainList, boundary).spawn(type, num);
    }
}
