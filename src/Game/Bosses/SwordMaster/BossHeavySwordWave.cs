namespace Vorlane.SwordMaster;

/// <summary>
/// Skill of the sword master: light gathers over the hero and narrows; then blades shoot up from the ground there, and a shield protects
/// him.
/// </summary>
public sealed class BossHeavySwordWave : BossSkill
{
    const int Looks = 2; // visuals of the blades: as those of the hero's wave at this level

    /// <summary>Settings for one level of the skill.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>Seconds for which the light narrows, then seconds until the blades appear, then seconds that the attack still takes.</summary>
        public float gatherDuration = 2, delayAttack = .2f, attackDuration = 1;

        /// <summary>Health of the shield, and seconds that it lasts.</summary>
        public float shieldInitial = 300, shieldDuration = 5;
        public int damage;
    }

    [Authored] readonly float waitAttackEnd = 1.2f;
    [Authored] readonly HeavyWaveHelper waveHelper = null!;
    [Authored] readonly SwordShield _SwordShield = null!;
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    public override SkillName skillName => SkillName.heavySwordWave;
    protected override int levelCount => allLevelConfigs.Length;
    protected override string displayName => "重剑波";

    public override float getAttackTime() => allLevelConfigs[level].gatherDuration + allLevelConfigs[level].attackDuration;

    public override int level
    {
        get;
        set
        {
            field = value;
            if (value >= levelCount) return;
            var config = allLevelConfigs[value];
            waveHelper.init(config.gatherDuration, config.damage, Looks, Owner);
        }
    }

    public override void init()
    {
        level = 0;
        waveHelper.SetHeavyWaveItemParent(game.getLevelRoot(LevelRootType.sword)!);
    }

    public override void prepare()
    {
        App.Current.Journal.Info("BossHeavySwordWave prepare");
        base.prepare();
    }

    public override void reset()
    {
        base.reset();
        attackCoro?.Stop();
        waveHelper.Broken();
    }

    protected override void Update()
    {
        if (isAttacking) waveHelper.gatherUpdate(Time.Delta);
    }

    protected override IEnumerator<Wait> CoAttack()
    {
        var config = allLevelConfigs[level];
        waveHelper.gatherBegin(game.hero!.getFootPos());
        yield return Wait.Seconds(config.gatherDuration + config.delayAttack);
        TurnOnShield(config.shieldInitial, config.shieldDuration);
        Owner.PlayAttackEnd(skillName);
        waveHelper.gatherEnd();
        yield return Wait.Seconds(config.attackDuration + waitAttackEnd);
        completeAttack();
        reset();
    }

    /// <summary>Protects the master with a shield that has this much health and lasts for this many seconds.</summary>
    public void TurnOnShield(float health, float lifeTime)
    {
        _SwordShield.Object.Active = true;
        if (_SwordShield.isOn) TurnOffShield();
        (_SwordShield.IsHasReboundState, _SwordShield.maxHealth, _SwordShield.lifeTime) = (false, health, lifeTime);
        _SwordShield.turnOn(-1);
    }

    public void TurnOffShield() => _SwordShield.turnOff(isBroken: false);
}
