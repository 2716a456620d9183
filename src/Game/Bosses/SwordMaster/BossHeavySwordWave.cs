namespace Vorlane.SwordMaster;

/// <summary>
/// Skill of the sword master, a boss: light gathers over the hero and narrows; then blades shoot up from the ground there, and a
/// shield protects the master.
/// </summary>
public sealed class BossHeavySwordWave : BossSkill
{
    const int Looks = 2; // visuals of the blades: as those of the hero's wave at this level

    /// <summary>Settings for one level of the skill.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>
        /// gatherDuration: seconds for which the light narrows. delayAttack: seconds from then until the blades appear.
        /// attackDuration: seconds from then until the attack ends.
        /// </summary>
        public float gatherDuration = 2, delayAttack = .2f, attackDuration = 1;

        /// <summary>shieldInitial: health of the master's shield. shieldDuration: seconds for which it lasts.</summary>
        public float shieldInitial = 300, shieldDuration = 5;

        /// <summary>Damage of each blade.</summary>
        public int damage;
    }

    [Authored] readonly float waitAttackEnd = 1.2f;
    [Authored] readonly HeavyWaveHelper waveHelper = null!;
    [Authored] readonly SwordShield _SwordShield = null!;
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    /// <summary>Always heavySwordWave.</summary>
    public override SkillName skillName => SkillName.heavySwordWave;
    protected override int levelCount => allLevelConfigs.Length;
    protected override string displayName => "重剑波";

    /// <summary>Returns the approximate duration of the attack in seconds.</summary>
    public override float getAttackTime() => allLevelConfigs[level].gatherDuration + allLevelConfigs[level].attackDuration;

    /// <summary>
    /// Level of the skill, from 0: index of the settings that the skill uses. Set it before each use, because this also passes
    /// the new settings on to the blades.
    /// </summary>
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

    /// <summary>Gets the skill ready for use at level 0.</summary>
    public override void init()
    {
        level = 0;
        waveHelper.SetHeavyWaveItemParent(game.getLevelRoot(LevelRootType.sword)!);
    }

    /// <summary>Logs the call, and starts the preparation as for any skill.</summary>
    public override void prepare()
    {
        App.Current.Journal.Info("BossHeavySwordWave prepare");
        base.prepare();
    }

    /// <summary>Stops the skill, in any phase, and removes the gathering light. Blades and shield that have appeared stay.</summary>
    public override void reset()
    {
        base.reset();
        attackRoutine?.Stop();
        waveHelper.Broken();
    }

    /// <summary>Lets the light narrow while the attack goes on.</summary>
    protected override void Update()
    {
        if (isAttacking) waveHelper.gatherUpdate(Time.Delta);
    }

    /// <summary>Routine that gathers the light over the hero's position, then raises the master's shield and lets the blades shoot up.</summary>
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

    /// <summary>
    /// Protects the master with a shield that has this much health and lasts for this many seconds. Replaces a shield that is
    /// still up.
    /// </summary>
    public void TurnOnShield(float health, float seconds)
    {
        _SwordShield.Object.Active = true;
        if (_SwordShield.isOn) TurnOffShield();
        (_SwordShield.IsHasReboundState, _SwordShield.maxHealth, _SwordShield.lifeTime) = (false, health, seconds);
        _SwordShield.turnOn(-1);
    }

    /// <summary>Removes the master's shield.</summary>
    public void TurnOffShield() => _SwordShield.turnOff(isBroken: false);
}
