namespace Vorlane;

/// <summary>Opens gravity fields near the hero. Fields that are open at the same time keep a distance from each other.</summary>
public sealed class GravitateSkill : Component
{
    /// <summary>Settings of one field. All times are seconds.</summary>
    public sealed record GravityFieldConfig
    {
        /// <summary>How long the mark shows where the attack begins, before it moves to the field's position.</summary>
        public float delayTime;

        /// <summary>
        /// If true, the field opens at the player's finger. It opens at <see cref="pos"/> if the player isn't touching, or if there is no
        /// room.
        /// </summary>
        public bool isTracking;

        /// <summary>The field's position, unless it follows the finger.</summary>
        public SceneObject? pos;

        /// <summary>X: the minimum distance to other fields, in world units. Y: the maximum radius, as a factor of the prefab's radius.</summary>
        public Vector2 scaleRange = new(.5f, 3);

        /// <summary>How long the border shows before the field opens.</summary>
        public float markerDuration = 1;

        /// <summary>How long the field grows, and how long it stays open after that.</summary>
        public float gfAniAppearDuration = 1, gfAniKeepDuration = 3;

        /// <summary>The maximum damage of all swords that the field shoots, as a share of the hero's full health.</summary>
        public float mostHealth = .5f;

        /// <summary>Seconds from the opening of the field until it shoots its swords.</summary>
        public float gfDuration => gfAniAppearDuration + gfAniKeepDuration;
    }

    /// <summary>The fields that open in one attack, and the swords that they shoot.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>Swapped: <c>power</c> is the speed of the light swords that are shot, <c>speed</c> their power.</summary>
        public float power, speed;

        /// <summary>If true, the field shoots virtual swords in place of the light ones that it has caught.</summary>
        public bool isVirShoot;
        public GravityFieldConfig[] levelConfig = [];
    }

    readonly record struct GravityFieldData(int Id, Vector2 Place, float Radius);

    [field: Authored(Main = true)] SkillLevelConfig[] AllLevelConfigs { get; set; } = [];
    [Authored] readonly Prefab<GravityField> preparePrefab = null!;

    readonly List<GravityField> gravityFieldSets = [];
    readonly List<GravityFieldData> curGravityFieldsData = [];
    float blackHoleOriginalSize;
    BaseActor? owner;
    bool hasInit;

    static GamePlay game => GamePlay.instance!;

    public int levelCount => AllLevelConfigs.Length;

    /// <summary>The current level. Values past the last level wrap around to the first.</summary>
    public int level { get; set => field = AllLevelConfigs.Length == 0 ? field : value % AllLevelConfigs.Length; }

    /// <summary>Sets the actor that the shot swords belong to.</summary>
    public void init(BaseActor owner)
    {
        if (hasInit) return;
        (hasInit, this.owner) = (true, owner);
    }

    /// <summary>
    /// Replaces the levels by one for each position, all with the same settings. Keeps the authored levels if either argument is null.
    /// </summary>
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

    /// <summary>Opens the fields of the current level. Their marks appear at <c>shootPos</c>.</summary>
    public void attack(Vector2 shootPos)
    {
        var config = AllLevelConfigs[level];
        // power and speed are swapped, and all levels are tuned to that.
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

    // ---- positions

    /// <summary>Finds and reserves the position and radius of a field. Returns false if other fields are too near.</summary>
    public bool calcTrackPos(GravityFieldConfig config, int graviId, out Vector2 dstPos, out float realRadius)
    {
        (dstPos, realRadius) = (default, 0);
        if (config.isTracking && game.inputManager.isPressing && game.heroSkillManager?.curSkill is { } skill
            && tryReserve(skill.touchingPoint, config, graviId, out realRadius))
        {
            dstPos = skill.touchingPoint;
            return true;
        }
        if (config.pos is null)
        {
            App.Current.Journal.Error("黑洞位置配置为空！");
            return false;
        }
        if (!tryReserve(config.pos.Position2D, config, graviId, out realRadius)) return false;
        dstPos = config.pos.Position2D;
        return true;
    }

    bool tryReserve(Vector2 place, GravityFieldConfig config, int graviId, out float radius)
    {
        float gap = float.MaxValue;
        foreach (var other in curGravityFieldsData) gap = Math.Min(gap, Vector2.Distance(place, other.Place) - other.Radius);
        radius = Math.Min(gap, blackHoleOriginalSize * config.scaleRange.Y);
        if (gap < config.scaleRange.X) return false;
        curGravityFieldsData.Add(new(graviId, place, radius));
        return true;
    }

    /// <summary>Releases the position of a field.</summary>
    public void removeGravityFieldsData(int graviId) => curGravityFieldsData.RemoveAll(data => data.Id == graviId);
}

/// <summary>Settings for an enemy that opens equal fields at several positions.</summary>
public sealed class GravitySkillConfig : DataAsset
{
    /// <inheritdoc cref="GravitateSkill.SkillLevelConfig.power"/>
    public float power, speed;

    /// <inheritdoc cref="GravitateSkill.SkillLevelConfig.isVirShoot"/>
    public bool isVirShoot;
    public GravitateSkill.GravityFieldConfig DefaultFieldConfig = new();
}
