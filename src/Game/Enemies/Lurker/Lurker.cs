using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A swordsman behind a fence of swords that only heavy swords get through. He lowers the fence to attack: then blades break out
/// of the ground below his target.
/// </summary>
public sealed class Lurker : LurkingEnemy
{
    // Longest random delay of an attack, in seconds.
    const float LongestStagger = .1f, DieTime = .25f;

    [Authored] readonly Shield swordShield = null!;

    // The blades that break out of the ground at the marked place.
    [Authored] readonly BaseWeapon attackWeapon = null!;
    [Authored] readonly Collider swordCollider = null!;
    [Authored] readonly SceneObject marker = null!;

    // Tint of the blades' effects.
    [Authored] readonly Color eruptionTone = Color.White;

    // Whether he acts on the beat. If false, he waits for a director.
    [Authored] readonly bool onTurnEnable = true;

    // The moving ground of the level, if it has any: he then marks the piece that the hero stands on.
    MovementGroundRoot? movementGear;

    /// <summary>Seconds from the start of the warning until he lowers the fence of swords: always .8.</summary>
    protected override float guardDropDelay => .8f;

    /// <summary>Puts the swordsman into play. He acts on the beat, unless content makes him wait for the level's script.</summary>
    public override void init()
    {
        equip(swordShield);
        equip(attackWeapon);
        movementGear = game.levelManager.getLevelGears()?.OfType<MovementGroundRoot>().FirstOrDefault();
        base.init();
        setOnTurnEnable(onTurnEnable);
    }

    /// <summary>Raises or lowers the fence of swords.</summary>
    protected override void turnShield(bool isOn)
    {
        if (isOn) swordShield.turnOn(-1);
        else swordShield.turnOff();
    }

    /// <summary>Shows or hides the mark on the ground: at target, or where the hero stands if that is null.</summary>
    protected override void turnMarker(bool isOn, SceneObject? target)
    {
        marker.Active = false;
        if (!isOn || firstCharge) return;
        var position = target?.Position2D ?? movementGear?.getCurrentGround()?.getGroundStandPos() ?? getOneTarget()?.getFootPos();
        if (position is { } point) marker.Get<Rooted>()!.PlaceAt(point);
    }

    /// <summary>Shows the effects that warn of the attack, and a flash.</summary>
    public override void PlayPrepareEffect()
    {
        base.PlayPrepareEffect();
        showAttackFlash(VFXType.LurkerAttack);
    }

    VFXActor? erupt(VFXType effect)
    {
        var shown = game.vfxManager.generateVFX(effect, null, attackWeapon.Object.Position, default);
        shown?.setTint(eruptionTone);
        return shown;
    }

    /// <summary>
    /// Routine of the attack: blades break out of the ground at the marked place. Doesn't raise the fence of swords again, except
    /// while a director controls him. staggered: if true, the attack begins after a short random delay.
    /// </summary>
    protected override IEnumerator<Wait> attackProcess(bool staggered)
    {
        if (staggered) yield return Wait.Seconds(App.Current.Random.Range(0, LongestStagger));
        animation!.Play("strike", loops: false);
        yield return Wait.Seconds(.6f);
        var position = marker.Position2D;
        turnMarker(false, null);
        swordCollider.Enabled = false;
        attackWeapon.Get<Rooted>()!.PlaceAt(position);
        showAttackFlash(VFXType.LurkerAttack);
        erupt(VFXType.swordHeavyWaveAppear01)?.playOnce(1, null, true);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianLing_atk);
        yield return Wait.Seconds(.3f);
        swordCollider.Enabled = true;
        erupt(VFXType.swordHeavyWaveLoop01)?.playOnce(.6f, null, true);
        yield return Wait.Seconds(.6f);
        swordCollider.Enabled = false;
        erupt(VFXType.swordHeavyWaveDead01)?.playOnce(.5f, null, true);
        yield return Wait.Seconds(.5f);
        attackWeapon.Object.Active = false;
        if (!isOnTurnEnabled) turnShield(true); // while a director controls him, no state does this
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    /// <summary>Removes mark and fence, plays the death and removes the swordsman.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        turnMarker(false, null);
        turnShield(false);
        return CoPlayDeath(VFXType.LurkerDeath, DieTime, SoundEvents.Play_Monster_Sfx_Die);
    }
}
