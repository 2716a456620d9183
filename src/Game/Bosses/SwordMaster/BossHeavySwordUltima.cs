namespace Vorlane.SwordMaster;

/// Raises a giant sword that spins up and sweeps through the place. Whoever destroys it while he still leads it breaks his art.
public sealed class BossHeavySwordUltima : BossSkill
{
    public sealed class SkillLevelConfig
    {
        public SceneObject spawnTransform = null!;

        /// Seconds to spin up, and for the whole way.
        public float stayDuration = 3, moveDuration = 3;

        /// As fast as enemies shoot.
        public float GetStayDuration() => stayDuration / UserDataManager.Instance.GetEnemyShootWeaponScale();
        public float GetMoveDuration() => moveDuration / UserDataManager.Instance.GetEnemyShootWeaponScale();

        /// Degrees a second, and how it lies in the end.
        public float rotateSpeed = 540, finalAngle = 90;
        public SceneObject[] pathPoint = [];
        public Ease moveEase = Ease.InOutSine;
        public int health, swordDamage;

        /// How far a heavy blow throws it back, and how long it takes to spin up again.
        public float reboundDistance = 5, reboundDuration = 1;
    }

    [Authored] readonly float waitAttackEnd = 1.2f;
    [Authored] readonly Template<BossHeavySwordUltimaItem> swordPrefab = null!;
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    public override SkillName skillName => SkillName.heavySwordUltima;
    protected override int levels => allLevelConfigs.Length;
    protected override string art => "重剑大招";

    /// Seconds until it sweeps.
    public override float getAttackTime() => allLevelConfigs[level].GetStayDuration();

    /// A sword that flies already finishes its way.
    public override void reset()
    {
        base.reset();
        attackCoro?.Stop();
    }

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
        over();
    }

    void OnSwordItemDie(BaseActor sword)
    {
        if (isAttacking) Owner.OnSkillBroken();
    }
}
