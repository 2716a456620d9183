namespace Vorlane.SwordMaster;

/// <summary>
/// Base class of two skills of the sword master, a boss: a mother sword flies up and splits into copies that spread out. All are
/// shot at where the hero was when the skill began, the mother sword last. <see cref="BossSkill.reset"/> doesn't stop an attack
/// that has begun.
/// </summary>
public abstract class BossSwordStream : BossSkill
{
    /// <summary>Settings for one level of the skill, in which a flying sword, the mother sword, splits into copies.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>Marks the position to which the mother sword flies first.</summary>
        public SceneObject targetTrans = null!;

        /// <summary>
        /// Seconds to fly to the first position (moveTime), to turn towards the hero (rotateTime), to split (splitTime), and from
        /// one shot to the next (shootInterval).
        /// </summary>
        public float moveTime = .8f, rotateTime = .3f, splitTime = .5f, shootInterval = .25f;

        /// <summary>How far the copies of the mother sword move away from it at most, horizontally and vertically, in world units.</summary>
        public float radius = 3;

        /// <summary>How each sword is shot. The first item is for the mother sword. Each further item creates a copy, and is for that copy.</summary>
        public ShootConfigItem[] items = [];

        /// <summary>Damage of the mother sword and of each copy.</summary>
        public int swordDamage;

        /// <summary>shootPower: how strongly the shot swords accelerate. shootSpeed: their maximum speed, in world units per second.</summary>
        public float shootPower, shootSpeed;
    }

    /// <summary>The shape of the path on which one sword is shot.</summary>
    public sealed class ShootConfigItem
    {
        /// <summary>
        /// How far the path bends upwards from the straight line, in world units, at points that divide the line evenly. Below 0:
        /// downwards. Empty: the sword flies straight.
        /// </summary>
        public float[] trackPoint = [];
    }

    [Authored] readonly SwordType swordType;
    [Authored] readonly SceneObject startPoint = null!;
    [Authored] readonly Ease flyEase = Ease.OutExpo, rotateEase = Ease.OutExpo, splitEase = Ease.OutExpo;
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    readonly TrackedSword motherSword = new();
    TrackedSword[] childSwords = [];

    protected override int levelCount => allLevelConfigs.Length;

    /// <summary>Returns the approximate seconds from the mother sword's first flight to the first shot.</summary>
    public override float getAttackTime()
    {
        var config = allLevelConfigs[level];
        return config.moveTime + config.rotateTime + (config.items.Length > 0 ? config.splitTime : 0);
    }

    /// <summary>Gets the skill ready, and subscribes to the events that tell when one of its swords is lost.</summary>
    public override void init()
    {
        int max = 0;
        foreach (var config in allLevelConfigs) max = Math.Max(max, config.items.Length - 1);
        childSwords = [.. Enumerable.Range(0, max).Select(static _ => new TrackedSword())];
        motherSword.Subscribe();
        foreach (var child in childSwords) child.Subscribe();
    }

    /// <summary>Called when the master is taken out of play. Ends the subscriptions that <see cref="init"/> has begun.</summary>
    public override void uninit()
    {
        motherSword.Unsubscribe();
        foreach (var child in childSwords) child.Unsubscribe();
    }

    /// <summary>Routine that creates the mother sword, splits it, and shoots all swords at the hero, one after the other.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        var config = allLevelConfigs[level];
        if (config.items.Length == 0 && skillName == SkillName.lightSword) ZLog.error("配置出错！"); // the mother sword is then shot alone, without a bend
        var target = heroAim;
        var staging = config.targetTrans.Position2D;
        takeControl(motherSword, game.swordManager.generateSword(
            swordType, startPoint.Position2D, MathUtil.calculRotation(staging - startPoint.Position2D, 0),
            Team.enemySide, SwordFactory.SwordAppearanceType.fromBoss, Owner), config);
        if (swordType == SwordType.heavySword) motherSword.Sword?.setMaxLife(1, Sword.Holder.Boss);

        if (motherSword.Sword is { } flying) yield return flying.Object.MoveTo(staging, config.moveTime).Ease(flyEase);
        if (motherSword.Sword is { } turning)
            yield return turning.Object.TurnTo(
                MathUtil.calculRotation(target - turning.Object.Position2D, turning.Object.Rotation), config.rotateTime)
                .Ease(rotateEase);
        if (motherSword.Sword is { } mother && config.items.Length > 1)
        {
            for (int i = 1; i < config.items.Length; i++) split(childSwords[i - 1], mother, config);
            yield return Wait.Seconds(config.splitTime);
            for (int i = 1; i < config.items.Length; i++)
            {
                yield return Wait.Seconds(config.shootInterval);
                shoot(childSwords[i - 1], target, config.items[i]);
            }
        }
        if (motherSword.Sword is not null) yield return Wait.Seconds(config.shootInterval);
        shoot(motherSword, target, config.items.FirstOrDefault());
        yield return StartRoutine(Owner.WaitForAttackAnimEnd(skillName));
        completeAttack();
    }

    void takeControl(TrackedSword tracked, Sword? sword, SkillLevelConfig config) =>
        tracked.Set(takeControl(sword, config.swordDamage, config.shootSpeed, config.shootPower));

    void split(TrackedSword child, Sword mother, SkillLevelConfig config)
    {
        takeControl(child, game.swordManager.cloneSword(mother), config);
        var offset = new Vector2(MathUtil.randomBool() ? 1 : -1, MathUtil.randomBool() ? 1 : -1)
            * new Vector2(App.Current.Random.Range(1, config.radius), App.Current.Random.Range(1, config.radius));
        child.Sword?.Object.MoveBy(offset, config.splitTime).Ease(splitEase);
    }

    static void shoot(TrackedSword tracked, Vector2 target, ShootConfigItem? path) => tracked.Sword?.shoot(target, 1, 0,
        path is { trackPoint.Length: > 0 } ? new(PureMoveAbility.moveMethod.curve) { splitNodeOffsets = path.trackPoint } : null);
}

/// <summary>Skill of the sword master, a boss, that shoots light swords at the hero.</summary>
public sealed class BossLightSwordStream : BossSwordStream
{
    /// <summary>Always lightSword.</summary>
    public override SkillName skillName => SkillName.lightSword;
    protected override string displayName => "轻剑";
}

/// <summary>Skill of the sword master, a boss, that shoots heavy swords at the hero.</summary>
public sealed class BossHeavySwordStream : BossSwordStream
{
    /// <summary>Always heavySword.</summary>
    public override SkillName skillName => SkillName.heavySword;
    protected override string displayName => "重剑";
}
