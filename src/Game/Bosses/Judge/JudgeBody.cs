namespace Vorlane;

/// <summary>
/// Base class for both versions of the judge of the dead, a boss who has more health than fits into his health bar. After each
/// hit the bar is filled again, as long as he has enough health.
/// </summary>
public abstract class JudgeBody : BaseEnemy
{
    /// <summary>All health that the judge has left. The bar shows at most mainConfig.maxHealth of it.</summary>
    [field: Authored] protected int RemainHp { get; set; } = 3000;

    /// <summary>Called when a single hit has emptied the judge's health bar, but he has more health left. The bar is refilled afterwards.</summary>
    protected abstract void onHealthBarEmptied();

    /// <summary>Called when all health of the judge is used up, not only what his health bar shows. Decides what happens then.</summary>
    protected abstract void onOutOfHealth();

    /// <summary>
    /// Takes the damage from <see cref="RemainHp"/>, all the health that the judge has left, and refills his health bar from the
    /// rest. Calls <see cref="onOutOfHealth"/> if nothing is left.
    /// </summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (RemainHp > 0 && (RemainHp -= realDamage) > 0)
        {
            if (!isAlive) onHealthBarEmptied();
            fillBar();
            activeCollision(true);
        }
        else onOutOfHealth();
    }

    /// <summary>Refills the health bar: shows <see cref="RemainHp"/>, or a full bar if he has more than that.</summary>
    protected void fillBar() => myHealth!.reInitHp(RemainHp, mainConfig.maxHealth);
}
