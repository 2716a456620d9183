using static Vorlane.SoundController;

namespace Vorlane;

/// A cannon with which the shield answers: it shows its line, then strikes along it from border to border.
public sealed class LineWeapon : SkillBlade
{
    const float LINE_AIM_DURATION = 1.5f, LINE_Shoot_DURATION = 1.4f, LINE_SHOOT_COLLIDEDURATION = .2f;

    /// Told when it is over.
    public Action<SceneObject>? DisponseSelfAction;

    bool toRight;

    public override SwordType type => SwordType.none;

    public void SetDamage(int damage) => this.damage = damage;

    /// At the height of that place, over the whole picture. It is seen to leave her ring towards it.
    public void Fire(Vector2 startPos, int level)
    {
        init();
        setCutting(false);
        toRight = startPos.X >= game.hero!.Object.Position2D.X;
        Object.Position2D = startPos with { X = CameraManager.instance!.mainCamera.View.Middle.X };
        StartRoutine(DelayToDispose(level));
    }

    IEnumerator<Wait> DelayToDispose(int level)
    {
        show(VFXType.LineWeaponAim, LINE_AIM_DURATION);
        sound.PlaySoundEvent(SoundEvents.Play_JianQiPao_Notice);
        yield return Wait.Seconds(LINE_AIM_DURATION);
        show(VFXType.LineWeaponShoot01 + level, LINE_Shoot_DURATION);
        sound.PlaySoundEvent(SoundEvents.Play_JianQiPao_Boom);
        setCutting(true);
        yield return Wait.Seconds(LINE_SHOOT_COLLIDEDURATION);
        setCutting(false);
        yield return Wait.Seconds(LINE_Shoot_DURATION - LINE_SHOOT_COLLIDEDURATION);
        unInit();
        DisponseSelfAction?.Invoke(Object);
    }

    void show(VFXType effect, float duration) => game.vfxManager
        .generateVFX(effect, null, Object.Position with { X = game.hero!.Object.Position2D.X }, toRight ? Vector2.UnitX : -Vector2.UnitX)
        ?.playOnce(duration, null, true);
}
