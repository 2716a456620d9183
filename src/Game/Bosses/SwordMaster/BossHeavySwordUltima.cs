namespace Vorlane.SwordMaster;

/// <summary>
/// Skill of the sword master, a boss: a giant sword spins up and sweeps across the arena. Destroying the sword while the master
/// is still attacking interrupts him.
/// </summary>
public sealed class BossHeavySwordUltima : BossSkill
{
    /// <summary>Settings for one level of the skill.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>Where the sword appears.</summary>
        public SceneObject spawnTransform = null!;

        /// <summary>Seconds to spin up, and seconds for the whole path, at normal difficulty.</summary>
        public float stayDuration = 3, moveDuration = 3;

        /// <summary>Seconds to spin up, at the current difficulty.</summary>
        public float GetStayDuration() => stayDuration / UserDataManager.Instance.GetEnemyShootWeaponScale();

        /// <summary>Seconds for the whole path, at the current difficulty.</summary>
        public float GetMoveDuration() => moveDuration / UserDataManager.Instance.GetEnemyShootWeaponScale();

        /// <summary>Speed of the spin in degrees per second, and the rotation in degrees at the end of the path.</summary>
        public float rotateSpeed = 540, finalAngle = 90;

        /// <summary>Marks of the path along which the sword sweeps.</summary>
        public SceneObject[] pathPoint = [];

        /// <summary>Easing of the movement along the path.</summary>
        public Ease moveEase = Ease.InOutSine;

        /// <summary>health: damage after which the sword breaks. swordDamage: damage of each of its hits.</summary>
        public int health, swordDamage;

        /// <summary>How far a heavy hit throws the sword back, in world units, and the seconds until it has spun up again.</summary>
        public float reboundDistance = 5, reboundDuration = 1;
    }

    [Authored] readonly float waitAttackEnd = 1.2f;
    [Authored] readonly Prefab<BossHeavySwordUltimaItem> swordPrefab = null!;
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    /// <summary>Always heavySwordUltima.</summary>
    public override SkillName skillName => SkillName.heavySwordUltima;
    protected override int levelCount => allLevelConfigs.Length;
    protected override string displayName => "重剑大招";

    /// <summary>Returns the seconds until the sword starts to sweep.</summary>
    public override float getAttackTime() => allLevelConfigs[level].GetStayDuration();

    /// <summary>Stops the skill. A sword that has appeared already finishes its path.</summary>
    public override void reset()
    {
        base.reset();
        attackCoro?.Stop();
    }

    /// <summary>
    /// Routine that creates the sword, waits until it starts to sweep, and completes the attack. The sword then finishes its path
    /// by itself.
    /// </summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        var config = allLevelConfigs[level];
        var sword = swordPrefab.Spawn(game.getLevelRoot(LevelRootType.sword), default);
        sword.Object.Position2D = config.spawnTransform.Position2D;
        sword.owner = Owner;
        sword.attack(config);
        sword.onDisposeEvent += OnSwordItemDie;
        yield return Wait.Seconds(config.GetStayDuration());
        Owner.PlayAttackEnd(skillName);
        yield return Wait.Seconds(waitAttackEnd);
        completeAttack();
    }

    void OnSwordItemDie(BaseActor sword)
    {
        if (isAttacking) Owner.OnSkillBroken();
    }
}
