using static Vorlane.CommonEvent;

namespace Vorlane;

public enum HeroDeathType
{
    /// Killed by a hit.
    Bullet,
    /// Fallen, or killed in the air: nothing brings her back.
    Fall,
}

/// Her health, her death and her revival.
public sealed partial class Hero
{
    const float failureWait = 1, revivalWait = 3, revivalGrace = 2, fallGrace = 1.2f;

    [Authored] readonly StatusHealth myHealth = null!;
    [Authored] int maxHealth = 200;

    /// Hits cost the same on every difficulty.
    [Authored] readonly bool parkourDamageFix;

    int extraHealth, skillExtraHealth;
    HeroDeathType currentDeathType;

    /// The story lets her fall, but the level goes on.
    bool isDeathScripted;

    bool canBeHurt = true, isProtected;

    public int MaxHealth => maxHealth + extraHealth + skillExtraHealth;
    public int curHealth => myHealth.curHealth;

    static float lowHealthFraction => ConfigManager.Instance.CommonConfig.LowHealthWarningPert;
    bool isHealthLow => (float)curHealth / myHealth.maxHealth < lowHealthFraction;

    /// Outside of fights nothing hurts her. While she is dead, and for a moment after she has risen, nothing does whatever is set here.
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

    /// The ground under her is gone, and she comes down between those who struck it: their running blow doesn't count.
    public IEnumerator<Wait> protectDuringFall()
    {
        setProtected(true);
        yield return Wait.Seconds(fallGrace);
        if (hasInit && !fsm!.isInState<HeroFSM.DeadState>()) setProtected(false);
    }

    // ---- hits

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (curHealth <= 0) return;
        if (other is { IsCheckContinuous: true, owner: not ISword }) return; // hurts on and on, in its own time; swords only feel for ground
        if (other.owner is ISword sword && !sword.canHurtObject(Object.Id, true)) return;
        if (other.owner is not IDamageProvider provider || filterDamage(provider.getDamage(float.MaxValue)) <= 0) return;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Human_hit);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Vo_Actor_Hit);
        if (UserDataManager.Instance.SettingConfig.IsVibrate) InteralCall.Instance.Vibrate(InteralCall.ImpactFeedback.Heavy);
    }

    /// What she, or the shield that covers her, loses for one of damage.
    public float damageScale => parkourDamageFix ? 1 : UserDataManager.Instance.GetEnemyDamageScale() * GamePlay.instance!.enemyFactory.might;

    public int filterDamage(DamageInfo damageInfo)
    {
        if (GameManager.Instance.IsInvincible || HasShield() || damageInfo.team == Team.playerSide) return 0;
        if (GamePlay.instance?.enemyManager.isWon == true) return 0; // what still flies comes too late
        int taken = myHealth.minus((int)(damageInfo.damage * damageScale));
        if (taken > 0)
        {
            if (fightState) noHurtFight = false;
            heroAni.hurt();
        }
        if (curHealth <= 0) onDieReq(new(ID.onHeroDieReq, HeroDeathType.Bullet));
        else if (isHealthLow) evt.fireEvent(ID.OnLowHealth, true);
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

    /// The player can draw strokes, and has energy for it as long as the fight goes on.
    void setPlayerControl(bool enable)
    {
        evt.fireEvent(ID.OnEnergyEnable, new EnergyParam(enable && fightState));
        evt.fireEvent(ID.onInputEnable, enable);
    }

    /// Until it is clear whether she rises, the level's script waits: her last swords may still fell the last enemy, but she has not won.
    IEnumerator<Wait> WaitToEndLevel()
    {
        GamePlay.instance?.taskManager.pauseTask();
        bool canRevive = currentDeathType != HeroDeathType.Fall
            && GamePlay.instance?.levelManager.CurrentLevelData?.LevelType != LevelBoundaryTask.LevelType.parkour;
        if (canRevive && TalismanManager.Instance?.TryRecover() == true)
        {
            yield return Wait.Seconds(revivalWait);
            if (!hasInit) yield break; // the level has ended meanwhile
            reviveByTalisman();
            yield return Wait.Seconds(revivalGrace);
            setProtected(false);
            yield break;
        }
        yield return Wait.Seconds(failureWait);
        unInit();
        evt.fireEvent(ID.onHeroDie);
    }

    void reviveByTalisman()
    {
        if (GamePlay.instance!.swordManager is { isRiding: true, YuJianSword: { } sword }) sword.Activate = true; // as whole as it was
        ReinitHealth((int)(TalismanManager.Instance!.GetRecoverPercentage() * MaxHealth));
        fsm!.changeState(new HeroFSM.IdleState());
        myHealth.ShowHealthBar(true);
        GamePlay.instance!.vfxManager.generateVFX(VFXType.heroReborn, null, Object.Position + new Vector3(.65f, 0, 0), default)
            ?.playOnce(2, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_T_QinSui);
        setPlayerControl(true);
        evt.fireEvent(ID.OnHeroRevived);
        GamePlay.instance.taskManager.resumeTask();
    }

    /// At once and in full health.
    public void doRevive()
    {
        myHealth.reInitHp(MaxHealth, MaxHealth);
        fsm?.changeState(new HeroFSM.IdleState());
        myHealth.ShowHealthBar(true);
        setProtected(false);
    }

    // ---- healing

    /// A potion brings some of it back, a rest point all.
    bool onRecoveryReq(CommonEvent eventObj)
    {
        if (!hasInit) return false;
        int health = MaxHealth;
        if (eventObj.eventData is RecoveryParam recovery)
        {
            health = curHealth + recovery.RecoverNum;
            if (recovery.ByHealthProps && Object.ActiveInHierarchy) // she may have left by a door since the sword struck it
                GamePlay.instance!.vfxManager.generateVFX(VFXType.RecoverHealth03, Object, getAimPos() - new Vector3(0, 0, 5), default)
                    ?.playOnce(2, null, true);
        }
        myHealth.reInitHp(health, MaxHealth);
        if (!isHealthLow) evt.fireEvent(ID.OnLowHealth, false);
        return false;
    }

    public void ReinitHealth(int currentHealth)
    {
        myHealth.reInitHp(currentHealth, MaxHealth);
        evt.fireEvent(ID.OnLowHealth, isHealthLow);
    }

    // ---- what talismans and skills add

    public void SetHealthLimit(int extraHealth, bool heals = true)
    {
        this.extraHealth = extraHealth;
        myHealth.reInitHp(heals ? MaxHealth : curHealth, MaxHealth);
        myHealth.setProgressWidthScale((float)MaxHealth / maxHealth);
    }

    /// Counts from the next refill.
    public void SetSkillExtraHealth(int extraHealth) => skillExtraHealth = extraHealth;

    public void ReInitHealthEditor(int newMaxHealth)
    {
        maxHealth = newMaxHealth;
        myHealth.reInitHp(newMaxHealth, newMaxHealth);
        evt.fireEvent(ID.OnLowHealth, false);
    }
}
