using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Skill of the corrupted monk, a boss: he lifts a rock as large as a house out of the ground and throws it. Enough damage in
/// time interrupts him, and so does breaking the rock before he throws it.
/// </summary>
public sealed class SummonStoneSkill : ErosionMonkBaseSkill
{
    /// <summary>The speed of the thrown rock at one level of the skill, in world units per second.</summary>
    public sealed class LevelConfig { public float StoneSpeed = 15; }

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

    /// <summary>Always true: see <see cref="onHurt"/>.</summary>
    public override bool CanBeStopped => true;

    /// <summary>Sets the level, from 0. From now on damage can't interrupt the monk until he prepares again.</summary>
    public override void SetLevel(int level)
    {
        if (settingsOf(_LevelConfigs, level, "巨石召唤技能配置等级越界") is not { } found) return;
        (config, windowEnd) = (found, 0);
    }

    /// <summary>Lifts the rock out of the ground. From now on damage can interrupt the monk, for some seconds.</summary>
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

    /// <summary>Throws the rock at the hero. The attack is over when the rock should have arrived. Does nothing if the rock is gone.</summary>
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
    /// Adds up the damage that the monk takes in the seconds after he began to prepare; enough of it interrupts him. A sum that
    /// wasn't enough is kept for the next time.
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

    /// <summary>Destroys the rock and lets the monk stagger.</summary>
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

    /// <summary>Ends the skill and destroys the rock, even if it is already flying.</summary>
    public override void Stop()
    {
        base.Stop();
        if (currentStoneWeapon is { hasInit: true, CurrentHealth: > 0 }) currentStoneWeapon.DestroySelf();
        currentStoneWeapon = null;
    }
}
