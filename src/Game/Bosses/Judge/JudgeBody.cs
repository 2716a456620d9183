namespace Vorlane;

/// <summary>Base class for both versions of the judge. His health bar is refilled after each hit, from the health that he has left in all.</summary>
public abstract class JudgeBody : BaseEnemy
{
    /// <summary>The health that he has left in all. The bar shows at most mainConfig.maxHealth of it.</summary>
    [field: Authored] protected int RemainHp { get; set; } = 3000;

    /// <summary>Called when a single hit has emptied the health bar.</summary>
    protected abstract void onBarBroken();
    /// <summary>Called when he has no health left to refill the bar.</summary>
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
