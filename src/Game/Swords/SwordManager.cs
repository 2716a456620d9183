using static Vorlane.SwordFactory;

namespace Vorlane;

/// The level's flying swords. On every beat those out of sight go, and new ones come until there are as many as the level wants.
public sealed class SwordManager : BaseActorManager, IManager
{
    /// Seconds that a sword stays hidden before it may come again.
    const float ReuseDelay = 3;

    readonly List<BaseActor> tempAimSwords = [];
    SceneObject? swordsContainerRoot;

    /// With each sword that has another holder now.
    public event Action<Sword>? swordControllerChangedEvent;

    /// The level is crossed riding on a sword.
    public bool IsYuJianSword { get; set; }

    /// The one to ride on. None until the first ride of the scene.
    public YuJianSword? YuJianSword { get; private set; }

    /// The hero rides it now.
    public bool isRiding => YuJianSword is { Activate: true };

    static GamePlay game => GamePlay.instance!;

    public override void unInit()
    {
        base.unInit();
        removeAllActor();
    }

    public void afterLevelLoad()
    {
        swordsContainerRoot = game.Object;
        foreach (var sword in activeActors) sword.Object.SetParent(swordsContainerRoot);
        if (!isRiding) return;
        if (game.levelManager.getLevelYujianBoundary() is { } boundary) YuJianSword!.boundaryCollider = boundary.getBoundaryCollider;
        else App.Current.Journal.Error(StringHelper.Format("关卡{0}没有YuJianBoundary", GameManager.Instance.CurJumpLevel.LevelIndex));
    }

    public IReadOnlyList<BaseActor> getSwordsSet() => activeActors;

    public void RegisteAimSword(BaseActor actor)
    {
        if (!tempAimSwords.Contains(actor)) tempAimSwords.Add(actor);
    }

    public void UnRegisteAimSword(BaseActor actor) => tempAimSwords.Remove(actor);
    public IReadOnlyList<BaseActor> AimableSet() => tempAimSwords;

    // ---- making swords

    public Sword? generateSword(SwordType type, Vector2 position, float rotation, Team originalTeam, BaseActor? owner = null) =>
        generateSword(type, position, rotation, originalTeam, originalTeam switch
        {
            Team.playerSide => SwordAppearanceType.fromHero,
            Team.enemySide => SwordAppearanceType.fromEnemy,
            _ => SwordAppearanceType.fromEnvironment,
        }, owner);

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

    public void generateYuJian()
    {
        IsYuJianSword = true;
        if (YuJianSword is not null) return;
        YuJianSword = game.swordFactory.GenerateYuJianSword(swordsContainerRoot);
        YuJianSword.Object.Active = false;
    }

    public Sword? cloneSword(Sword src) => generateSword(src.type, src.Object.Position2D, src.Object.Rotation, src.curTeam);

    public void addSword(BaseActor newSword)
    {
        if (newSword is Sword sword) sword.swordControllerChangedEvent += onSwordControllerChanged;
        addActor(newSword);
    }

    void onSwordControllerChanged(Sword sword) => swordControllerChangedEvent?.Invoke(sword);

    // ---- taking them back

    protected override void destroyActor(BaseActor actor)
    {
        if (actor is not Sword sword) return;
        sword.swordControllerChangedEvent -= onSwordControllerChanged;
        sword.Object.Active = false;
        App.Current.Routines.Start(CoReturn(sword, game.swordFactory));
    }

    /// The level may be gone by then.
    IEnumerator<Wait> CoReturn(Sword sword, SwordFactory factory)
    {
        yield return Wait.Seconds(ReuseDelay);
        if (!sword.Exists() || !factory.Exists()) yield break;
        factory.returnObject(sword);
        if (!HasInit) yield break;
        yield return Wait.Frame;
        if (HasInit && game.metronome.isPaused) onTurn(); // no beat will do it
    }

    /// All but the hero's are disposed of.
    public HashSet<Sword> filterHeroOwnerSowrd(IEnumerable<BaseActor> curSwords)
    {
        HashSet<Sword> heros = [];
        foreach (var actor in curSwords.ToArray())
            if (actor is Sword { CurHolder: Sword.Holder.Hero } sword) heros.Add(sword);
            else actor.dispose();
        return heros;
    }

    // ---- the view

    public Area getSceneToWorldRect() => CameraManager.instance?.mainCamera?.View ?? default;

    public void checkSwordInScene()
    {
        var view = getSceneToWorldRect();
        forEachActor(actor =>
        {
            if (actor is Sword sword && !view.Contains(sword.getCatchPointPos())) sword.dispose();
        });
    }

    // ---- the beat

    public override void onTurn()
    {
        var ground = game.terrainBlockManager.getAllTerrainBlocks();
        generateRoundSword(ground, true);
        if (UserDataManager.Instance.SwordsNearEnemies is > 0 and var reach && game.levelManager.getLevelSwordsData() is { } data)
            spawnNearEnemies(ground, reach, 2 * data.roundNormalSwordNum);
    }

    /// To each enemy who has none about him.
    void spawnNearEnemies(IReadOnlyList<TerrainBlock> ground, float reach, int maxCount)
    {
        const float leanReach = 1.5f; // it sticks aslant in its place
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
            if (actor is Sword { CurHolder: Sword.Holder.None } sword && sword.Object.Position2D.X > left && sword.Object.Position2D.X < right) return true;
        return false;
    }

    /// Without the level's own bounds new swords may come anywhere in view. True when at least one has come.
    public bool generateRoundSword(IReadOnlyList<TerrainBlock> terrainList, bool generDataBoundary)
    {
        if (game.levelManager.getLevelSwordsData() is not { } data) return false;
        checkSwordInScene();
        var (left, right) = generDataBoundary ? (data.left, data.right) : (float.MinValue, float.MaxValue);
        // Where their ground has only just come into view, all of them would stand in one bunch at the border.
        int maxCount = (int)MathF.Ceiling(TerrainBlockManager.calcuBoundary(left, right).Width / GroundSwordSpawner.SwordSpacing);
        bool light = GenerateGroundSword(SwordType.lightSword, terrainList,
            Math.Min(data.roundNormalSwordNum, maxCount) - countOf(SwordType.lightSword), left, right);
        bool heavy = GenerateGroundSword(SwordType.heavySword, terrainList,
            Math.Min(data.roundHeavySwordNum, maxCount) - countOf(SwordType.heavySword), left, right);
        return light || heavy;
    }

    /// For one that has left the picture another comes down where it left: until the next beat she might have none to catch.
    public void replace(Sword lost)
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

    public bool GenerateGroundSword(SwordType type, IReadOnlyList<TerrainBlock> terrainList, int num, float leftBoundaryX, float rightBoundaryX)
    {
        if (num <= 0) return false;
        var boundary = TerrainBlockManager.calcuBoundary(leftBoundaryX, rightBoundaryX);
        return boundary.Width > 0 && new GroundSwordSpawner(this, terrainList, boundary).spawn(type, num);
    }
}
