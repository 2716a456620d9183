namespace Vorlane;

/// <summary>A boss's attack that opens gravity fields near the hero: whirls that catch the player's swords and shoot them at her.</summary>
public sealed class GravitateSkill : Component
{
    /// <summary>Settings of one gravity field, a whirl that catches the player's swords. All times are in seconds.</summary>
    public sealed record GravityFieldConfig
    {
        /// <summary>
        /// Seconds for which the mark that announces the field stays where the attack began, before it moves to the field's
        /// position.
        /// </summary>
        public float delayTime;

        /// <summary>
        /// If true, the field opens at the player's finger. If he isn't touching the screen, or if there is no room, it opens at
        /// <see cref="pos"/>.
        /// </summary>
        public bool isTracking;

        /// <summary>The field's position, unless it follows the finger.</summary>
        public SceneObject? pos;

        /// <summary>
        /// X: the minimum distance from the field's centre to the edge of other fields, in world units. Where there is less room,
        /// the field doesn't open. Y: the maximum radius, as a factor of the prefab's radius.
        /// </summary>
        public Vector2 scaleRange = new(.5f, 3);

        /// <summary>Seconds for which the field's border is shown before it opens.</summary>
        public float markerDuration = 1;

        /// <summary>gfAniAppearDuration: seconds in which the field grows. gfAniKeepDuration: seconds for which it stays open after that.</summary>
        public float gfAniAppearDuration = 1, gfAniKeepDuration = 3;

        /// <summary>The maximum damage of all swords that the field shoots, together, as a share of the hero's full health, from 0 to 1.</summary>
        public float mostHealth = .5f;

        /// <summary>Seconds from the opening of the field until it shoots its swords.</summary>
        public float gfDuration => gfAniAppearDuration + gfAniKeepDuration;
    }

    /// <summary>One level of the attack: the gravity fields that open together, and how they shoot the swords that they have caught.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>
        /// The names are swapped. power: the maximum speed of the light swords that are shot, in world units per second. speed:
        /// the force that accelerates them.
        /// </summary>
        public float power, speed;

        /// <summary>If true, caught light swords are shot as ghost swords.</summary>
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
    /// Prepares the skill. Replaces its levels by one for each position in posArray, all with the same settings, but keeps them
    /// if defaultConfig or posArray is null. owner: the actor that the shot swords will belong to.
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

    /// <summary>Opens the gravity fields of the current level. Their marks start at <c>shootPos</c> and move to the fields' positions.</summary>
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
/// Settings for an enemy's gravity fields, whirls that catch the player's swords and shoot them at her. All fields are equal,
/// except for their positions.
/// </summary>
public sealed class GravitySkillConfig : DataAsset
{
    /// <summary>
    /// The names are swapped. power: the maximum speed of the light swords that are shot, in world units per second. speed: the
    /// force that accelerates them.
    /// </summary>
    public float power, speed;

    /// <summary>If true, caught light swords are shot as ghost swords.</summary>
    public bool isVirShoot;

    /// <summary>The settings of all fields, except for their positions.</summary>
    public GravitateSkill.GravityFieldConfig DefaultFieldConfig = new();
}
