/*
 * Drives a Shield through its rise, its stand and its end, and adds the effects and sounds. turnOn
 * resets the state of the first moments and starts the shield, then Update counts its age. turnOff
 * is reached from Update once lifeTime has passed, or from the shield's own events when it breaks
 * or disappears. Hits come in through shieldhit, and the first early one refills the shield.
 */
using static Vorlane.SoundController;

namespace Vorlane;

/// The dome of sword light that the heavy wave raises. It ends after a while; a blow in its first moments does it no harm and makes it whole.
public sealed class SwordShield : Component
{
    [Authored] readonly Shield shield = null!;

    /// Shown as it rises, while it stands, when it fades and when it is broken.
    [Authored] readonly SceneObject appearVFX = null!, loopVFX = null!, disappearVFX = null!, breakVFX = null!;
    [Authored] readonly float disappearDuration = 2, breakDuration = 1.5f;

    [Authored] readonly float _TriggerReboundTime = .3f;

    readonly EventHelper _eventHelper = new();
    Routine? _turnOnCo;
    /// <summary>
    /// _shieldProgressScale keeps the last value given to setProgressScale, 1 until then, so that
    /// onHit can apply it again.
    /// </summary>
    float _TimeSinceTurnOn, _shieldProgressScale = 1;
    bool _IsRebounded;

    public bool isOn => shield.isOn;
    public bool heroDelayIsOn => shield.heroDelayIsOn;
    public float maxHealth { get => shield.maxHealth; set => shield.maxHealth = value; }
    public int shieldDamage { set => shield.shieldDamage = value; }

    /// Seconds that it stands.
    public float lifeTime { get; set; }

    /// Only the hero's has such a first moment.
    public bool IsHasReboundState { get; set; }

    /// <summary>
    /// The limit itself is outside: with .3, a hit at .29 seconds counts and one at .3 doesn't.
    /// </summary>
    bool isInReboundTime => IsHasReboundState && _TimeSinceTurnOn < _TriggerReboundTime;

    protected override void Wake()
    {
        shield.init();
        shield.shieldBroken += onShieldBroken;
        shield.shieldDisappear += onShieldDisappear;
        shield.shieldhit += onHit;
    }

    protected override void OnDestroyed()
    {
        // Unsubscribes before unInit, so that an event raised there can't start turnOff on a
        // component being destroyed.
        shield.shieldBroken -= onShieldBroken;
        shield.shieldDisappear -= onShieldDisappear;
        shield.shieldhit -= onHit;
        if (shield.hasInit) shield.unInit();
    }

    void onShieldBroken() => turnOff(isBroken: true);
    void onShieldDisappear() => turnOff(isBroken: false);

    // ---- up and down

    /// Below 0: full.
    public void turnOn(float initVal)
    {
        (_TimeSinceTurnOn, _IsRebounded) = (0, false);
        (shield.recoverSpeed, shield.IsIngoreDamage) = (0, false);
        shield.turnOn(initVal);
        // A rise still waiting from an earlier call would hide the new appearVFX too soon.
        _turnOnCo?.Stop();
        _turnOnCo = StartRoutine(rise());
    }

    IEnumerator<Wait> rise()
    {
        restart(appearVFX);
        restart(loopVFX);
        yield return Wait.Seconds(.2f);
        appearVFX.Active = false;
    }

    static void restart(SceneObject effect)
    {
        effect.Active = false;
        effect.Active = true;
    }

    public void turnOff(bool isBroken)
    {
        _turnOnCo?.Stop();
        appearVFX.Active = loopVFX.Active = false;
        // The routine isn't kept in _turnOnCo, so a turnOn soon afterwards doesn't cut the ending
        // effect short.
        StartRoutine(isBroken
            ? end(breakVFX, breakDuration, SoundEvents.Play_ZhongJianQi_JiSui)
            : end(disappearVFX, disappearDuration, SoundEvents.Play_ZhongJianQi_XiaoShi));
        shield.turnOff();
        shield.IsIngoreDamage = false;
    }

    static IEnumerator<Wait> end(SceneObject effect, float duration, SoundEvents sound)
    {
        restart(effect);
        SoundController.Instance.PlaySoundEvent(sound);
        yield return Wait.Seconds(duration);
        effect.Active = false;
    }

    protected override void Update()
    {
        if (!isOn) return;
        _TimeSinceTurnOn += Time.Delta;
        if (_TimeSinceTurnOn > lifeTime) turnOff(isBroken: false);
        // Ends the immunity that onHit grants. After a hit at .1 seconds it lasts about .2 more,
        // until the first frame at or past .3.
        if (!isInReboundTime) shield.IsIngoreDamage = false;
    }

    // ---- hits

    void onHit(CollideAbility other)
    {
        // _IsRebounded limits the refill to one for each turnOn; further early hits only send the
        // event and play the sound.
        if (isInReboundTime && !_IsRebounded)
        {
            _IsRebounded = shield.IsIngoreDamage = true;
            shield.SetMaxHealth(maxHealth);
            setProgressScale(_shieldProgressScale);
        }
        _eventHelper.fireEvent(CommonEvent.ID.onHeroHeavyShieldHit);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianQi_Dun_hit);
    }

    public void setProgressScale(float progressScale) => shield.resetProgressWidthScale(_shieldProgressScale = progressScale);
}
