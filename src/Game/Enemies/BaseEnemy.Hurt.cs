using static Vorlane.PureMoveAbility;

namespace Vorlane;

// Hits, damage and shields.
public abstract partial class BaseEnemy
{
    // How much more a rolling boulder hurts, and how much of a hit gets through a shield.
    const float RollingStoneRatio = 2.5f, ShieldRatio = .5f;

    // Shortest time between two flashes, in seconds. Without it, hits by many swords would hide the enemy completely.
    const double FloodRest = .4;

    Tween? shakeTweener;
    double floodedAt = double.NegativeInfinity, struckAt = double.NegativeInfinity, cutAt = double.NegativeInfinity;

    /// <summary>True for a quarter of a second after a hit. Marks on the enemy are hidden meanwhile, so that the hit can be seen.</summary>
    public bool wasJustHit => Time.Now - struckAt < .25;

    /// <summary>The enemy that this one is a part of, or itself.</summary>
    public BaseEnemy rootEnemy => Object.Parent?.GetInParents<BaseEnemy>()?.rootEnemy ?? this;

    /// <summary>True for enemies of at least 16 world units in height, which fill much of the screen.</summary>
    public bool isGiant => animation?.IsLarge == true;

    /// <summary>Size compared with the largest giants, from 0 to 1. Scales the cuts that hits leave on the enemy.</summary>
    public float bulk => Math.Min((animation?.Bounds.Height ?? 0) / 50, 1);

    /// <summary>Direction of the last hit, of length 1, or zero if unknown. The enemy's pieces fly that way when it dies.</summary>
    protected Vector2 hurtDir { get; private set; }

    /// <summary>Called when a hit has taken health. Defines how this kind of enemy reacts.</summary>
    public abstract void onHurt(int realDamage, HurtPos pos);

    /// <summary>False if only virtual swords can hurt this enemy.</summary>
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
            UltimaBlade blade => blade.nextDamageFactor(rootEnemy),
            _ => 1,
        };
        calculDamage(other.owner as IDamageProvider, ratio, needGiveSelfLife: true);
        sword?.afterHurtObject(Object.Id);
    }

    /// <summary>Called when something hits the shield. Only heavy swords hurt the enemy through it, with half of their damage.</summary>
    protected void onShieldHit(CollideAbility other)
    {
        if (other.owner is not ISword { type: SwordType.heavySword } sword) return;
        game.vfxManager.generateVFX(VFXType.swordHeavyShieldHit, null, getAimPos(), default)?.playOnce(1, null, true);
        calculDamage(sword as IDamageProvider, ShieldRatio, needGiveSelfLife: true);
        sword.afterHurtObject(Object.Id);
    }

    /// <summary>Takes the damage of a provider, multiplied by damageRatio. needGiveSelfLife: tell the provider how much health is left.</summary>
    protected void calculDamage(IDamageProvider? provider, float damageRatio, bool needGiveSelfLife)
    {
        if (provider is null) return;
        var info = provider.getDamage(needGiveSelfLife && myHealth is not null ? myHealth.curHealth / damageRatio : float.MaxValue);
        if (info.IsCrit) showCrit();
        filterDamage(info with { damage = (int)(info.damage * damageRatio), DamageProvider = provider });
    }

    /// <summary>True if a hit with this damage defeats the enemy, or has already done so.</summary>
    public bool isDefeatedBy(int damage) => myHealth?.curHealth <= (int)DamageInfo.ApplyHeroPower(damage);

    /// <summary>
    /// Takes a hit and returns the health really taken. The hero's power multiplies every hit, whoever deals it. Hits of the own team do
    /// nothing.
    /// </summary>
    public virtual int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team == curTeam || myHealth is null) return 0;
        int real = myHealth.minus((int)DamageInfo.ApplyHeroPower(damageInfo.damage));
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

    /// <summary>
    /// Returns from which side a hit has come, for somebody who faces this direction. Hits of unknown origin count as from the front.
    /// </summary>
    public static HurtPos calcHurtPos(Vector2 selfPos, Vector2 damagePos, FaceDirection dir)
    {
        float facing = dir == FaceDirection.left ? -1 : 1;
        return damagePos == default || (selfPos - damagePos).X * facing < 0 ? HurtPos.front : HurtPos.back;
    }

    /// <summary>Flashes and shakes the enemy. The shaking starts again with each hit.</summary>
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

    // Returns false if the last cut was drawn less than this many seconds ago. Otherwise the next one may be drawn now.
    bool cutsAfter(double rest)
    {
        if (Time.Now - cutAt < rest) return false;
        cutAt = Time.Now;
        return true;
    }

    // Draws a cut through a giant, towards where the hit came from. Giants are too black and too large for a flash.
    void cutThrough(Vector2 from, bool isHeavy)
    {
        const float deepest = 6; // world units from the grip of a sword
        if (!cutsAfter(.35)) return;
        var aim = getAimPos();
        var outwards = from == default ? default : from - aim.AsVector2();
        outwards *= 1 - deepest / Math.Max(outwards.Length(), deepest);
        if (game.vfxManager.generateVFX(woundBy(isHeavy), null, aim + new Vector3(outwards, 0), hurtDir) is not { } cut) return;
        cut.Object.LocalScale *= Math.Max(bulk, .45f);
        cut.playOnce(0, null, true);
    }

    /// <summary>
    /// Draws one fast jade-coloured cut through the body, in this direction. It passes beside a mask so that the mask stays visible. Size
    /// and curve vary at random.
    /// </summary>
    public void slashThrough(Vector2 way, bool isHeavy)
    {
        const float clear = 2; // world units from the centre of a mask
        if (!cutsAfter(.2)) return;
        if (game.vfxManager.generateVFX(VFXType.Slashed, null, getAimPos(), default) is not { } slash) return;
        if (animation?.MaskArea is { Width: > 0 } mask)
        {
            way = mask.Center - slash.Object.Position2D; // the cut curves around the mask, wherever the hit came from
            if (way.Length() is > 0 and < clear) slash.Object.Position2D = mask.Center - clear * Vector2.Normalize(way);
        }
        slash.Object.Right = way;
        var random = App.Current.CosmeticRandom;
        float size = random.Range(.8f, 1.2f) * (isHeavy ? 1.6f : 1);
        slash.Object.LocalScale = new(size, random.Unit < .5f ? -size : size);
        slash.playOnce(0, null, true);
    }

    // Returns the effect of a hit on a giant: a stab if it was level, a slash if it rose or fell, and a larger one for heavy swords.
    VFXType woundBy(bool isHeavy)
    {
        const float steep = .4f;
        if (isHeavy) return VFXType.GiantBlow;
        return Math.Abs(hurtDir.Y) > steep ? VFXType.GiantSlash : VFXType.GiantHit;
    }

    // Opens a gash at the hit figure. Those of bosses close again, except after the first hit and whenever another third of the health is gone.
    void tearOpen(int damage)
    {
        int now = myHealth!.curHealth;
        animation?.OpenGash(getAimPos().AsVector2(), stays: takesThird(now + damage, now, myHealth.maxHealth));
    }

    /// <summary>
    /// True if a hit takes health from one third of the maximum to a lower one. Full health counts as a third of its own, so the first
    /// hit does too.
    /// </summary>
    internal static bool takesThird(int before, int now, int most) => 3 * before / most > 3 * now / most;

    /// <summary>
    /// Plays the effect of death: the enemy's pieces fly away from the last hit. Then hides the enemy for these seconds, until it is
    /// removed.
    /// </summary>
    protected void playDeathEffect(VFXType effect, float seconds = 0)
    {
        var vfx = game.vfxManager.generateVFX(effect, null, getAimPos(), default);
        vfx?.Rotate(turnAwayFromHero(hurtDir));
        if (animation is not null) vfx?.Object.GetInChildren<Flung>()?.CaptureAndPlay(animation, getAimPos().AsVector2());
        if (seconds > 0) animation?.Vanish(seconds);
        vfx?.playOnce(0, null, true);
    }

    /// <summary>
    /// Returns a direction for flying ink: this one, or its mirror image if it leads towards the hero close by. Both are black, so she
    /// would hide the ink.
    /// </summary>
    public Vector2 turnAwayFromHero(Vector2 way)
    {
        const float near = 9; // world units
        if (game.hero is not { } hero) return way;
        var from = (getAimPos() - hero.getAimPos()).AsVector2();
        return from.Length() is > 0 and < near && Vector2.Dot(way, from) < 0 ? Vector2.Reflect(way, Vector2.Normalize(from)) : way;
    }

    /// <summary>
    /// Turns the enemy's collider on or off. While it is off, a shield that a gear has lent protects the enemy if it is alive.
    /// </summary>
    public void activeCollision(bool active)
    {
        if (colliJudgeAbility is not null) colliJudgeAbility.canReceiveCollision = active;
        if (active) defendshield?.turnOff();
        else if (isAlive) defendshield?.turnOn(-1);
    }

    /// <summary>Sets the health. An enemy that was defeated can be hit again afterwards.</summary>
    public virtual void restoreHealth(int health)
    {
        if (myHealth is null) return;
        bool wasDown = !isAlive;
        myHealth.reInitHp(health, myHealth.maxHealth);
        if (wasDown && isAlive) activeCollision(true);
    }

    // ---- the enemy's own shield

    Shield? shield;
    Action? shieldBroken;

    /// <summary>Prepares the enemy's own shield, which stays off until it is turned on. broken is called when a hit breaks it.</summary>
    protected void equip(Shield shield, Action? broken = null, bool letsHeavySwordsThrough = true)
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

    // ---- a shield lent by a gear

    /// <summary>Attaches a shield that a gear lends the enemy, and turns it on.</summary>
    public void takeDefenseShield(Shield shield)
    {
        defendshield = shield;
        shield.Object.SetParent(defendShieldRoot, keepWorldTransform: false);
        shield.init();
        shield.turnOn(-1);
        shield.shieldhit += onShieldHit;
    }

    /// <summary>Removes the shield that a gear has lent the enemy, if there is one.</summary>
    public void removeDefenseShield()
    {
        if (defendshield is null) return;
        defendshield.shieldhit -= onShieldHit;
        defendshield.dispose();
        defendshield = null;
    }
}
