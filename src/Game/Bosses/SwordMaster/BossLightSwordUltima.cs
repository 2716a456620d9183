namespace Vorlane.SwordMaster;

/// <summary>
/// Skill of the sword master, a boss: strikes cut across the whole screen, each along the edge of an invisible ring. The ring
/// shrinks, and the strikes follow each other faster and faster.
/// </summary>
public sealed class BossLightSwordUltima : BossSkill, IGizmos
{
    const float MinInterval = .1f;

    /// <summary>Settings for one level of the skill, in which strikes cut across the screen along the edge of an invisible, shrinking ring.</summary>
    public sealed class SkillLevelConfig
    {
        /// <summary>initRadius: radius of the ring at the start, in world units. shrinkTime: seconds in which the ring shrinks to nothing.</summary>
        public float initRadius = 12, shrinkTime = 5;

        /// <summary>How the ring shrinks. X: fraction of the time that has passed. Y: fraction of the initial radius that is left.</summary>
        public Curve shrinkCurve = null!;

        /// <summary>
        /// swordAppearInterval: seconds between two strikes at first; this interval shrinks with the ring. warningDuration:
        /// seconds for which each strike is telegraphed. swordDuration: seconds for which it hurts.
        /// </summary>
        public float swordAppearInterval = .6f, warningDuration = 1, swordDuration = .2f;

        /// <summary>Damage of each strike.</summary>
        public int swordDamage;
    }

    // Range of the positions on the ring where strikes touch it, in degrees.
    [Authored] readonly Vector2 angleLimit = new(0, 180);

    // Radius of the ring at which the strikes end, and seconds of the motion afterwards.
    [Authored] readonly float minRadius = 2, _EndAnimDuration = 1;
    [Authored] readonly SceneObject center = null!;
    [Authored] readonly ObjectPooler _ItemPooler = null!; // on the same object
    [Authored(Main = true)] readonly SkillLevelConfig[] allLevelConfigs = [];

    readonly List<BossLightSwordUltimaItem> activeSwords = [];
    float preRandomAngle;

    /// <summary>Current radius of the ring along whose edge the strikes cut, in world units.</summary>
    public float curRadius { get; private set; }

    /// <summary>Always lightSwordUltima.</summary>
    public override SkillName skillName => SkillName.lightSwordUltima;
    protected override int levelCount => allLevelConfigs.Length;
    protected override string displayName => "轻剑大招";

    /// <summary>Returns the seconds in which the ring shrinks to nothing. The longer the time between two beats, the longer this takes.</summary>
    public override float getAttackTime() => allLevelConfigs[level].shrinkTime * UserDataManager.Instance.OnTurnDurationScale();

    /// <summary>Logs the call, and starts the preparation as for any skill.</summary>
    public override void prepare()
    {
        App.Current.Journal.Info("BossLightSwordUtima prepare");
        base.prepare();
    }

    /// <summary>Stops the skill, in any phase, and removes all strikes.</summary>
    public override void reset()
    {
        base.reset();
        attackRoutine?.Stop();
        while (activeSwords.Count > 0) activeSwords[0].DoDie();
    }

    /// <summary>Routine that shrinks the ring, creates one strike after the other at its edge, and completes the attack.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        var config = allLevelConfigs[level];
        var ringCenter = center.Position2D;
        float beat = UserDataManager.Instance.OnTurnDurationScale();
        double start = Time.Now;
        while (true)
        {
            float part = (float)(Time.Now - start) / getAttackTime();
            curRadius = config.initRadius * config.shrinkCurve.At(part);
            if (curRadius <= minRadius) break;
            strike(ringCenter, config);
            // The scale is squared, so that difficulty changes this interval more than other times.
            yield return Wait.Seconds(Math.Max(MinInterval, config.swordAppearInterval * beat * beat * (1 - part)));
        }
        yield return Wait.Seconds(config.warningDuration);
        Owner.PlayAttackEnd(skillName);
        yield return Wait.Seconds(_EndAnimDuration);
        completeAttack();
    }

    void strike(Vector2 ringCenter, SkillLevelConfig config)
    {
        preRandomAngle = MathUtil.CustomRandom(angleLimit.X, angleLimit.Y, Math.Abs(angleLimit.X) * .2f, preRandomAngle, 5);
        var outward = MathUtil.rotateByAngle(Vector2.UnitX, preRandomAngle);
        Vector2 point = ringCenter + outward * curRadius, along = MathUtil.rotateByAngle(outward, 90);
        if (game.swordManager.getSceneToWorldRect().IntersectRay(point, along) is not { } border) return;
        bool isInside = border is { In: < 0, Out: > 0 };
        float anchor = isInside || Math.Abs(border.Out) < Math.Abs(border.In) ? border.Out : border.In;
        var blade = _ItemPooler.GetPooledObject()!;
        blade.Active = true;
        blade.Position2D = point + along * anchor;
        blade.Right = isInside ? -along : along * MathF.Sign(anchor);
        var item = blade.Get<BossLightSwordUltimaItem>()!;
        item.owner = Owner;
        activeSwords.Add(item);
        item.show(config.warningDuration, config.swordDuration, config.swordDamage, takeBack);
    }

    /// <summary>
    /// Draws debug shapes while the master attacks. A disc shows the smallest size of the ring. Two arrows from its centre show
    /// between which angles the strikes touch the ring.
    /// </summary>
    public void DrawGizmos()
    {
        if (!isAttacking) return;
        var (ringCenter, red) = (center.Position2D, new Color(.8f, .1f, .1f));
        ZGizmos.DrawSphere(ringCenter, minRadius, red);
        foreach (float angle in (ReadOnlySpan<float>)[angleLimit.X, angleLimit.Y])
            ZGizmos.DrawArrow(ringCenter, ringCenter + MathUtil.rotateByAngle(Vector2.UnitX, angle) * curRadius, red);
    }

    void takeBack(BossLightSwordUltimaItem item)
    {
        activeSwords.Remove(item);
        item.Object.Active = false;
        _ItemPooler.ReturnPooledObject(item.Object);
    }
}

/// <summary>A strike of the sword master, a boss, that cuts along a line. A telegraph shows the line before.</summary>
public sealed class BossLightSwordUltimaItem : SkillBlade
{
    const float FadeTime = .4f;

    [Authored] readonly SceneObject warningVFX = null!, atkVFX = null!;

    Action<BossLightSwordUltimaItem> dieCallback = null!;

    /// <summary>Always lightUltimaSword.</summary>
    public override SwordType type => SwordType.lightUltimaSword;

    /// <summary>Shows the telegraph for delay seconds, then strikes with this damage for duration seconds. Calls dieCallback at the end.</summary>
    public void show(float delay, float duration, int damage, Action<BossLightSwordUltimaItem> dieCallback)
    {
        (this.damage, this.dieCallback) = (damage, dieCallback);
        init();
        hide();
        StartRoutine(CoShow(delay, duration));
    }

    IEnumerator<Wait> CoShow(float delay, float duration)
    {
        warningVFX.Active = true;
        yield return Wait.Seconds(delay);
        sound.PlaySoundEvent(SoundController.SoundEvents.Play_Swordmaster_Skill01);
        warningVFX.Active = false;
        atkVFX.Active = true;
        setCutting(true);
        yield return Wait.Seconds(duration);
        setCutting(false);
        yield return Wait.Seconds(FadeTime); // the ink of the strike fades
        DoDie();
    }

    /// <summary>Ends the strike at once, and calls the dieCallback that was passed to <see cref="show"/>.</summary>
    public void DoDie()
    {
        StopRoutines();
        hide();
        unInit();
        dieCallback(this);
    }

    /// <summary>Only hides the strike and its telegraph, and makes it harmless. To end it, call <see cref="DoDie"/>.</summary>
    public void hide()
    {
        setCutting(false);
        warningVFX.Active = atkVFX.Active = false;
    }
}
