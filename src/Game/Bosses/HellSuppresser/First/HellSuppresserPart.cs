namespace Vorlane;

/// <summary>Attacks of the light king's older version. Each arm has one of them.</summary>
public enum HSActionName { Danmaku, Summon, Drummer, Laser, Stone, BlackHole }

/// <summary>
/// An arm of the light king's older version. The king fights with the arms on his right first, then with those on his left, and
/// at last with all arms, which are stronger then.
/// </summary>
public abstract class HellSuppresserPart : OrderedPart
{
    const float AppearDuration = .3f, SwingTime = 1, Dazed = .6f, Pale = .3f;

    // Lights that show the arm's state: one while it attacks, one after it was interrupted.
    [Authored] readonly SceneObject striking = null!, dazed = null!;

    [Authored] readonly bool _IsCanBroken;

    // Values of the arm in the last stage.
    [Authored] readonly EnemyData _SecondStateData = new();

    HellSuppresserBoss boss = null!;

    /// <summary>The attack that this arm has. When the king orders an attack, the arm that has it attacks.</summary>
    public abstract HSActionName HSActionName { get; }

    /// <summary>True if any hit interrupts the arm, as set in content.</summary>
    protected override bool canBeInterrupted => _IsCanBroken;

    /// <summary>True while the arm is in the fight and not defeated.</summary>
    public bool isFighting => hasInit && isAlive;

    /// <summary>The hero, or null while she isn't in play.</summary>
    protected static Hero? hero => game.hero is { hasInit: true } hero ? hero : null;

    /// <summary>Assigns the arm to this king and hides it. It fights only after a call of <see cref="appear"/>.</summary>
    public void standBy(HellSuppresserBoss boss)
    {
        (this.boss, animation) = (boss, boss.Body);
        light(null);
        show(0);
    }

    /// <summary>
    /// Ends effects that stay when the arm is defeated, such as a black hole. Called when the king is taken out of play. Does
    /// nothing unless overridden.
    /// </summary>
    public virtual void cleanUp() { }

    /// <summary>Shows the arm and puts it into play. isAgain: true in the last stage, where the arm has other settings than before.</summary>
    public void appear(bool isAgain)
    {
        if (isAgain) mainConfig = _SecondStateData;
        join(boss.Body);
        fade(0, 1);
    }

    Tween fade(float from, float to) => App.Current.Tweens.Number(this, from, to, AppearDuration, show);

    void light(SceneObject? activeLight) => (striking.Active, dazed.Active) = (activeLight == striking, activeLight == dazed);

    /// <summary>Called when the arm is idle again. Turns off the telegraph, and the lights that showed its attack or interruption.</summary>
    public override void DoIdle()
    {
        base.DoIdle();
        light(null);
    }

    /// <summary>Routine that shows the light of an attack for a second, then calls <see cref="strike"/>.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        light(striking);
        yield return Wait.Seconds(SwingTime);
        strike();
    }

    /// <summary>
    /// Called a second after the attack has begun, to carry out the attack itself. The base method does nothing, because some
    /// arms only make a gesture.
    /// </summary>
    protected virtual void strike() { }

    /// <summary>
    /// Defeats the arm if no health is left. Otherwise shows the hit, and interrupts the arm if <see cref="canBeInterrupted"/> is
    /// true.
    /// </summary>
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

    /// <summary>Routine that interrupts the arm, stuns it for a moment, and returns it to idle.</summary>
    public override IEnumerator<Wait> DoBroken()
    {
        interrupt();
        light(dazed);
        yield return Wait.Seconds(Dazed);
        returnToIdle();
    }

    /// <summary>Removes the arm with an effect, folds it behind the king's back, and notifies him.</summary>
    public override void DoDie()
    {
        interrupt();
        light(null);
        playDeathEffect(VFXType.mingBossDie);
        unInit();
        fade(1, 0);
        boss.FoldArm(models[0]);
        boss.OnPartDeath();
    }
}
