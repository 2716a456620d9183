namespace Vorlane;

/// The body of a judge, whose health bar fills up again from what he has beyond it.
public abstract class JudgeBody : BaseEnemy
{
    /// All that is left of him.
    [field: Authored] protected int RemainHp { get; set; } = 3000;

    /// A single blow has emptied the bar; or there is nothing left to fill it from.
    protected abstract void onBarBroken();
    protected abstract void onPoolEmpty();

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (RemainHp > 0 && (RemainHp -= realDamage) > 0)
        {
            if (!isAlive) onBarBroken();
            fillBar();
            activeCollision(true);
        }
        else onPoolEmpty();
    }

    protected void fillBar() => myHealth!.reInitHp(RemainHp, mainConfig.maxHealth);
}
