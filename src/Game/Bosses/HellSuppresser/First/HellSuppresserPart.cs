namespace Vorlane;

public enum HSActionName { Danmaku, Summon, Drummer, Laser, Stone, BlackHole }

/// An arm of the older king. It comes when its side has its turn, and once more at the end, stronger.
public abstract class HellSuppresserPart : OrderedPart
{
    const float AppearDuration = .3f, SwingTime = 1, Dazed = .6f, Pale = .3f;

    /// What it does is told by its colour: one light while it gathers, others while it strikes and while it is dazed.
    [Authored] readonly SceneObject striking = null!, dazed = null!;

    [Authored] readonly bool _IsCanBroken;

    /// As it is when it comes again.
    [Authored] readonly EnemyData _SecondStateData = new();

    HellSuppresserBoss boss = null!;

    public abstract HSActionName HSActionName { get; }
    protected override bool breaksOff => _IsCanBroken;
    public bool isStanding => hasInit && isAlive;
    protected static Hero? hero => game.hero is { hasInit: true } hero ? hero : null;

    /// Until it is its turn.
    public void stayAway(HellSuppresserBoss boss)
    {
        (this.boss, animation) = (boss, boss.Body);
        light(null);
        show(0);
    }

    /// What has outlasted it goes with the king.
    public virtual void leave() { }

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

    /// Some only threaten.
    protected virtual void strike() { }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (!isAlive)
        {
            OnDeath();
            return;
        }
        FlashWhite();
        if (breaksOff) OnBroken();
    }

    /// He is too large to flash as a whole.
    public override void FlashWhite() => fade(Pale, 1);

    public override IEnumerator<Wait> DoBroken()
    {
        interrupt();
        light(dazed);
        yield return Wait.Seconds(Dazed);
        rest();
    }

    public override void DoDie()
    {
        interrupt();
        light(null);
        burst(VFXType.mingBossDie);
        unInit();
        fade(1, 0);
        boss.Fold(models[0]);
        boss.OnPartDeath();
    }
}
