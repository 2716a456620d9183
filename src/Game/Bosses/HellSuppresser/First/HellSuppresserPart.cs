namespace Vorlane;

/// <summary>Attacks of the older king. Each arm has one of them.</summary>
public enum HSActionName { Danmaku, Summon, Drummer, Laser, Stone, BlackHole }

/// <summary>An arm of the older king. It appears when its side fights, and again in the last stage, stronger.</summary>
public abstract class HellSuppresserPart : OrderedPart
{
    const float AppearDuration = .3f, SwingTime = 1, Dazed = .6f, Pale = .3f;

    // Lights that show the arm's state: one while it attacks, one after it was interrupted.
    [Authored] readonly SceneObject striking = null!, dazed = null!;

    [Authored] readonly bool _IsCanBroken;

    // Values of the arm in the last stage.
    [Authored] readonly EnemyData _SecondStateData = new();

    HellSuppresserBoss boss = null!;

    public abstract HSActionName HSActionName { get; }
    protected override bool canBeInterrupted => _IsCanBroken;

    /// <summary>True while the arm is in the fight and not defeated.</summary>
    public bool isStanding => hasInit && isAlive;

    /// <summary>The hero, or null while she isn't in play.</summary>
    protected static Hero? hero => game.hero is { hasInit: true } hero ? hero : null;

    /// <summary>Hides the arm until its side fights.</summary>
    public void standBy(HellSuppresserBoss boss)
    {
        (this.boss, animation) = (boss, boss.Body);
        light(null);
        show(0);
    }

    /// <summary>Ends what outlasts the arm. Called when the king ends.</summary>
    public virtual void cleanUp() { }

    /// <summary>Shows the arm and starts it. In the last stage (isAgain) it uses its second set of values.</summary>
    public void appear(bool isAgain)
    {
        if (isAgain) mainConfig = _SecondStateData;
        join(boss.Body);
        fade(0, 1);
    }

    Tween fade(float from, float to) => App.Current.Tweens.Number(this, from, to, AppearDuration, show);

    void light(SceneObject? one) => (striking.Active, dazed.Active) = (one == striking, one == dazed);

    public override void DoIdle()
    {
        base.DoIdle();
        light(null);
    }

    protected override IEnumerator<Wait> CoAttack()
    {
        light(striking);
        yield return Wait.Seconds(SwingTime);
        strike();
    }

    /// <summary>Carries out the attack. Does nothing for arms that only threaten.</summary>
    protected virtual void strike() { }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (!isAlive)
        {
            OnDeath();
            return;
        }
        FlashWhite();
        if (canBeInterrupted) OnBroken();
    }

    /// <summary>Fades this arm for a moment, because the king is too large to flash as a whole.</summary>
    public override void FlashWhite() => fade(Pale, 1);

    public override IEnumerator<Wait> DoBroken()
    {
        interrupt();
        light(dazed);
        yield return Wait.Seconds(Dazed);
        returnToIdle();
    }

    public override void DoDie()
    {
        interrupt();
        light(null);
        playDeathEffect(VFXType.mingBossDie);
        unInit();
        fade(1, 0);
        boss.Fold(models[0]);
        boss.OnPartDeath();
    }
}
