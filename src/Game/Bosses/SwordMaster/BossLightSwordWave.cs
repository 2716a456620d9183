namespace Vorlane.SwordMaster;

/// <summary>
/// Skill of the sword master, a boss: a mother sword flies along a path and releases copies, which are shot at where the hero was
/// when the skill began. In the end the mother sword is shot there, too.
/// </summary>
public sealed class BossLightSwordWave : BossSkill
{
    /// <summary>Settings for one level of the skill, in which a flying sword, the mother sword, releases copies of itself.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>Type of the mother sword and of its copies.</summary>
        public SwordType swordType;

        /// <summary>Marks the position to which the mother sword flies first, before it releases copies.</summary>
        public SceneObject targetTrans = null!;

        /// <summary>Marks of the path along which the mother sword drifts while it releases copies. Before that, it flies to targetTrans.</summary>
        public SceneObject[] moveTrans = [];

        /// <summary>
        /// Seconds to fly to the first position (moveTime), to turn towards the hero (rotateTime), to drift along the path
        /// (driftTime), and from one copy to the next (attackInterval).
        /// </summary>
        public float moveTime = .8f, rotateTime = .3f, driftTime = 2, attackInterval = .3f;

        /// <summary>Damage of the mother sword and of each copy.</summary>
        public int swordDamage;

        /// <summary>
        /// shootSpeed: the maximum speed of the shot swords, in world units per second. shootPower: the force that accelerates
        /// them; with more force they reach that speed sooner. Both are for normal difficulty.
        /// </summary>
        public float shootPower, shootSpeed;
    }

    [Authored] readonly SceneObject startPoint = null!;
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    readonly TrackedSword motherSword = new();

    /// <summary>Always lightSwordWave.</summary>
    public override SkillName skillName => SkillName.lightSwordWave;
    protected override int levelCount => allLevelConfigs.Length;
    protected override string displayName => "轻剑波";

    /// <summary>Returns the seconds until the mother sword has flown along its whole path.</summary>
    public override float getAttackTime()
    {
        var config = allLevelConfigs[level];
        return config.moveTime + config.rotateTime + config.driftTime;
    }

    /// <summary>Gets the skill ready, and subscribes to the events that tell when its mother sword is lost.</summary>
    public override void init() => motherSword.Subscribe();

    /// <summary>Called when the master is taken out of play. Ends the subscriptions that <see cref="init"/> has begun.</summary>
    public override void uninit() => motherSword.Unsubscribe();

    /// <summary>Stops the skill, in any phase. If the mother sword hasn't been shot yet, it falls.</summary>
    public override void reset()
    {
        attackRoutine?.Stop();
        if (motherSword.Sword is { } sword)
        {
            App.Current.Tweens.Kill(sword.Object);
            sword.free();
            motherSword.Set(null);
        }
        base.reset();
    }

    /// <summary>Routine that creates the mother sword, moves it along its path while it releases copies, and shoots it at last.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        var config = allLevelConfigs[level];
        var target = heroAim;
        var staging = config.targetTrans.Position2D;
        motherSword.Set(takeControl(game.swordManager.generateSword(config.swordType, startPoint.Position2D,
            MathUtil.calculRotation(staging - startPoint.Position2D, 0), Team.enemySide, Owner), config));
        if (motherSword.Sword is { } flying) yield return flying.Object.MoveTo(staging, config.moveTime).Ease(Ease.InOutSine);
        if (motherSword.Sword is { } turning)
            yield return turning.Object.TurnTo(
                MathUtil.calculRotation(target - turning.Object.Position2D, turning.Object.Rotation), config.rotateTime)
                .Ease(Ease.InOutSine);
        if (motherSword.Sword is { } drifting)
        {
            var drift = drifting.Object.MoveAlong([.. config.moveTrans.Select(static point => point.Position2D)], config.driftTime).Ease(Ease.Linear);
            if (config.attackInterval <= 0)
                App.Current.Journal.Error($"{Object} can't shoot copies of its sword: its attackInterval must be above 0.");
            for (float time = 0; config.attackInterval > 0 && time <= config.driftTime
                && motherSword.Sword is { } mother; time += config.attackInterval)
            {
                mother.Object.Right = target - mother.Object.Position2D;
                var copy = takeControl(game.swordManager.cloneSword(mother), config);
                copy?.Object.Position2D += Utils.Direction(copy.Object.Position2D, target);
                yield return Wait.Frame;
                copy?.shoot(target, 1, 0, null);
                yield return Wait.Seconds(config.attackInterval);
            }
            yield return drift;
        }
        motherSword.Sword?.shoot(target, 1, 0, null);
        yield return StartRoutine(Owner.WaitForAttackAnimEnd(skillName));
        completeAttack();
    }

    Sword? takeControl(Sword? sword, SkillLevelConfig config) => takeControl(sword, config.swordDamage, config.shootSpeed, config.shootPower);
}
