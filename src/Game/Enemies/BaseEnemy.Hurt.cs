using static Vorlane.PureMoveAbility;

namespace Vorlane;

// This part of BaseEnemy: hits, damage and shields.
public abstract partial class BaseEnemy
{
    // How much more a rolling boulder hurts, and how much of a hit gets through a shield.
    const float RollingStoneRatio = 2.5f, ShieldRatio = .5f;

    // Shortest time between two flashes, in seconds. Without it, hits by many swords would hide the enemy completely.
    const double FloodRest = .4;

    Tween? shakeTweener;
    double floodedAt = double.NegativeInfinity, struckAt = double.NegativeInfinity, cutAt = double.NegativeInfinity;

    /// <summary>
    /// True for a quarter of a second after a hit that took health. Marks on the enemy are hidden meanwhile, so that the hit can
    /// be seen.
    /// </summary>
    public bool wasJustHit => Time.Now - struckAt < .25;

    /// <summary>The whole enemy that this one belongs to: for the arm of a boss, the boss. The enemy itself if it isn't part of another.</summary>
    public BaseEnemy rootEnemy => Object.Parent?.GetInParents<BaseEnemy>()?.rootEnemy ?? this;

    /// <summary>True if the figure is at least 16 world units high, so that it fills much of the screen.</summary>
    public bool isGiant => animation?.IsLarge == true;

    /// <summary>The enemy's height as a share of 50 world units, the height of the largest giants. At most 1.</summary>
    public float relativeHeight => Math.Min((animation?.Bounds.Height ?? 0) / 50, 1);

    /// <summary>
    /// Direction of the last hit, away from the attacker, of length 1. Zero if unknown. The enemy's pieces fly that way when it
    /// dies.
    /// </summary>
    protected Vector2 hurtDir { get; private set; }

    /// <summary>
    /// Called after each hit that took health, also the deadly one. An override must show the reaction and, if no health is left,
    /// the death, which ends with dispose. realDamage: the health that was taken. pos: the side that was hit.
    /// </summary>
    public abstract void onHurt(int realDamage, HurtPos pos);

    /// <summary>Returns true if normal swords can hurt this enemy.</summary>
    public virtual bool getCanHurtByNormalSword() => true;

    /// <summary>Returns the damage that the enemy's body causes to others who touch it. selfLife is ignored.</summary>
    public DamageInfo getDamage(float selfLife) => new(curTeam, mainConfig.bodyHurtDamage);

    /// <summary>Hits the enemy with the damage of the sword or weapon that touches it.</summary>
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

    /// <summary>
    /// Called when something hits the enemy's shield. If that is a heavy sword, the enemy takes half of its damage. Everything
    /// else is stopped by the shield.
    /// </summary>
    protected void onShieldHit(CollideAbility other)
    {
        if (other.owner is not ISword { type: SwordType.heavySword } sword) return;
        game.vfxManager.generateVFX(VFXType.swordHeavyShieldHit, null, getAimPos(), default)?.playOnce(1, null, true);
        calculDamage(sword as IDamageProvider, ShieldRatio, needGiveSelfLife: true);
        sword.afterHurtObject(Object.Id);
    }

    /// <summary>
    /// Hits the enemy with the damage of this provider, multiplied by damageRatio. Does nothing if there is no provider.
    /// needGiveSelfLife: if true, the provider is told how much health the enemy has left. Some weapons then deal only as much
    /// damage as they need.
    /// </summary>
    protected void calculDamage(IDamageProvider? provider, float damageRatio, bool needGiveSelfLife)
    {
        if (provider is null) return;
        var info = provider.getDamage(needGiveSelfLife && myHealth is not null ? myHealth.curHealth / damageRatio : float.MaxValue);
        if (info.IsCrit) showCrit();
        filterDamage(info with { damage = (int)(info.damage * damageRatio), DamageProvider = provider });
    }

    /// <summary>
    /// Returns true if a hit with this damage, multiplied by the hero's power, would defeat the enemy. Also true if it is
    /// defeated already.
    /// </summary>
    public bool isDefeatedBy(int damage) => myHealth?.curHealth <= (int)DamageInfo.ApplyHeroPower(damage);

    /// <summary>
    /// Hits the enemy: multiplies the damage by the hero's power, takes it from the enemy's health, shows the hit and calls
    /// onHurt. Returns the health really taken. Hits of the enemy's own team do nothing.
    /// </summary>
    public virtual int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team == curTeam || myHealth is null) return 0;
        int real = myHealth.minus((int)DamageInfo.ApplyHeroPower(damageInfo.damage));
        if (real < 1) return real;
        game.enemyManager.EnemyHurt(this, damageInfo with { damage = real });
        var direction = damageInfo.DamageProvider is Sword sword ? sword.moveDir : default;
        if (direction == default && damageInfo.OtherPos != default) direction = getAimPos().AsVector2() - damageInfo.OtherPos;
        hurtDir = direction == default ? default : Vector2.Normalize(direction);
        struckAt = Time.Now;
        if (isGiant && isAlive) cutThrough(damageInfo.OtherPos, damageInfo.DamageProvider is ISword { type: SwordType.heavySword });
        tearOpen(real);
        onHurt(real, calcHurtPos(Object.Position2D, damageInfo.OtherPos, faceDirection));
        if (myHealth <= 0) activeCollision(false);
        return real;
    }

    /// <summary>
    /// Returns whether a hit from damagePos strikes the front or the back of somebody at selfPos who faces dir. A hit of unknown
    /// origin, (0, 0), counts as from the front.
    /// </summary>
    public static HurtPos calcHurtPos(Vector2 selfPos, Vector2 damagePos, FaceDirection dir)
    {
        float facing = dir == FaceDirection.left ? -1 : 1;
        return damagePos == default || (selfPos - damagePos).X * facing < 0 ? HurtPos.front : HurtPos.back;
    }

    /// <summary>
    /// Shows a hit: the figure shakes, and dark ink fills it for a moment. Despite the name, nothing turns white. Within .4
    /// seconds after that, further hits only shake the figure.
    /// </summary>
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
    bool cutsAfter(double minSeconds)
    {
        if (Time.Now - cutAt < minSeconds) return false;
        cutAt = Time.Now;
        return true;
    }

    // Draws a cut through a giant, towards where the hit came from. Giants are too black and too large for a flash.
    void cutThrough(Vector2 source, bool isHeavy)
    {
        const float deepest = 6; // world units from the grip of a sword
        if (!cutsAfter(.35)) return;
        var aim = getAimPos();
        var outwards = source == default ? default : source - aim.AsVector2();
        outwards *= 1 - deepest / Math.Max(outwards.Length(), deepest);
        if (game.vfxManager.generateVFX(woundBy(isHeavy), null, aim + new Vector3(outwards, 0), hurtDir) is not { } cut) return;
        cut.Object.LocalScale *= Math.Max(relativeHeight, .45f);
        cut.playOnce(0, null, true);
    }

    /// <summary>Shows a jade-coloured cut through the body. direction: where the cut points. isHeavy: if true, the cut is larger.</summary>
    public void slashThrough(Vector2 direction, bool isHeavy)
    {
        const float clear = 2; // world units from the centre of a mask
        if (!cutsAfter(.2)) return;
        if (game.vfxManager.generateVFX(VFXType.Slashed, null, getAimPos(), default) is not { } slash) return;
        if (animation?.MaskArea is { Width: > 0 } mask)
        {
            direction = mask.Center - slash.Object.Position2D; // the cut curves around the mask, wherever the hit came from
            if (direction.Length() is > 0 and < clear) slash.Object.Position2D = mask.Center - clear * Vector2.Normalize(direction);
        }
        slash.Object.Right = direction;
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
        int health = myHealth!.curHealth;
        animation?.OpenGash(getAimPos().AsVector2(), isPermanent: crossesThird(health + damage, health, myHealth.maxHealth));
    }

    /// <summary>
    /// Returns true if this hit leaves a lasting gash on a boss: the first hit, and each one that takes the health below two
    /// thirds or one third. before, after: the health before and after the hit.
    /// </summary>
    internal static bool crossesThird(int before, int after, int maxHealth) => 3 * before / maxHealth > 3 * after / maxHealth;

    /// <summary>
    /// Plays the effect of the enemy's death. The caller has to remove the enemy. seconds: the time until then, for which the
    /// figure is hidden. With 0, the figure stays visible.
    /// </summary>
    protected void playDeathEffect(VFXType effect, float seconds = 0)
    {
        var vfx = game.vfxManager.generateVFX(effect, null, getAimPos(), default);
        vfx?.Rotate(turnAwayFromHero(hurtDir));
        if (animation is not null) vfx?.Object.GetInChildren<Flung>()?.CaptureAndPlay(animation, getAimPos().AsVector2());
        if (seconds > 0) animation?.HideFor(seconds);
        vfx?.playOnce(0, null, true);
    }

    /// <summary>
    /// Returns a direction in which ink can fly out of the enemy without covering the hero. Normally that is the given direction.
    /// If it leads towards the hero and she is within 9 world units, returns it reflected away from her.
    /// </summary>
    public Vector2 turnAwayFromHero(Vector2 direction)
    {
        const float near = 9; // world units
        if (game.hero is not { } hero) return direction;
        var away = (getAimPos() - hero.getAimPos()).AsVector2();
        return away.Length() is > 0 and < near && Vector2.Dot(direction, away) < 0 ? Vector2.Reflect(direction, Vector2.Normalize(away)) : direction;
    }

    /// <summary>
    /// Sets whether hits reach the enemy. True also turns off a shield that a mechanism has lent to the enemy, and false turns
    /// that shield on.
    /// </summary>
    public void activeCollision(bool active)
    {
        if (colliJudgeAbility is not null) colliJudgeAbility.canReceiveCollision = active;
        if (active) defendshield?.turnOff();
        else if (isAlive) defendshield?.turnOn(-1);
    }

    /// <summary>
    /// Sets the current health, limited to the maximum. If the enemy had no health left, hits reach it again. Doesn't stop a
    /// death that has already begun.
    /// </summary>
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

    /// <summary>
    /// Prepares the enemy's own shield, which is off at first. Call this in each init, because unInit takes the shield away.
    /// broken: called when a hit breaks the shield. letsHeavySwordsThrough: heavy swords hurt the enemy through the shield, with
    /// half of their damage.
    /// </summary>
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

    /// <summary>Gives the enemy a shield that a mechanism of the level lends, and turns it on.</summary>
    public void takeDefenseShield(Shield shield)
    {
        defendshield = shield;
        shield.Object.SetParent(defendShieldRoot, keepWorldTransform: false);
        shield.init();
        shield.turnOn(-1);
        shield.shieldhit += onShieldHit;
    }

    /// <summary>Removes the shield that a mechanism has lent. Does nothing if there is none.</summary>
    public void removeDefenseShield()
    {
        if (defendshield is null) return;
        defendshield.shieldhit -= onShieldHit;
        defendshield.dispose();
        defendshield = null;
    }
}
