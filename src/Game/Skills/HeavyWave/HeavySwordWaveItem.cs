namespace Vorlane;

/// A blade of light that shoots up from the ground, stands for a while and cuts whoever touches it.
public sealed class HeavySwordWaveItem : SkillBlade
{
    const float APPEAR_DURATION = 1, DISAPPEAR_DURATION = 1, RiseTime = .3f, LongEnough = 100;

    /// What lies over its jade when it is raised against the hero.
    [Authored] readonly Color hostileTone = Color.White;

    Action<HeavySwordWaveItem> disponseAction = null!;
    Routine? lifeCycleCo;
    VFXActor? loopVFX;
    int level;

    public override SwordType type => SwordType.heavyWaveSword;
    public override Vector2 moveDir => Object.Up;

    /// disponseAction: takes it back when it is over.
    public void Setup(int damage, Action<HeavySwordWaveItem> disponseAction, bool isBurn)
    {
        init();
        (this.damage, this.disponseAction) = (damage, disponseAction);
        burn(isBurn);
        ExplodeFire();
    }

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

    /// It cannot stand in one.
    public override void CatchByGravityField()
    {
        lifeCycleCo?.Stop();
        StartRoutine(vanish());
    }

    /// first: as it looks at level 0.
    VFXActor? show(VFXType first)
    {
        var effect = game.vfxManager.generateVFX(first + level, null, Object.Position, default);
        if (curTeam == Team.enemySide) effect?.setTone(hostileTone);
        return effect;
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.type is ColliderType.enemy or ColliderType.gear) CameraManager.instance?.ShakeCamera();
    }
}
