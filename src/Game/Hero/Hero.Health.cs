using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>How the hero has died, which decides whether a talisman can revive her.</summary>
public enum HeroDeathType
{
    /// <summary>Killed by a hit. A talisman can revive her, except in parkour sections.</summary>
    Bullet,
    /// <summary>Fallen, or killed in the air. Nothing revives her.</summary>
    Fall,
}

// The part of Hero about her health, death and revival.
public sealed partial class Hero
{
    const float failureWait = 1, revivalWait = 3, revivalGrace = 2, fallGrace = 1.2f;

    [Authored] readonly StatusHealth myHealth = null!;
    [Authored] int maxHealth = 200;

    /// <summary>If true, hits cost the same health on every difficulty.</summary>
    [Authored] readonly bool parkourDamageFix;

    int extraHealth, skillExtraHealth;
    HeroDeathType currentDeathType;

    /// <summary>True once a level script has let the hero fall to her knees. From then on, her death doesn't end the level.</summary>
    bool isDeathScripted;

    bool canBeHurt = true, isProtected;

    /// <summary>The hero's maximum health, including what talismans and skills add.</summary>
    public int MaxHealth => maxHealth + extraHealth + skillExtraHealth;

    /// <summary>The hero's current health. She is dead at 0.</summary>
    public int curHealth => myHealth.curHealth;

    static float lowHealthFraction => ConfigManager.Instance.CommonConfig.LowHealthWarningPert;
    bool isHealthLow => (float)curHealth / myHealth.maxHealth < lowHealthFraction;

    /// <summary>
    /// Sets whether the hero can be hurt by touching enemies and weapons: true in fights and parkour sections, otherwise false.
    /// While she is dead and shortly after her revival, touching never hurts her. Damage through filterDamage isn't affected.
    /// </summary>
    public void setCanBeHurt(bool canBeHurt)
    {
        this.canBeHurt = canBeHurt;
        colliJudgeAbility!.canReceiveCollision = canBeHurt && !isProtected;
    }

    void setProtected(bool isProtected)
    {
        this.isProtected = isProtected;
        setCanBeHurt(canBeHurt);
    }

    /// <summary>
    /// Protects the hero for 1.2 seconds from enemies and weapons that touch her, while she falls because the ground has broken.
    /// This is a routine: start it with StartRoutine.
    /// </summary>
    public IEnumerator<Wait> protectDuringFall()
    {
        setProtected(true);
        yield return Wait.Seconds(fallGrace);
        if (hasInit && !fsm!.isInState<HeroFSM.DeadState>()) setProtected(false);
    }

    // ---- hits

    /// <summary>
    /// Called when something touches the hero. Deals her its damage, if it has any. Weapons that hurt continuously do that by
    /// themselves.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (curHealth <= 0) return;
        // Continuous weapons deal their damage themselves. Swords are continuous too, but only to detect the ground.
        if (other is { IsCheckContinuous: true, owner: not ISword }) return;
        if (other.owner is ISword sword && !sword.canHurtObject(Object.Id, true)) return;
        if (other.owner is not IDamageProvider provider || filterDamage(provider.getDamage(float.MaxValue)) <= 0) return;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Human_hit);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Vo_Actor_Hit);
        if (UserDataManager.Instance.SettingConfig.IsVibrate) InteralCall.Instance.Vibrate(InteralCall.ImpactFeedback.Heavy);
    }

    /// <summary>
    /// Health that the hero, or the shield that covers her, loses for each point of damage. Depends on the difficulty and the
    /// level.
    /// </summary>
    public float damageTakenScale => parkourDamageFix ? 1 : UserDataManager.Instance.GetEnemyDamageScale() * GamePlay.instance!.enemyFactory.might;

    /// <summary>
    /// Deals damage to the hero and returns the health that she has lost. She dies if none is left. Does nothing if the hit comes
    /// from her own side, if a shield or GameManager.IsInvincible protects her, or after a victory. setCanBeHurt has no
    /// influence.
    /// </summary>
    public int filterDamage(DamageInfo damageInfo)
    {
        if (GameManager.Instance.IsInvincible || HasShield() || damageInfo.team == Team.playerSide) return 0;
        if (GamePlay.instance?.enemyManager.areAllDefeated == true) return 0; // weapons that are still in flight after a victory do no harm
        int taken = myHealth.minus((int)(damageInfo.damage * damageTakenScale));
        if (taken > 0)
        {
            if (fightState) noHurtFight = false;
            heroAni.hurt();
        }
        if (curHealth <= 0) onDieReq(new(ID.onHeroDieReq, HeroDeathType.Bullet));
        else if (isHealthLow) eventHelper.fireEvent(ID.OnLowHealth, true);
        return taken;
    }

    // ---- death

    bool onDieReq(CommonEvent eventObj)
    {
        if (!hasInit || fsm!.isInState<HeroFSM.DeadState>()) return false;
        currentDeathType = (HeroDeathType)eventObj.eventData!;
        fsm.onMessage(HeroEvent.die);
        return false;
    }

    /// <summary>
    /// Shows the hero's death. Then a talisman revives her, or the level ends. If a script has called storyNoDie before, she
    /// stays dead and the level continues. Only her state machine calls this method: to let her die, raise the event
    /// onHeroDieReq.
    /// </summary>
    public void doDie()
    {
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "Hero", "doDie");
        bool inAir = isJumping;
        doStop();
        if (inAir) currentDeathType = HeroDeathType.Fall;
        heroAni.die(currentDeathType);
        setPlayerControl(false);
        setProtected(true);
        myHealth.ShowHealthBar(false);
        if (!isDeathScripted) StartRoutine(WaitToEndLevel());
    }

    /// <summary>Enables or disables drawing, and the hero's energy, which she only has in fights.</summary>
    void setPlayerControl(bool enable)
    {
        eventHelper.fireEvent(ID.OnEnergyEnable, new EnergyParam(enable && fightState));
        eventHelper.fireEvent(ID.onInputEnable, enable);
    }

    // The level script is paused until it is clear whether the hero is revived. Her last swords may still defeat the last enemy,
    // but that isn't a victory.
    IEnumerator<Wait> WaitToEndLevel()
    {
        GamePlay.instance?.taskManager.pauseTask();
        bool canRevive = currentDeathType != HeroDeathType.Fall
            && GamePlay.instance?.levelManager.CurrentLevelData?.LevelType != LevelBoundaryTask.LevelType.parkour;
        if (canRevive && TalismanManager.Instance?.TryRecover() == true)
        {
            yield return Wait.Seconds(revivalWait);
            if (!hasInit) yield break; // the level has ended in the meantime
            reviveByTalisman();
            yield return Wait.Seconds(revivalGrace);
            setProtected(false);
            yield break;
        }
        yield return Wait.Seconds(failureWait);
        unInit();
        eventHelper.fireEvent(ID.onHeroDie);
    }

    void reviveByTalisman()
    {
        if (GamePlay.instance!.swordManager is { isRiding: true, YuJianSword: { } sword }) sword.Activate = true; // with the lives that it had left
        ReinitHealth((int)(TalismanManager.Instance!.GetRecoverPercentage() * MaxHealth));
        fsm!.changeState(new HeroFSM.IdleState());
        myHealth.ShowHealthBar(true);
        GamePlay.instance!.vfxManager.generateVFX(VFXType.heroReborn, null, Object.Position + new Vector3(.65f, 0, 0), default)
            ?.playOnce(2, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_T_QinSui);
        setPlayerControl(true);
        eventHelper.fireEvent(ID.OnHeroRevived);
        GamePlay.instance.taskManager.resumeTask();
    }

    /// <summary>
    /// Revives the hero at once, with full health. Only useful after storyNoDie: after any other death, the level still ends. Her
    /// death has also stopped the player from drawing: to allow that again, raise the event onInputEnable.
    /// </summary>
    public void doRevive()
    {
        myHealth.reInitHp(MaxHealth, MaxHealth);
        fsm?.changeState(new HeroFSM.IdleState());
        myHealth.ShowHealthBar(true);
        setProtected(false);
    }

    // ---- healing

    // A RecoveryParam restores a part of the health, an event without one all of it.
    bool onRecoveryReq(CommonEvent eventObj)
    {
        if (!hasInit) return false;
        int health = MaxHealth;
        if (eventObj.eventData is RecoveryParam recovery)
        {
            health = curHealth + recovery.RecoverNum;
            if (recovery.ByHealthProps && Object.ActiveInHierarchy) // she may have left through a door in the meantime
                GamePlay.instance!.vfxManager.generateVFX(VFXType.RecoverHealth03, Object, getAimPos() - new Vector3(0, 0, 5), default)
                    ?.playOnce(2, null, true);
        }
        myHealth.reInitHp(health, MaxHealth);
        if (!isHealthLow) eventHelper.fireEvent(ID.OnLowHealth, false);
        return false;
    }

    /// <summary>Sets the hero's current health, but never higher than MaxHealth.</summary>
    public void ReinitHealth(int currentHealth)
    {
        myHealth.reInitHp(currentHealth, MaxHealth);
        eventHelper.fireEvent(ID.OnLowHealth, isHealthLow);
    }

    // ---- additional health from talismans and skills

    /// <summary>Sets how much talismans add to the hero's maximum health. If heals is true, she also regains all her health.</summary>
    public void SetHealthLimit(int extraHealth, bool heals = true)
    {
        this.extraHealth = extraHealth;
        myHealth.reInitHp(heals ? MaxHealth : curHealth, MaxHealth);
        myHealth.setProgressWidthScale((float)MaxHealth / maxHealth);
    }

    /// <summary>Sets how much skills add to the hero's maximum health. Doesn't change her current health.</summary>
    public void SetSkillExtraHealth(int extraHealth) => skillExtraHealth = extraHealth;

    /// <summary>Sets the hero's maximum health, without what talismans and skills add, and heals her to that value. For developers.</summary>
    public void ReInitHealthEditor(int newMaxHealth)
    {
        maxHealth = newMaxHealth;
        myHealth.reInitHp(newMaxHealth, newMaxHealth);
        eventHelper.fireEvent(ID.OnLowHealth, false);
    }
}
