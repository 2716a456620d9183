using static Vorlane.SoundController;

namespace Vorlane;

// The part of Sword about its lives, its fire, and the damage that it deals.
public sealed partial class Sword
{
    /// <summary>How many more hits the sword can do. It breaks with the last one. 1 for a light sword, usually more for a heavy one.</summary>
    public int livesLeft { get; private set; }
    int maxLives;
    Holder livesSetBy; // the holder for whom livesLeft was set

    int damage;
    bool shootSaturation; // a shot spends as many lives as it takes to defeat its target
    int livesToSpend;

    float shootReboundDegree, shootReboundForce, dragReboundFrce;

    void resetDamage() => setDamage(swordData.damage, false);

    /// <summary>
    /// Sets the damage of a hit, until the sword is caught again or released. shootSaturation: true if a shot heavy sword can do
    /// the damage of several hits at once.
    /// </summary>
    public void setDamage(int damage, bool shootSaturation) => (this.damage, this.shootSaturation) = (damage, shootSaturation);

    /// <summary>Lowers the damage to maxDamage if it is higher. Lasts until the damage is set again, or the sword gets another holder.</summary>
    public void limitDamage(float maxDamage) => damage = (int)Math.Min(damage, maxDamage);

    /// <summary>
    /// Sets how a heavy sword bounces back after a hit. shootReboundDegree: angle between its path and straight back, in degrees;
    /// the side is random. shootReboundForce: impulse if the sword was shot. dragReboundFrce: impulse if the sword is held.
    /// </summary>
    public void setHeavyReboundParam(float shootReboundDegree, float shootReboundForce, float dragReboundFrce) =>
        (this.shootReboundDegree, this.shootReboundForce, this.dragReboundFrce) = (shootReboundDegree, shootReboundForce, dragReboundFrce);

    bool isSaturated => isHeavy && shootSaturation && isInState<ShootState>();

    // ---- damage to others

    /// <summary>
    /// Returns true if the sword can hurt a target now. instanceID: Id of the target's object. extraData: false for a ghost, true
    /// for other targets.
    /// </summary>
    public bool canHurtObject(int instanceID, object? extraData)
    {
        if (curTeam == Team.neutral || isInState<FreezeState>()) return false;
        if (!isVirtual && extraData is false) return false;
        if (getFirstColliderInOneFrame("Common")?.owner is not { } first || first.Object.Id == instanceID) return true;
        return first is not Shield || first.curTeam == curTeam; // a shield in front protects whatever is behind it
    }

    /// <summary>
    /// Returns the damage of a hit. Call it once for each hit, because critical hits are random. selfLife: health of the target,
    /// or float.MaxValue if it has none.
    /// </summary>
    public DamageInfo getDamage(float selfLife)
    {
        livesToSpend = 0;
        var hit = DamageInfo.FromSword(curTeam, damage) with { OtherPos = Object.Position2D };
        return isSaturated ? hit with { damage = calculSaturationDamage(selfLife, hit.damage) } : hit;
    }

    /// <summary>Returns the damage that just defeats the target, at the cost of a life for each hit that it takes.</summary>
    int calculSaturationDamage(float healthLife, int baseDamage)
    {
        if (healthLife <= 0 || livesLeft <= 0) return 0;
        int livesNeeded = healthLife == float.MaxValue ? 1 : (int)MathF.Ceiling(healthLife / DamageInfo.ApplyHeroPower(baseDamage));
        livesToSpend = livesNeeded;
        return baseDamage * Math.Min(livesLeft, livesNeeded);
    }

    /// <summary>
    /// Called after the sword has hurt a target. Only matters for the hero's heavy swords that can spend several lives on one
    /// hit: takes these lives, and breaks the sword if none is left. instanceID has no effect.
    /// </summary>
    public void afterHurtObject(int instanceID)
    {
        if (livesToSpend <= 0 || CurHolder != Holder.Hero || !isHeavy || !shootSaturation || livesLeft <= 0) return;
        for (int i = 1; i <= livesToSpend; i++) showLostLife(livesLeft - i);
        livesLeft -= livesToSpend;
        if (livesLeft == 1) appearance.setFragileLook(true);
        if (livesLeft <= 0) breakApart();
    }

    // ---- lives

    /// <summary>
    /// Sets the sword's lives: the number of hits after which it breaks. holder: who holds the sword. A new holder gets all these
    /// lives. If the holder is the same as before, lives that the sword has lost stay lost. On a heavy sword of the hero, the
    /// lives become visible.
    /// </summary>
    public void setMaxLife(int maxLife, Holder holder)
    {
        if (holder != livesSetBy) (livesLeft, livesSetBy) = (maxLife, holder);
        maxLives = maxLife;
        if (holder == Holder.Hero) swordEffect.showHeavyMaxWords(maxLife, livesLeft);
        else swordEffect.hideHeavyWords();
        if (isHeavy) appearance.setFragileLook(livesLeft == 1 && livesSetBy is Holder.None or Holder.Hero);
    }

    /// <summary>Shows the lives of a heavy sword in the display of the sword stream.</summary>
    public void showLives(SwordStreamUI display)
    {
        display.setHLifeCount(maxLives);
        for (int i = 0; i < livesLeft; i++) display.setHLifeValue(i, 1);
    }

    void showLostLife(int index)
    {
        UI_HeroSkillTips.Current?.swordStreamUI?.setHLifeValue(index, 0);
        swordEffect.setHeavyBreakWords(index);
    }

    /// <summary>
    /// Handles a hit: sounds, effects, the loss of a life, and the rebound of a heavy sword. playHitVFX is false for shields and
    /// other swords.
    /// </summary>
    void reduceLife(bool playHitVFX, MaterialType materialType, BaseActor? target = null)
    {
        if (!hasInit) return;
        sound.PlaySwordHit(materialType, type, isInState<ShootState>(), Object);
        if (!isSaturated) loseLife();
        if (playHitVFX) showHit(target);
        ExplodeFire();
        if (livesLeft <= 0) breakApart();
        else if (isHeavy) heavyRebound();
        if (isHeavy) shakeCamera();
    }

    void loseLife()
    {
        if (isHeavy && CurHolder == Holder.Hero) showLostLife(livesLeft - 1);
        if (isHeavy && livesLeft == 2) appearance.setFragileLook(true);
        livesLeft--;
        if (isVirtual) sound.PlaySwordHit(MaterialType.Buff, SwordType.lightSword, true, Object);
    }

    // Collisions are turned off first, so that there is no second hit in the same frame.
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

    // ---- heavy swords of enemies, which break after several collisions with the player's swords

    const int EnemyHeavySwordLife = 10;
    int enemyHeavySowrdLife = EnemyHeavySwordLife;

    /// <summary>Restores the resistance of an enemy's heavy sword, which breaks after several collisions with the player's swords.</summary>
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

    // ---- end of life

    /// <summary>Destroys the sword. A heavy one is shown breaking.</summary>
    public void collideAndDisappear() => send(SwordEvent.ID.dead);

    /// <summary>Destroys the sword if it lies around and nobody holds it. Called when an enemy or a rolling stone touches it.</summary>
    public void destroyIfUnheld()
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

    /// <summary>True while the sword is on fire. It then explodes at a hit.</summary>
    public bool IsBurning { get; private set; }

    /// <summary>Sets the sword on fire, so that it explodes at a hit.</summary>
    public void GenerateFire()
    {
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_FuMo, Object);
        IsBurning = true;
    }

    /// <summary>
    /// Triggers an explosion if the sword burns. A light sword then stops burning. A heavy sword burns on, and explodes again at
    /// its next hit.
    /// </summary>
    public void ExplodeFire()
    {
        if (!IsBurning) return;
        game.enemyWeaponManager.GenerateExplodeBullet(Object.Position2D, 0, Team.playerSide);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_Bao, Object);
        if (!isHeavy) DisponseFire();
    }

    /// <summary>Puts the fire out without an explosion.</summary>
    public void DisponseFire() => IsBurning = false;
}
