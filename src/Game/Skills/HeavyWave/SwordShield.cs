using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The dome of light that protects its owner for a while after the heavy wave skill. If an enemy hits the hero's dome in its
/// first moments, cannons shoot back.
/// </summary>
public sealed class SwordShield : Component
{
    [Authored] readonly Shield shield = null!;

    /// <summary>Effects of the dome while it rises (appearVFX), stands (loopVFX), fades (disappearVFX) and breaks (breakVFX).</summary>
    [Authored] readonly SceneObject appearVFX = null!, loopVFX = null!, disappearVFX = null!, breakVFX = null!;

    /// <summary>Plays for as long as the dome would answer a hit. The dome closes just before that time ends.</summary>
    [Authored] readonly BlackHoleControlNew? appearControl;
    [Authored] readonly float disappearDuration = 2, breakDuration = 1.5f;

    /// <summary>Visible while the dome would answer a hit.</summary>
    [Authored] readonly SceneObject? _ReboundStateFlag;

    /// <summary>
    /// True if the dome surrounds the hero. The effects of hits then appear halfway between her and the attacker, otherwise at the attacker.
    /// </summary>
    [Authored] readonly bool isHero = true;

    readonly EventHelper eventHelper = new();
    Routine? turnOnCo;
    float timeSinceTurnOn, shieldProgressScale = 1, triggerReboundTime = .1f;
    int reboundWeaponDamage;
    bool isRebounded;

    static GamePlay game => GamePlay.instance!;

    /// <summary>True while the dome stands.</summary>
    public bool isOn => shield.isOn;

    /// <summary>True while the dome stands, and for 0.05 seconds afterwards.</summary>
    public bool heroDelayIsOn => shield.heroDelayIsOn;

    /// <summary>Damage that the dome withstands at full strength. Set it before turnOn.</summary>
    public float maxHealth { get => shield.maxHealth; set => shield.maxHealth = value; }

    /// <summary>Damage that the dome does to whatever touches it.</summary>
    public int shieldDamage { set => shield.shieldDamage = value; }

    /// <summary>Seconds for which the dome stands, counted from when it is raised.</summary>
    public float lifeTime { get; set; }

    /// <summary>True if the dome strikes back at the first enemy that hits it in its first moments. Only the hero's dome does that.</summary>
    public bool IsHasReboundState { get; set; }

    /// <summary>
    /// Sets how the dome shoots back at an enemy that hits it. reboundTime: for how many seconds after its rise the dome does
    /// that. reboundDamage: damage of each shot.
    /// </summary>
    public void Setup(float reboundTime, int reboundDamage) => (triggerReboundTime, reboundWeaponDamage) = (reboundTime, reboundDamage);

    bool isInReboundTime => IsHasReboundState && timeSinceTurnOn < triggerReboundTime;

    /// <summary>Puts the dome's Shield into play, and subscribes to its events.</summary>
    protected override void Wake()
    {
        shield.init();
        shield.shieldBroken += onShieldBroken;
        shield.shieldDisappear += onShieldDisappear;
        shield.shieldhit += onHit;
    }

    /// <summary>Unsubscribes from the dome's Shield, and takes it out of play.</summary>
    protected override void OnDestroyed()
    {
        shield.shieldBroken -= onShieldBroken;
        shield.shieldDisappear -= onShieldDisappear;
        shield.shieldhit -= onHit;
        if (shield.hasInit) shield.unInit();
    }

    void onShieldBroken() => turnOff(isBroken: true);
    void onShieldDisappear() => turnOff(isBroken: false);

    // ---- raising and lowering

    /// <summary>
    /// Raises the dome. initVal: how much damage the dome takes before it breaks, at most maxHealth. Any negative value stands
    /// for maxHealth.
    /// </summary>
    public void turnOn(float initVal)
    {
        (timeSinceTurnOn, isRebounded) = (0, false);
        (shield.recoverSpeed, shield.IsIngoreDamage) = (0, false);
        shield.turnOn(initVal);
        showFlag(IsHasReboundState);
        turnOnCo?.Stop();
        turnOnCo = StartRoutine(rise());
    }

    IEnumerator<Wait> rise()
    {
        const float overlap = .1f;
        appearVFX.Restart();
        if (appearControl is not null)
        {
            appearControl.play(triggerReboundTime + overlap);
            yield return Wait.Seconds(Math.Max(triggerReboundTime - overlap, 0));
        }
        if (!loopVFX.Active) loopVFX.Restart();
        yield return Wait.Seconds(.2f);
        appearVFX.Active = false;
    }

    /// <summary>Lowers the dome. If isBroken is true, it is shown breaking, otherwise fading.</summary>
    public void turnOff(bool isBroken)
    {
        turnOnCo?.Stop();
        appearVFX.Active = loopVFX.Active = false;
        StartRoutine(isBroken
            ? end(breakVFX, breakDuration, SoundEvents.Play_ZhongJianQi_JiSui)
            : end(disappearVFX, disappearDuration, SoundEvents.Play_ZhongJianQi_XiaoShi));
        shield.turnOff();
        endReboundTime();
    }

    static IEnumerator<Wait> end(SceneObject effect, float duration, SoundEvents sound)
    {
        effect.Restart();
        SoundController.Instance.PlaySoundEvent(sound);
        yield return Wait.Seconds(duration);
        effect.Active = false;
    }

    /// <summary>Lowers the dome when its time is over. Also ends the first moments, in which the dome strikes back at enemies that hit it.</summary>
    protected override void Update()
    {
        if (!isOn) return;
        timeSinceTurnOn += Time.Delta;
        if (timeSinceTurnOn > lifeTime) turnOff(isBroken: false);
        if (!isInReboundTime) endReboundTime();
    }

    void endReboundTime()
    {
        shield.IsIngoreDamage = false;
        showFlag(false);
    }

    void showFlag(bool shown)
    {
        if (_ReboundStateFlag is not null) _ReboundStateFlag.Active = shown;
    }

    // ---- hits

    void onHit(CollideAbility other)
    {
        if (isInReboundTime && !isRebounded)
        {
            shield.SetMaxHealth(maxHealth);
            setProgressScale(shieldProgressScale);
            shield.IsIngoreDamage = true;
            CacheAttackEnemy(other);
        }
        playHitVFX(other);
        eventHelper.fireEvent(CommonEvent.ID.onHeroHeavyShieldHit);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianQi_Dun_hit);
    }

    void playHitVFX(CollideAbility other)
    {
        var hero = game.hero!.getAimPos();
        var source = other.owner?.getAimPos() ?? other.Object.Position;
        var position = isHero ? (hero + source) / 2 : source;
        game.vfxManager.generateVFX(VFXType.swordHitCircle_HS, null, position, default)?.playOnce(0, null, true);
        game.vfxManager.generateVFX(VFXType.swordHitSparkle_HS, null, position, (hero - source).AsVector2())?.playOnce(1, null, true);
    }

    /// <summary>Sets the width of the bar that shows the dome's strength. 1 is the normal width.</summary>
    public void setProgressScale(float progressScale) => shield.resetProgressWidthScale(shieldProgressScale = progressScale);

    // ---- answering hits

    // Answers the attacker, or whoever threw the weapon. If there is nobody to answer, a later hit may still be answered.
    void CacheAttackEnemy(CollideAbility other)
    {
        var attacker = other.owner?.curTeam == Team.playerSide ? null : other.owner is BaseEnemy enemy ? enemy : other.owner?.owner;
        if (attacker is not { hasInit: true })
        {
            ZLog.error("找不到发射源，重剑气无法触发弹反！");
            return;
        }
        if (HeroSkillManager.Instance.curSkill is not HeavySwordWave skill) return;
        isRebounded = true;
        showFlag(false);
        loopVFX.Restart(); // its ring closes while it answers
        if (attacker.getMultipleAimPos() is not { Count: > 0 } aims) shootReboundWave(skill, attacker.getAimPos());
        else foreach (var point in pickLevelAims(aims, HeroSkillManager.Instance.GetSkillLatestLevel(skill.skillType))) shootReboundWave(skill,
            point);
    }

    /// <summary>Picks up to pickNum random points, none of them twice.</summary>
    static List<Vector3> pickLevelAims(List<Vector3> aims, int pickNum)
    {
        List<Vector3> left = [.. aims];
        while (left.Count > pickNum) left.RemoveAt(App.Current.Random.Range(0, left.Count));
        return left;
    }

    void shootReboundWave(HeavySwordWave skill, Vector3 point)
    {
        var cannon = skill.GetLineWeapon();
        cannon.DisponseSelfAction = skill.ReturnDragObjectToPool;
        cannon.SetDamage(reboundWeaponDamage);
        cannon.Fire(point.AsVector2(), skill.Level);
    }
}
