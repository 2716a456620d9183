using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// How an enemy takes a hit, and what touching it costs.
public abstract partial class BaseEnemy
{
    const float RollingStoneRatio = 2.5f, ShieldRatio = .5f;

    /// Seconds between two floods of ink: under many swords he has to be seen in between.
    const double FloodRest = .4;

    Tween? shakeTweener;
    double floodedAt = double.NegativeInfinity, struckAt = double.NegativeInfinity, cutAt = double.NegativeInfinity;

    /// For a moment only the blow is seen on him: what marks him gives way.
    public bool isStruck => Time.Now - struckAt < .25;

    /// Whose part it is, or itself.
    public BaseEnemy whole => Object.Parent?.GetInParents<BaseEnemy>()?.whole ?? this;

    public bool isGiant => animation?.IsLarge == true;

    /// How large he is beside the largest giants, from 0 to 1.
    public float bulk => Math.Min((animation?.Bounds.Height ?? 0) / 50, 1);

    /// The way of the last blow: where its pieces fly.
    protected Vector2 hurtDir { get; private set; }

    /// The family's own answer to a hit.
    public abstract void onHurt(int realDamage, HurtPos pos);

    public virtual bool getCanHurtByNormalSword() => true;

    public DamageInfo getDamage(float selfLife) => new(curTeam, mainConfig.bodyHurtDamage);

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        var sword = other.owner as ISword;
        if (sword?.canHurtObject(Object.Id, getCanHurtByNormalSword()) == false) return;
        float ratio = other.owner switch
        {
            WeaponRollingStone => RollingStoneRatio,
            UltimaBlade blade => blade.spendForceOn(whole),
            _ => 1,
        };
        calculDamage(other.owner as IDamageProvider, ratio, needGiveSelfLife: true);
        sword?.afterHurtObject(Object.Id);
    }

    /// Only a heavy sword reaches through a shield, and only half of it.
    protected void onShieldHit(CollideAbility other)
    {
        if (other.owner is not ISword { type: SwordType.heavySword } sword) return;
        game.vfxManager.generateVFX(VFXType.swordHeavyShieldHit, null, getAimPos(), default)?.playOnce(1, null, true);
        calculDamage(sword as IDamageProvider, ShieldRatio, needGiveSelfLife: true);
        sword.afterHurtObject(Object.Id);
    }

    protected void calculDamage(IDamageProvider? provider, float damageRatio, bool needGiveSelfLife)
    {
        if (provider is null) return;
        var info = provider.getDamage(needGiveSelfLife && myHealth is not null ? myHealth.curHealth / damageRatio : float.MaxValue);
        if (info.IsCrit) showCrit();
        filterDamage(info with { damage = (int)(info.damage * damageRatio), DamageProvider = provider });
    }

    /// It may not have been told of that blow yet.
    public bool fallsTo(int damage) => myHealth?.curHealth <= (int)DamageInfo.ByHerPower(damage);

    /// The health really taken: her power counts in every blow, whoever has dealt it. Its own side does it no harm.
    public virtual int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team == curTeam || myHealth is null) return 0;
        int real = myHealth.minus((int)DamageInfo.ByHerPower(damageInfo.damage));
        if (real < 1) return real;
        game.enemyManager.EnemyHurt(this, damageInfo with { damage = real });
        var way = damageInfo.DamageProvider is Sword sword ? sword.moveDir : default;
        if (way == default && damageInfo.OtherPos != default) way = getAimPos().AsVector2() - damageInfo.OtherPos;
        hurtDir = way == default ? default : Vector2.Normalize(way);
        struckAt = Time.Now;
        if (isGiant && isAlive) cutThrough(damageInfo.OtherPos, damageInfo.DamageProvider is ISword { type: SwordType.heavySword });
        tearOpen(real);
        onHurt(real, calcHurtPos(Object.Position2D, damageInfo.OtherPos, faceDirection));
        if (myHealth <= 0) activeCollision(false);
        return real;
    }

    public static HurtPos calcHurtPos(Vector2 selfPos, Vector2 damagePos, FaceDirection dir)
    {
        float facing = dir == FaceDirection.left ? -1 : 1;
        return damagePos == default || (selfPos - damagePos).X * facing < 0 ? HurtPos.front : HurtPos.back;
    }

    /// With a shake that starts anew with every hit.
    public virtual void FlashWhite()
    {
        if (animation is null) return;
        if (Time.Now - floodedAt > FloodRest)
        {
            animation.FlashWhite();
            floodedAt = Time.Now;
        }
        shakeTweener?.Complete();
        shakeTweener = animation.Object.Shake(new(.6f, .4f), .2f, vibrato: 30, randomness: 180, fadeOut: false);
    }

    /// One cut at a time. rest: seconds that the last one must have had to dry.
    bool cutsAfter(double rest)
    {
        if (Time.Now - cutAt < rest) return false;
        cutAt = Time.Now;
        return true;
    }

    /// A giant is too black and too large for a flood: a cut goes right through him, wherever the blow came from.
    void cutThrough(Vector2 from, bool isHeavy)
    {
        const float deepest = 6; // from the grip of a sword
        if (!cutsAfter(.35)) return;
        var aim = getAimPos();
        var outwards = from == default ? default : from - aim.AsVector2();
        outwards *= 1 - deepest / Math.Max(outwards.Length(), deepest);
        if (game.vfxManager.generateVFX(woundBy(isHeavy), null, aim + new Vector3(outwards, 0), hurtDir) is not { } cut) return;
        cut.Object.LocalScale *= Math.Max(bulk, .45f);
        cut.playOnce(0, null, true);
    }

    /// One fast cut of jade goes through his body, and round his mask, which stays in sight. No two are alike.
    public void slashThrough(Vector2 way, bool isHeavy)
    {
        const float clear = 2; // units from the middle of a mask
        if (!cutsAfter(.2)) return;
        if (game.vfxManager.generateVFX(VFXType.Slashed, null, getAimPos(), default) is not { } slash) return;
        if (animation?.MaskArea is { Width: > 0 } mask)
        {
            way = mask.Middle - slash.Object.Position2D; // it bends round that, wherever the blow came from
            if (way.Length() is > 0 and < clear) slash.Object.Position2D = mask.Middle - clear * Vector2.Normalize(way);
        }
        slash.Object.Right = way;
        var dice = App.Current.CosmeticRandom;
        float size = dice.Range(.8f, 1.2f) * (isHeavy ? 1.6f : 1);
        slash.Object.LocalScale = new(size, dice.Unit < .5f ? -size : size);
        slash.playOnce(0, null, true);
    }

    /// What is level goes right in, what rises or falls slashes across him.
    VFXType woundBy(bool isHeavy)
    {
        const float steep = .4f;
        if (isHeavy) return VFXType.GiantBlow;
        return Math.Abs(hurtDir.Y) > steep ? VFXType.GiantSlash : VFXType.GiantHit;
    }

    /// Gashes of bosses close again, but for that of the first blow and of each that takes another third of what they can bear.
    void tearOpen(int damage)
    {
        int now = myHealth!.curHealth;
        animation?.TearOpen(getAimPos().AsVector2(), stays: takesThird(now + damage, now, myHealth.maxHealth));
    }

    /// The first blow begins the first third.
    internal static bool takesThird(int before, int now, int most) => 3 * before / most > 3 * now / most;

    /// What it was made of flies on, away from the last hit. It is seen no more in the seconds until it is gone.
    protected void burst(VFXType effect, float seconds = 0)
    {
        var vfx = game.vfxManager.generateVFX(effect, null, getAimPos(), default);
        vfx?.Rotate(clearOfHer(hurtDir));
        if (animation is not null) vfx?.Object.GetInChildren<Flung>()?.Take(animation, getAimPos().AsVector2());
        if (seconds > 0) animation?.Vanish(seconds);
        vfx?.playOnce(0, null, true);
    }

    /// Near her no ink flies towards her: she is as black as it is, and it would be cut off before her.
    public Vector2 clearOfHer(Vector2 way)
    {
        const float near = 9; // units
        if (game.hero is not { } hero) return way;
        var from = (getAimPos() - hero.getAimPos()).AsVector2();
        return from.Length() is > 0 and < near && Vector2.Dot(way, from) < 0 ? Vector2.Reflect(way, Vector2.Normalize(from)) : way;
    }

    public void activeCollision(bool active)
    {
        if (colliJudgeAbility is not null) colliJudgeAbility.canReceiveCollision = active;
        if (active) defendshield?.turnOff();
        else if (isAlive) defendshield?.turnOn(-1);
    }

    /// Whoever gets up again can be hit again. Healing the living uncovers nobody.
    public virtual void restoreHealth(int health)
    {
        if (myHealth is null) return;
        bool wasDown = !isAlive;
        myHealth.reInitHp(health, myHealth.maxHealth);
        if (wasDown && isAlive) activeCollision(true);
    }

    // ---- its own shield

    Shield? shield;
    Action? shieldBroken;

    /// Down until it raises it.
    protected void takeUp(Shield shield, Action? broken = null, bool letsHeavySwordsThrough = true)
    {
        (this.shield, shieldBroken) = (shield, broken);
        shield.init();
        shield.owner = this;
        shield.turnOff();
        shield.shieldBroken += broken;
        if (letsHeavySwordsThrough) shield.shieldhit += onShieldHit;
    }

    void layDownShield()
    {
        if (shield is not { hasInit: true }) return;
        shield.shieldBroken -= shieldBroken;
        shield.shieldhit -= onShieldHit;
        shield.turnOff();
        shield.unInit();
    }

    // ---- a shield that a mechanism lends it

    public void takeDefenseShield(Shield shield)
    {
        defendshield = shield;
        shield.Object.SetParent(defendShieldRoot, keepWorldTransform: false);
        shield.init();
        shield.turnOn(-1);
        shield.shieldhit += onShieldHit;
    }

    public void removeDefenseShield()
    {
        if (defendshield is null) return;
        defendshield.shieldhit -= onShieldHit;
        defendshield.dispose();
        defendshield = null;
    }
}
