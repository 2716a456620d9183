using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Skill of the corrupted monk, a boss: he lifts a rock as large as a house out of the ground and throws it. Enough damage within
/// some seconds interrupts him, and so does breaking the rock before he throws it.
/// </summary>
public sealed class SummonStoneSkill : ErosionMonkBaseSkill
{
    /// <summary>Settings for one level of the skill.</summary>
    public sealed class LevelConfig
    {
        /// <summary>Speed of the thrown rock, in world units per second.</summary>
        public float StoneSpeed = 15;
    }

    const float StaggerTime = .8f;

    [Authored] readonly LevelConfig[] _LevelConfigs = [];
    [Authored] readonly SceneObject _WeaponPoint = null!;
    [Authored] readonly float _SpawnDelay = .8f, _FireDelay = .5f;
    [Authored] readonly float _BreakTime = 4, _BreakDamage = 100; // this much damage within so many seconds interrupts him

    LevelConfig config = null!;
    HugeStoneWeapon? currentStoneWeapon;
    double windowEnd;
    int accumDamage;

    /// <summary>Always Stone.</summary>
    public override ErosionMonkSkillName SkillName => ErosionMonkSkillName.Stone;

    /// <summary>Always true: enough damage in the first seconds of the skill interrupts it.</summary>
    public override bool CanBeStopped => true;

    /// <summary>
    /// Sets the level, from 0. Side effect: damage can't interrupt the monk until his next preparation. If there is no such
    /// level, only logs an error.
    /// </summary>
    public override void SetLevel(int level)
    {
        if (settingsOf(_LevelConfigs, level, "巨石召唤技能配置等级越界") is not { } found) return;
        (config, windowEnd) = (found, 0);
    }

    /// <summary>Starts the preparation: the monk lifts the rock out of the ground. For some seconds from now on, damage can interrupt him.</summary>
    public override void Prepare()
    {
        windowEnd = Time.Now + _BreakTime;
        StartRoutine(CoSummon());
    }

    IEnumerator<Wait> CoSummon()
    {
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill03_Stone_XuLi);
        Boss.Body.Play("summonReady");
        yield return Wait.Seconds(_SpawnDelay);
        currentStoneWeapon = (HugeStoneWeapon?)game.enemyWeaponManager.GenerateWeapon(WeaponType.HugeStoneWeapon, _WeaponPoint.Position2D,
            0, Team.enemySide, Boss);
        if (currentStoneWeapon is not null) currentStoneWeapon.OnDeath = OnStoneDeath;
        Boss.OnPrepareEnd();
    }

    /// <summary>
    /// Throws the rock at the hero, and reports the end of the attack when the rock should have arrived. If the rock is gone or
    /// the hero isn't in play, nothing happens; the monk's state machine ends the attack after 15 seconds.
    /// </summary>
    public override void Attack() => StartRoutine(CoAttack());

    IEnumerator<Wait> CoAttack()
    {
        if (hero is null || currentStoneWeapon is not { hasInit: true } stone) yield break;
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill03_Stone_Atk);
        Boss.Body.Play("summonAttack", loops: false);
        yield return Wait.Seconds(_FireDelay);
        var target = hero.getAimPos().AsVector2();
        float seconds = Vector2.Distance(target, stone.Object.Position2D) / config.StoneSpeed;
        stone.Fire(target, config.StoneSpeed);
        yield return Wait.Seconds(seconds);
        Boss.OnAttackEnd();
    }

    // ---- interrupted

    /// <summary>
    /// Interrupts the monk once he has taken enough damage. Only damage in the first seconds after the start of a preparation
    /// counts. It is added up over several preparations.
    /// </summary>
    public override void onHurt(int damage)
    {
        if (Time.Now >= windowEnd) return;
        accumDamage += damage;
        if (accumDamage < _BreakDamage) return;
        (accumDamage, windowEnd) = (0, 0);
        Boss.TriggerBroken();
    }

    void OnStoneDeath(BaseWeapon stone)
    {
        if (!stone.IsFired) Boss.TriggerBroken();
    }

    /// <summary>Interrupts the skill: destroys the rock, lets the monk stagger, and reports that he has recovered.</summary>
    public override void Broken()
    {
        sound.PlaySoundEvent(SoundEvents.Stop_WuSeng_Skill03_Stone_XuLi);
        Stop();
        StartRoutine(CoStagger());
    }

    IEnumerator<Wait> CoStagger()
    {
        Boss.Body.Play("hit", loops: false);
        yield return Wait.Seconds(StaggerTime);
        Boss.OnBrokenEnd();
    }

    /// <summary>Ends the skill at once, without a report to the monk, and destroys the rock, even if it is already flying.</summary>
    public override void Stop()
    {
        base.Stop();
        if (currentStoneWeapon is { hasInit: true, CurrentHealth: > 0 }) currentStoneWeapon.DestroySelf();
        currentStoneWeapon = null;
    }
}
