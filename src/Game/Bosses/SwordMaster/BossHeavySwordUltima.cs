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

        /// <summary>
        /// stayDuration: seconds for which the master holds his gesture, while the sword spins up. moveDuration: seconds in which
        /// the sword sweeps along its path. Both are for normal difficulty.
        /// </summary>
        public float stayDuration = 3, moveDuration = 3;

        /// <summary>Returns the seconds for which the master holds his gesture, at the current difficulty.</summary>
        public float GetStayDuration() => stayDuration / UserDataManager.Instance.GetEnemyShootWeaponScale();

        /// <summary>Returns the seconds in which the sword sweeps along its path, at the current difficulty.</summary>
        public float GetMoveDuration() => moveDuration / UserDataManager.Instance.GetEnemyShootWeaponScale();

        /// <summary>
        /// rotateSpeed: speed of the full spin, in degrees per second. finalAngle: rotation of the sword at the end of the path,
        /// in degrees.
        /// </summary>
        public float rotateSpeed = 540, finalAngle = 90;

        /// <summary>Marks of the path along which the sword sweeps.</summary>
        public SceneObject[] pathPoint = [];

        /// <summary>Easing of the movement along the path.</summary>
        public Ease moveEase = Ease.InOutSine;

        /// <summary>health: damage after which the sword breaks. swordDamage: damage of each of its hits.</summary>
        public int health, swordDamage;

        /// <summary>
        /// reboundDistance: how far a heavy hit throws the sword back at most, in world units. reboundDuration: after half of
        /// these seconds, the sword spins at full speed again.
        /// </summary>
        public float reboundDistance = 5, reboundDuration = 1;
    }

    [Authored] readonly float waitAttackEnd = 1.2f;
    [Authored] readonly Prefab<BossHeavySwordUltimaItem> swordPrefab = null!;
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    /// <summary>Always heavySwordUltima.</summary>
    public override SkillName skillName => SkillName.heavySwordUltima;
    protected override int levelCount => allLevelConfigs.Length;
    protected override string displayName => "重剑大招";

    /// <summary>Returns the seconds for which the master holds his gesture. The sword goes on after that.</summary>
    public override float getAttackTime() => allLevelConfigs[level].GetStayDuration();

    /// <summary>Stops the skill. A sword that has appeared already finishes its path.</summary>
    public override void reset()
    {
        base.reset();
        attackRoutine?.Stop();
    }

    /// <summary>
    /// Routine that creates the sword, lets the master hold his gesture for a while, and completes the attack. The sword spins up
    /// and sweeps by itself.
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
