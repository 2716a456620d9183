namespace Vorlane;

/// The body of a judge, whose health bar fills up again from what he has beyond it.
public abstract class JudgeBody : BaseEnemy
{
    /// All that is left of him.
    [Authored] protected int _RemainHp = 3000;

    /// A single blow has emptied the bar; or there is nothing left to fill it from.
    protected abstract void onBarBroken();
    protected abstract void onPoolEmpty();

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (_RemainHp > 0 && (_RemainHp -= realDamage) > 0)
        {
            if (!isAlive) onBarBroken();
            fillBar();
            activeCollision(true);
        }
        else onPoolEmpty();
    }

    protected void fillBar() => myHealth!.reInitHp(_RemainHp, _mainConfig.maxHealth);
}
