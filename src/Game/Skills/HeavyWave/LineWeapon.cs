using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The cannon of the hero's shield, which shoots back when an enemy hits the shield. It first shows the line along which it will
/// fire, then strikes once across the whole view.
/// </summary>
public sealed class LineWeapon : SkillBlade
{
    const float LINE_AIM_DURATION = 1.5f, LINE_Shoot_DURATION = 1.4f, LINE_SHOOT_COLLIDEDURATION = .2f;

    /// <summary>Called with the cannon's object when the attack is over, to return it to its pool.</summary>
    public Action<SceneObject>? DisponseSelfAction;

    bool toRight;

    /// <summary>Always none: the cannon doesn't collide like a sword.</summary>
    public override SwordType type => SwordType.none;

    /// <summary>Sets the damage of the shot.</summary>
    public void SetDamage(int damage) => this.damage = damage;

    /// <summary>
    /// Aims for 1.5 seconds, then fires once along a horizontal line across the whole view. startPos: despite its name, the
    /// position of the enemy that is shot at. level: selects the appearance, counted from 0.
    /// </summary>
    public void Fire(Vector2 startPos, int level)
    {
        init();
        setCutting(false);
        toRight = startPos.X >= game.hero!.Object.Position2D.X;
        Object.Position2D = startPos with { X = CameraManager.instance!.mainCamera.View.Center.X };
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
