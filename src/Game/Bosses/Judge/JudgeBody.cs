namespace Vorlane;

/// <summary>
/// Base class for both versions of the judge of the dead, a boss. His health bar is refilled after each hit, from the health that
/// he has left in all.
/// </summary>
public abstract class JudgeBody : BaseEnemy
{
    /// <summary>All health that the judge has left. The bar shows at most mainConfig.maxHealth of it.</summary>
    [field: Authored] protected int RemainHp { get; set; } = 3000;

    /// <summary>Called when a single hit has emptied the judge's health bar, but he has more health left. The bar is refilled afterwards.</summary>
    protected abstract void onBarEmptied();

    /// <summary>Called when the judge has no health left.</summary>
    protected abstract void onOutOfHealth();

    /// <summary>
    /// Takes the damage of a hit from all health that is left, and refills the bar. When nothing is left, calls
    /// <see cref="onOutOfHealth"/>.
    /// </summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (RemainHp > 0 && (RemainHp -= realDamage) > 0)
        {
            if (!isAlive) onBarEmptied();
            fillBar();
            activeCollision(true);
        }
        else onOutOfHealth();
    }

    /// <summary>Refills the health bar from all health that is left.</summary>
    protected void fillBar() => myHealth!.reInitHp(RemainHp, mainConfig.maxHealth);
}
