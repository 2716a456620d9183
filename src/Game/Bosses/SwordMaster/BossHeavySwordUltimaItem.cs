using static Vorlane.SoundController;

namespace Vorlane.SwordMaster;

/// <summary>
/// The giant sword of <see cref="BossHeavySwordUltima"/>: it spins up, then sweeps along its path. Heavy swords and the hero's
/// shield throw it back; then it sweeps again, through where she stands.
/// </summary>
public sealed class BossHeavySwordUltimaItem : SkillBlade, IDamageHandler
{
    // Speed with which it drifts away after a hit has thrown it back, over the time in which it spins up again.
    [Authored] readonly Curve _ReboundCurve = null!;

    readonly List<Vector2> path = [];
    HashSet<BaseActor>? weaknessActors;
    BossHeavySwordUltima.SkillLevelConfig config = null!;
    float totalDistance, newDuration;
    bool hasAddHeroPos, isSweeping;
    int health;

    /// <summary>Always heavyUltimaSword.</summary>
    public override SwordType type => SwordType.heavyUltimaSword;

    /// <summary>Direction from the sword to the hero, of length 1. Not the velocity.</summary>
    public override Vector2 moveDir => Vector2.Normalize(game.hero!.getAimPos().AsVector2() - Object.Position2D);

    /// <summary>Returns only the sword itself: the player can aim his swords at it.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => weaknessActors ??= [this];

    /// <summary>Puts the sword into play and starts its attack with these settings.</summary>
    public void attack(BossHeavySwordUltima.SkillLevelConfig level)
    {
        init();
        config = level;
        (health, damage) = (config.health, config.swordDamage);
        foreach (var point in config.pathPoint) path.Add(point.Position2D);
        totalDistance = lengthOfPath();
        refreshDuration();
        canBeAimingAt = true;
        game.swordManager.RegisteAimSword(this);
        sound.PlaySoundEvent(SoundEvents.Play_ZhongJianDaZhao, Object);
        StartRoutine(CoFly(0, config.GetStayDuration(), default));
    }

    /// <summary>Ends the sound and takes the sword out of play.</summary>
    public override void unInit()
    {
        sound.PlaySoundEvent(SoundEvents.Stop_ZhongJianDaZhao, Object);
        game.swordManager.UnRegisteAimSword(this);
        base.unInit();
    }

    // ---- movement

    // Spins up from this speed, drifting by the offset, then sweeps along the path.
    IEnumerator<Wait> CoFly(float spin, float seconds, Vector2 offset)
    {
        float full = config.rotateSpeed, haste = (full - spin) / (seconds * .5f);
        var drift = Object.Position2D + offset;
        for (float time = 0; spin < full || !isAngleRight(); time += Time.Delta)
        {
            yield return Wait.Frame;
            Object.Position2D = Vector2.Lerp(Object.Position2D, drift, _ReboundCurve.At(time / seconds) * Time.Delta);
            spin = Math.Min(spin + haste * Time.Delta, full);
            Object.Rotation += spin * Time.Delta;
        }
        isSweeping = true;
        var sweep = Object.MoveAlong([.. path], newDuration).Ease(config.moveEase);
        while (sweep.IsPending)
        {
            yield return Wait.Frame;
            Object.Rotation += full * Time.Delta;
        }
        doDie(isBroken: false);
    }

    // True if the sword would reach its final rotation at the end of the path, if it started to sweep now.
    bool isAngleRight()
    {
        float needed = config.finalAngle - config.rotateSpeed * newDuration;
        return Math.Abs(MathF.IEEERemainder(Object.Rotation - needed, 360)) < config.rotateSpeed * Time.Delta;
    }

    float lengthOfPath()
    {
        float length = 0;
        for (int i = 1; i < path.Count; i++) length += Vector2.Distance(path[i - 1], path[i]);
        return length;
    }

    // Sets the duration of the path that is left, so that the sword is as fast as over the whole path.
    void refreshDuration()
    {
        float left = path.Count > 1 ? lengthOfPath() : Vector2.Distance(path[0], Object.Position2D);
        newDuration = left * config.GetMoveDuration() / totalDistance;
    }

    // Throws the sword back. from: direction to what has hit it.
    void throwBack(Vector2 from)
    {
        if (!isSweeping || from == default) return;
        ZLog.log("感受到了碰撞！");
        StopRoutines();
        App.Current.Tweens.Kill(Object);
        isSweeping = false;
        var end = path[^1];
        while (path.Count > 1 && Vector2.Distance(Object.Position2D, end) < Vector2.Distance(path[0], end)) path.RemoveAt(0); // passed already
        if (!hasAddHeroPos) path.Insert(path.Count - 1, game.hero!.getAimPos().AsVector2());
        hasAddHeroPos = true;
        refreshDuration();
        StartRoutine(CoFly(config.rotateSpeed / -3, config.reboundDuration, -Vector2.Normalize(from) * config.reboundDistance));
    }

    // ---- hits

    /// <summary>
    /// Subtracts the damage of a hit from the sword's health, and returns that damage. When no health is left, the sword breaks.
    /// Hits by the sword's own team do nothing and return 0.
    /// </summary>
    public int filterDamage(DamageInfo info)
    {
        if (info.team == curTeam || health <= 0) return 0;
        health -= info.ScaledDamage;
        if (health <= 0) doDie(isBroken: true);
        return info.ScaledDamage;
    }

    /// <summary>
    /// Called when another sword (other) touches this giant sword (me). Swords of the player's side damage the giant sword. Heavy
    /// ones also throw it back while it sweeps.
    /// </summary>
    public override void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.team == curTeam || other.team == Team.neutral) return;
        var info = other.sword!.getDamage(float.MaxValue);
        if (filterDamage(info) > 0 && info.IsCrit) showCrit();
        if (other.type is SwordType.heavySword or SwordType.heavyUltimaSword) throwBack(other.Object.Position2D - Object.Position2D);
    }

    /// <summary>Called when something touches the giant sword. While the sword sweeps, the hero's shield damages it and throws it back.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (!isSweeping) return;
        if (other.owner is Shield { curTeam: Team.playerSide } shield)
        {
            filterDamage(new(Team.playerSide,
                HeroSkillManager.Instance.GetHeroSkill(HeroSkillType.heavySwordWave) is HeavySwordWave wave ? wave.SwordDamage : 0));
            sound.PlaySwordHit(shield.MatType, SwordType.heavySword, true, Object);
            throwBack(shield.getAimPos().AsVector2() - Object.Position2D);
        }
        else if (other.owner is Hero hero)
        {
            game.vfxManager.generateVFX(VFXType.swordHit_HS, null, hero.getAimPos(), default)?.playOnce(1.5f, null, true);
            sound.PlaySwordHit(hero.MatType, SwordType.heavySword, true, Object);
        }
    }

    void doDie(bool isBroken)
    {
        StopRoutines();
        App.Current.Tweens.Kill(Object);
        isSweeping = false;
        setCutting(false);
        if (isBroken)
        {
            game.vfxManager.generateVFX(VFXType.bossHeavyBroken, null, Object.Position, default)?.playOnce(2, null, true);
            sound.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
        }
        StartRoutine(CoGo());
    }

    // Waits for a frame, because colliders that it has touched are still being notified.
    IEnumerator<Wait> CoGo()
    {
        yield return Wait.Frame;
        dispose();
    }
}
