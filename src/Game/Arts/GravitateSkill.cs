namespace Vorlane;

/// <summary>An attack that opens gravity fields: whirls that catch the player's swords and shoot them at the hero.</summary>
public sealed class GravitateSkill : Component
{
    /// <summary>Settings of one gravity field, a whirl that catches the player's swords. All times are in seconds.</summary>
    public sealed record GravityFieldConfig
    {
        /// <summary>Seconds until the warning mark starts to fly to the place where the field will open.</summary>
        public float delayTime;

        /// <summary>
        /// If true, the field opens at the player's finger. If he isn't touching the screen, or if there is no room, it opens at
        /// <see cref="pos"/>.
        /// </summary>
        public bool isTracking;

        /// <summary>The object at which the field opens. If isTracking is true, only used when the field can't open at the player's finger.</summary>
        public SceneObject? pos;

        /// <summary>
        /// Limits for the radius of the field, in two different units. X: the minimum, in world units; if other fields leave less
        /// room, the field doesn't open. Y: the maximum, as a multiple of the prefab's radius.
        /// </summary>
        public Vector2 scaleRange = new(.5f, 3);

        /// <summary>Seconds for which only the border of the field is shown, before the field opens.</summary>
        public float markerDuration = 1;

        /// <summary>gfAniAppearDuration: seconds in which the field grows. gfAniKeepDuration: seconds for which it stays open after that.</summary>
        public float gfAniAppearDuration = 1, gfAniKeepDuration = 3;

        /// <summary>
        /// The maximum damage of all swords that the field shoots, added up, as a share of the hero's full health: .5 is half of
        /// it.
        /// </summary>
        public float mostHealth = .5f;

        /// <summary>Seconds from the opening of the field until it shoots its swords.</summary>
        public float gfDuration => gfAniAppearDuration + gfAniKeepDuration;
    }

    /// <summary>One level of the attack: the gravity fields that open together, and how they shoot the swords that they have caught.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>
        /// The names are swapped. power: maximum speed of the shot swords, in world units per second. speed: the force that
        /// accelerates them.
        /// </summary>
        public float power, speed;

        /// <summary>If true, caught light swords turn into ghost swords when they are shot. Ghost swords fly through terrain.</summary>
        public bool isVirShoot;

        /// <summary>The gravity fields that open together.</summary>
        public GravityFieldConfig[] levelConfig = [];
    }

    readonly record struct GravityFieldData(int Id, Vector2 Position, float Radius);

    [field: Authored(Main = true)] SkillLevelConfig[] AllLevelConfigs { get; set; } = [];
    [Authored] readonly Prefab<GravityField> preparePrefab = null!;

    readonly List<GravityField> gravityFieldSets = [];
    readonly List<GravityFieldData> curGravityFieldsData = [];
    float blackHoleOriginalSize;
    BaseActor? owner;
    bool hasInit;

    static GamePlay game => GamePlay.instance!;

    /// <summary>The number of levels of the attack.</summary>
    public int levelCount => AllLevelConfigs.Length;

    /// <summary>The level that the next attack uses, from 0. Values past the last level wrap around to the first.</summary>
    public int level { get; set => field = AllLevelConfigs.Length == 0 ? field : value % AllLevelConfigs.Length; }

    /// <summary>Prepares the skill. owner: the actor that the shot swords will belong to. Does nothing if the skill is initialized already.</summary>
    public void init(BaseActor owner)
    {
        if (hasInit) return;
        (hasInit, this.owner) = (true, owner);
    }

    /// <summary>
    /// Prepares the skill. If defaultConfig and posArray are given, they replace its levels: level 0 then opens a field at the
    /// first position, level 1 at the second, and so on. owner: the actor that the shot swords will belong to.
    /// </summary>
    public void initByConfig(GravitySkillConfig? defaultConfig, SceneObject[]? posArray, BaseActor owner)
    {
        if (defaultConfig is not null && posArray is not null)
            AllLevelConfigs = Array.ConvertAll(posArray, position => new SkillLevelConfig
            {
                power = defaultConfig.power, speed = defaultConfig.speed, isVirShoot = defaultConfig.isVirShoot,
                levelConfig = [defaultConfig.DefaultFieldConfig with { pos = position }],
            });
        init(owner);
    }

    /// <summary>Ends all gravity fields at once, also open ones, and releases the swords that they have caught.</summary>
    public void unInit()
    {
        if (!hasInit) return;
        foreach (var field in gravityFieldSets) field.dispose();
        gravityFieldSets.Clear();
        hasInit = false;
    }

    /// <summary>
    /// Opens all gravity fields of the attack's level, which the property level selects. They start at <c>shootPos</c> and move
    /// to their own positions.
    /// </summary>
    public void attack(Vector2 shootPos)
    {
        var config = AllLevelConfigs[level];
        // power and speed are swapped, and all levels are tuned to that.
        foreach (var item in config.levelConfig) take().gravityRelease(item, this, shootPos, config.speed, config.power, config.isVirShoot);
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

    /// <summary>
    /// Finds and reserves a position (dstPos) and radius (realRadius) for a gravity field, in world units. Returns false if there
    /// is no room. graviId identifies the field: pass it to removeGravityFieldsData when the field ends.
    /// </summary>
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

    bool tryReserve(Vector2 position, GravityFieldConfig config, int graviId, out float radius)
    {
        float gap = float.MaxValue;
        foreach (var other in curGravityFieldsData) gap = Math.Min(gap, Vector2.Distance(position, other.Position) - other.Radius);
        radius = Math.Min(gap, blackHoleOriginalSize * config.scaleRange.Y);
        if (gap < config.scaleRange.X) return false;
        curGravityFieldsData.Add(new(graviId, position, radius));
        return true;
    }

    /// <summary>Frees the position that calcTrackPos has reserved for this gravity field.</summary>
    public void removeGravityFieldsData(int graviId) => curGravityFieldsData.RemoveAll(data => data.Id == graviId);
}

/// <summary>
/// Settings for an enemy's gravity fields: whirls that catch the player's swords and shoot them at the hero. All fields are
/// equal, except for their positions.
/// </summary>
public sealed class GravitySkillConfig : DataAsset
{
    /// <summary>
    /// The names are swapped. power: maximum speed of the shot swords, in world units per second. speed: the force that
    /// accelerates them.
    /// </summary>
    public float power, speed;

    /// <summary>If true, light swords that a field has caught are shot as ghost swords, which fly through terrain.</summary>
    public bool isVirShoot;

    /// <summary>The settings of all fields, except for their positions.</summary>
    public GravitateSkill.GravityFieldConfig DefaultFieldConfig = new();
}
