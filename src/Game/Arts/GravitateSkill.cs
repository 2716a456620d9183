namespace Vorlane;

/// Opens gravity fields near the hero. Those that are open at the same time leave each other room.
public sealed class GravitateSkill : Component
{
    /// One field, from its mark to its end. All times are seconds.
    public sealed record GravityFieldConfig
    {
        /// For how long the mark shows where the field sets out.
        public float delayTime;

        /// It opens where the player's finger is, while there is one.
        public bool isTracking;

        /// Where it opens otherwise.
        public SceneObject? pos;

        /// The least gap to others, and the largest size for each unit of its own.
        public Vector2 scaleRange = new(.5f, 3);

        /// For how long its border shows where it will open.
        public float markerDuration = 1;
        public float gfAniAppearDuration = 1, gfAniKeepDuration = 3;

        /// The part of her full health that all swords which it sends back may take together.
        public float mostHealth = .5f;

        public float gfDuration => gfAniAppearDuration + gfAniKeepDuration;
    }

    public sealed class SkillLevelConfig
    {
        public float power, speed;

        /// Light swords come back as swords that are not real.
        public bool isVirShoot;
        public GravityFieldConfig[] levelConfig = [];
    }

    readonly record struct GravityFieldData(int Id, Vector2 Place, float Radius);

    [field: Authored(Main = true)] SkillLevelConfig[] AllLevelConfigs { get; set; } = [];
    [Authored] readonly Template<GravityField> preparePrefab = null!;

    readonly List<GravityField> gravityFieldSets = [];
    readonly List<GravityFieldData> curGravityFieldsData = [];
    float blackHoleOriginalSize;
    BaseActor? owner;
    bool hasInit;

    static GamePlay game => GamePlay.instance!;

    public int levelCount => AllLevelConfigs.Length;

    /// Goes round: after the last one comes the first.
    public int level { get; set => field = AllLevelConfigs.Length == 0 ? field : value % AllLevelConfigs.Length; }

    public void init(BaseActor owner)
    {
        if (hasInit) return;
        (hasInit, this.owner) = (true, owner);
    }

    /// A level for each place.
    public void initByConfig(GravitySkillConfig? defaultConfig, SceneObject[]? posArray, BaseActor owner)
    {
        if (defaultConfig is not null && posArray is not null)
            AllLevelConfigs = Array.ConvertAll(posArray, place => new SkillLevelConfig
            {
                power = defaultConfig.power, speed = defaultConfig.speed, isVirShoot = defaultConfig.isVirShoot,
                levelConfig = [defaultConfig.DefaultFieldConfig with { pos = place }],
            });
        init(owner);
    }

    public void unInit()
    {
        if (!hasInit) return;
        foreach (var field in gravityFieldSets) field.dispose();
        gravityFieldSets.Clear();
        hasInit = false;
    }

    public void attack(Vector2 shootPos)
    {
        var config = AllLevelConfigs[level];
        // Its power is the speed of the shots and the other way round: levels are tuned to that.
        foreach (var one in config.levelConfig) take().gravityRelease(one, this, shootPos, config.speed, config.power, config.isVirShoot);
    }

    GravityField take()
    {
        var free = gravityFieldSets.Find(static field => !field.hasInit);
        if (free is null) gravityFieldSets.Add(free = preparePrefab.Spawn(game.getLevelRoot(LevelRootType.env)));
        free.init();
        free.owner = owner;
        blackHoleOriginalSize = free.getColliderRadius();
        return free;
    }

    // ---- room

    /// False where there is none.
    public bool calcTrackPos(GravityFieldConfig config, int graviId, out Vector2 dstPos, out float realRadius)
    {
        (dstPos, realRadius) = (default, 0);
        if (config.isTracking && game.inputManager.isPressing && game.heroSkillManager?.curSkill is { } skill
            && settle(skill.touchingPoint, config, graviId, out realRadius))
        {
            dstPos = skill.touchingPoint;
            return true;
        }
        if (config.pos is null)
        {
            App.Current.Journal.Error("黑洞位置配置为空！");
            return false;
        }
        if (!settle(config.pos.Position2D, config, graviId, out realRadius)) return false;
        dstPos = config.pos.Position2D;
        return true;
    }

    bool settle(Vector2 place, GravityFieldConfig config, int graviId, out float radius)
    {
        float gap = float.MaxValue;
        foreach (var other in curGravityFieldsData) gap = Math.Min(gap, Vector2.Distance(place, other.Place) - other.Radius);
        radius = Math.Min(gap, blackHoleOriginalSize * config.scaleRange.Y);
        if (gap < config.scaleRange.X) return false;
        curGravityFieldsData.Add(new(graviId, place, radius));
        return true;
    }

    public void removeGravityFieldsData(int graviId) => curGravityFieldsData.RemoveAll(data => data.Id == graviId);
}

/// Fields that an enemy opens at several places, all alike.
public sealed class GravitySkillConfig : DataAsset
{
    public float power, speed;
    public bool isVirShoot;
    public GravitateSkill.GravityFieldConfig DefaultFieldConfig = new();
}
