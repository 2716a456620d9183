using static Vorlane.SoundController;

namespace Vorlane;

/// Its lives, and the hits that it deals out for them.
public sealed partial class Sword
{
    /// Hits that it still bears: a light sword breaks on the first, a heavy one bears some. Whoever takes it for the first time sets them anew.
    public int lifeLeft { get; private set; }
    int maxLives;
    Holder livesSetBy; // who has set them

    int damage;
    bool shootSaturation; // spends just as many lives as its target needs to fall
    int livesToSpend;

    float shootReboundDegree, shootReboundForce, dragReboundFrce;

    void resetDamage() => setDamage(swordData.damage, false);
    public void setDamage(int damage, bool shootSaturation) => (this.damage, this.shootSaturation) = (damage, shootSaturation);

    /// Until somebody else takes it.
    public void limitDamage(float maxDamage) => damage = (int)Math.Min(damage, maxDamage);

    public void setHeavyReboundParam(float shootReboundDegree, float shootReboundForce, float dragReboundFrce) =>
        (this.shootReboundDegree, this.shootReboundForce, this.dragReboundFrce) = (shootReboundDegree, shootReboundForce, dragReboundFrce);

    bool isSaturated => isHeavy && shootSaturation && isInState<ShootState>();

    // ---- hits

    public bool canHurtObject(int instanceID, object? extraData)
    {
        if (curTeam == Team.neutral || isInState<FreezeState>()) return false;
        if (!isVirtual && extraData is false) return false;
        if (getFirstColliderInOneFrame("Common")?.owner is not { } first || first.Object.Id == instanceID) return true;
        return first is not Shield || first.curTeam == curTeam; // a shield in front protects who stands behind it
    }

    /// selfLife: float.MaxValue from one who counts no lives.
    public DamageInfo getDamage(float selfLife)
    {
        livesToSpend = 0;
        var hit = DamageInfo.OfSword(curTeam, damage) with { OtherPos = Object.Position2D };
        return isSaturated ? hit with { damage = calculSaturationDamage(selfLife, hit.damage) } : hit;
    }

    /// Just enough to kill, a life for each share of it.
    int calculSaturationDamage(float healthLife, int baseDamage)
    {
        if (healthLife <= 0 || lifeLeft <= 0) return 0;
        int livesNeeded = healthLife == float.MaxValue ? 1 : (int)MathF.Ceiling(healthLife / DamageInfo.ByHerPower(baseDamage));
        livesToSpend = livesNeeded;
        return baseDamage * Math.Min(lifeLeft, livesNeeded);
    }

    public void afterHurtObject(int instanceID)
    {
        if (livesToSpend <= 0 || CurHolder != Holder.Hero || !isHeavy || !shootSaturation || lifeLeft <= 0) return;
        for (int i = 1; i <= livesToSpend; i++) showLostLife(lifeLeft - i);
        lifeLeft -= livesToSpend;
        if (lifeLeft == 1) appearance.setFragileLook(true);
        if (lifeLeft <= 0) breakApart();
    }

    // ---- lives

    public void setMaxLife(int maxLife, Holder holder)
    {
        if (holder != livesSetBy) (lifeLeft, livesSetBy) = (maxLife, holder);
        maxLives = maxLife;
        if (holder == Holder.Hero) swordEffect.showHeavyMaxWords(maxLife, lifeLeft);
        else swordEffect.hideHeavyWords();
        if (isHeavy) appearance.setFragileLook(lifeLeft == 1 && livesSetBy is Holder.None or Holder.Hero);
    }

    public void showLives(SwordStreamUI display)
    {
        display.setHLifeCount(maxLives);
        for (int i = 0; i < lifeLeft; i++) display.setHLifeValue(i, 1);
    }

    void showLostLife(int index)
    {
        UI_HeroSkillTips.Current?.swordStreamUI?.setHLifeValue(index, 0);
        swordEffect.setHeavyBreakWords(index);
    }

    /// It has struck something; nobody sees a hit on a shield.
    void reduceLife(bool playHitVFX, MaterialType materialType, BaseActor? target = null)
    {
        if (!hasInit) return;
        sound.PlaySwordHit(materialType, type, isInState<ShootState>(), Object);
        if (!isSaturated) loseLife();
        if (playHitVFX) showHit(target);
        ExplodeFire();
        if (lifeLeft <= 0) breakApart();
        else if (isHeavy) heavyRebound();
        if (isHeavy) shakeCamera();
    }

    void loseLife()
    {
        if (isHeavy && CurHolder == Holder.Hero) showLostLife(lifeLeft - 1);
        if (isHeavy && lifeLeft == 2) appearance.setFragileLook(true);
        lifeLeft--;
        if (isVirtual) sound.PlaySwordHit(MaterialType.Buff, SwordType.lightSword, true, Object);
    }

    /// Off before anything else: no second hit in the same frame.
    void breakApart()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        if (isHeavy) sound.PlaySoundEvent(SoundEvents.Play_HeavySowrdBroken, Object);
        send(SwordEvent.ID.dead);
    }

    void heavyRebound()
    {
        float angle = App.Current.Random.Range(0, 4) < 2 ? -shootReboundDegree : shootReboundDegree;
        var direction = MathUtil.rotateByAngle(-directionOf(getSpeed()), angle);
        bodies.pulledBody.AddImpulse(direction * (isInState<ShootState>() ? shootReboundForce : dragReboundFrce));
    }

    // ---- enemies' heavy swords break under the player's

    const int EnemyHeavySwordLife = 10;
    int enemyHeavySowrdLife = EnemyHeavySwordLife;

    public void resetEnemyHeavySowrdLife() => enemyHeavySowrdLife = EnemyHeavySwordLife;

    void enemyHeavySwordCollision(SwordToSwordCollision other)
    {
        if (other.team != Team.playerSide || curTeam != Team.enemySide) return;
        enemyHeavySowrdLife -= other.type switch
        {
            SwordType.lightSword or SwordType.virtualSword => 2,
            SwordType.lightWaveSword => 3,
            SwordType.lightUltimaSword => 4,
            SwordType.heavySword or SwordType.heavyWaveSword or SwordType.heavyUltimaSword => 10,
            _ => 0,
        };
        if (enemyHeavySowrdLife <= 0) breakApart();
    }

    // ---- the end

    public void collideAndDisappear() => send(SwordEvent.ID.dead);

    /// By an enemy who walks over it while it is nobody's.
    public void treadDown()
    {
        if (curTeam == Team.neutral && (isInState<FreeState>() || isInState<FreezeState>())) dissolve();
    }

    void dissolve()
    {
        spawnEffect(isVirtual ? VFXType.swordVirtualHit : VFXType.swordNeutralDestory, getBodyPos(), default)?.playOnce(0, null, true);
        collideAndDisappear();
    }

    void doDie()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        DisponseFire();
        if (isHeavy) spawnEffect(VFXType.HeavySword_Broken, Object.Position, swordHead.Velocity)?.playOnce(1.5f, null, true);
        StartRoutine(CoDispose());
    }

    IEnumerator<Wait> CoDispose()
    {
        yield return Wait.Frame;
        dispose();
    }

    // ---- fire

    public bool IsBurning { get; private set; }

    public void GenerateFire()
    {
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_FuMo, Object);
        IsBurning = true;
    }

    /// A light sword does it once, a heavy one at every hit.
    public void ExplodeFire()
    {
        if (!IsBurning) return;
        game.enemyWeaponManager.GenerateExplodeBullet(Object.Position2D, 0, Team.playerSide);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_Bao, Object);
        if (!isHeavy) DisponseFire();
    }

    public void DisponseFire() => IsBurning = false;
}
