namespace Vorlane;

/// <summary>A blade of the heavy wave skill. It shoots up from the ground, stands for a while and cuts whatever touches it.</summary>
public sealed class HeavySwordWaveItem : SkillBlade
{
    const float APPEAR_DURATION = 1, DISAPPEAR_DURATION = 1, RiseTime = .3f, LongEnough = 100;

    /// <summary>Colour over the jade of the blade if an enemy uses it against the hero.</summary>
    [Authored] readonly Color hostileTone = Color.White;

    Action<HeavySwordWaveItem> disponseAction = null!;
    Routine? lifeCycleCo;
    VFXActor? loopVFX;
    int level;

    /// <summary>Always heavyWaveSword.</summary>
    public override SwordType type => SwordType.heavyWaveSword;

    /// <summary>Direction in which the blade points. The blade doesn't move.</summary>
    public override Vector2 moveDir => Object.Up;

    /// <summary>
    /// Prepares the blade. damage: damage of each hit. disponseAction: called when the blade has vanished, to return it to its
    /// pool. isBurn: if true, this call also triggers an explosion of fire at the blade.
    /// </summary>
    public void Setup(int damage, Action<HeavySwordWaveItem> disponseAction, bool isBurn)
    {
        init();
        (this.damage, this.disponseAction) = (damage, disponseAction);
        setBurning(isBurn);
        ExplodeFire();
    }

    /// <summary>
    /// Raises the blade, and lets it vanish after it has stood for lifeTime seconds. The level, counted from 0, selects its appearance.
    /// </summary>
    public void SetAutoDisponse(int level, float lifeTime)
    {
        this.level = level;
        lifeCycleCo = StartRoutine(live(lifeTime));
    }

    IEnumerator<Wait> live(float lifeTime)
    {
        setCutting(true);
        show(VFXType.swordHeavyWaveAppear01)?.playOnce(APPEAR_DURATION, null, true);
        yield return Wait.Seconds(RiseTime);
        loopVFX = show(VFXType.swordHeavyWaveLoop01);
        loopVFX?.playOnce(LongEnough, null, true);
        yield return Wait.Seconds(lifeTime);
        StartRoutine(vanish());
    }

    IEnumerator<Wait> vanish()
    {
        setCutting(false);
        loopVFX?.die();
        loopVFX = null;
        show(VFXType.swordHeavyWaveDead01)?.playOnce(DISAPPEAR_DURATION, null, true);
        yield return Wait.Seconds(DISAPPEAR_DURATION);
        unInit();
        disponseAction(this);
    }

    /// <summary>Lets the blade vanish, since it can't stand in a gravity field.</summary>
    public override void CatchByGravityField()
    {
        lifeCycleCo?.Stop();
        StartRoutine(vanish());
    }

    /// <summary>Shows an effect of the blade. The first type is that of level 0; those of the other levels follow it.</summary>
    VFXActor? show(VFXType first)
    {
        var effect = game.vfxManager.generateVFX(first + level, null, Object.Position, default);
        if (curTeam == Team.enemySide) effect?.setTint(hostileTone);
        return effect;
    }

    /// <summary>Shakes the camera when the blade hits an enemy or a mechanism.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.type is ColliderType.enemy or ColliderType.gear) CameraManager.instance?.ShakeCamera();
    }
}
