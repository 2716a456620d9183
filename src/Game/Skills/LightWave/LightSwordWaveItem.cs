using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// A flying blade of the light wave skill. It passes through the targets that it cuts and loses one level with each, until
/// nothing of it is left.
/// </summary>
public sealed class LightSwordWaveItem : SkillBlade
{
    /// <summary>The effect of each level, the lowest first.</summary>
    [Authored] readonly SceneObject[] levelVFX = [];

    LightSwordWaveConfig config = null!;
    int curLevel;

    /// <summary>Always lightWaveSword.</summary>
    public override SwordType type => SwordType.lightWaveSword;

    /// <summary>
    /// Sends the blade in the direction that it points to. level is the one that it has reached, counted from 1. config gives its
    /// speed, and its damage at each level.
    /// </summary>
    public void shoot(LightSwordWaveConfig config, int level)
    {
        const float far = 1000;
        (this.config, curLevel) = (config, level);
        showLevel();
        Object.MoveTo(Object.Position2D + Object.Right * far, speed: config.shootSpeed).Ease(Ease.Linear).InPhysicsStep().OnComplete(doDie);
    }

    void showLevel()
    {
        for (int i = 0; i < levelVFX.Length; i++) levelVFX[i].Active = i == curLevel - 1;
    }

    /// <summary>
    /// Returns the damage for the blade's current level. Call it once for each hit, because critical hits are random. selfLife
    /// has no effect.
    /// </summary>
    public override DamageInfo getDamage(float selfLife) =>
        DamageInfo.FromSword(curTeam, config.waveItemLevelInfo[curLevel - 1].damage) with { OtherPos = Object.Position2D };

    // ---- hits

    /// <summary>Loses a level at each enemy, shield, weapon or mechanism that the blade cuts. Ends at walls.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.curTeam == Team.playerSide) return;
        if (other.type == ColliderType.wall) doDie();
        else if (isCut(other)) StartRoutine(reduceLevel(other.owner?.getAimPos().AsVector2() ?? other.Object.Position2D, needThroughVFX: true));
    }

    static bool isCut(CollideAbility other) => other.type switch
    {
        ColliderType.enemy or ColliderType.shield => true,
        ColliderType.enemyWeapon => other.owner is BaseWeapon { ConfigData.isInvincible: false },
        ColliderType.gear => other.owner is DefenseCore or Slate,
        _ => false,
    };

    /// <summary>
    /// When the blade crosses a sword of the other side, lowers the blade's level by one, and with it the damage. After the last
    /// level, the blade vanishes.
    /// </summary>
    public override void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.team == curTeam || other.team == Team.neutral) return;
        if (other.type is SwordType.virtualSword or SwordType.lightSword or SwordType.heavySword
            or SwordType.lightUltimaSword or SwordType.heavyUltimaSword)
            StartRoutine(reduceLevel(Object.Position2D, needThroughVFX: false));
    }

    // The level is reduced a frame later, because the target still has to read the full damage.
    IEnumerator<Wait> reduceLevel(Vector2 otherPos, bool needThroughVFX)
    {
        ExplodeFire();
        sound.PlaySoundEvent(SoundEvents.Play_JianQiBo_hit);
        yield return Wait.Frame;
        if (!hasInit) yield break;
        curLevel--;
        if (curLevel <= 0)
        {
            show(VFXType.lightSwordWaveHitDisappear, (otherPos + Object.Position2D) / 2);
            doDie();
            yield break;
        }
        if (needThroughVFX) show(VFXType.lightSwordWaveHitThrough, (otherPos + Object.Position2D) / 2);
        showLevel();
    }

    void show(VFXType effect, Vector2 position) =>
        game.vfxManager.generateVFX(effect, null, new(position, 0), Object.Right)?.playOnce(1.5f, null, true);

    /// <summary>Called when the blade enters a gravity field. The blade vanishes with an effect.</summary>
    public override void CatchByGravityField()
    {
        sound.PlaySoundEvent(SoundEvents.Play_JianQiBo_hit);
        show(VFXType.lightSwordWaveHitDisappear, Object.Position2D);
        doDie();
    }

    void doDie()
    {
        DisponseFire();
        setCutting(false);
        dispose();
    }
}
