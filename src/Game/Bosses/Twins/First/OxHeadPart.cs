namespace Vorlane;

/// <summary>Base class of the parts with which the twins fight, in the older version of these bosses.</summary>
public abstract class OxHeadPart : OrderedPart
{
    const float RestoreHealthDuration = 6;

    RelationGroup group = null!;
    int healthToRestore;

    /// <summary>The twin to which this part belongs.</summary>
    protected OxHeadHorseFace face { get; private set; } = null!;

    /// <summary>Puts the part into play as a part of owner. relations: the pair that this part forms with the same part of the other twin.</summary>
    public void join(OxHeadHorseFace owner, RelationGroup relations)
    {
        (face, group) = (owner, relations);
        group.AddToGroup(this);
        join(owner.Body);
    }

    /// <summary>Shows the hit. A defeated part recovers if the other twin still has the same part.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (!isAlive) group.EnemyOnHurt();
    }

    /// <summary>Lets this defeated part recover after six seconds, with this health. Only called if the other twin still has the same part.</summary>
    public void OnRecover(int healthToRestore)
    {
        this.healthToRestore = healthToRestore;
        OnBroken();
    }

    /// <summary>Routine that hides the defeated part for six seconds, then restores it.</summary>
    public override IEnumerator<Wait> DoBroken()
    {
        fall();
        yield return Wait.Seconds(RestoreHealthDuration);
        restoreHealth(healthToRestore);
        show(1);
        returnToIdle();
    }

    // Hides the part, while the twin reacts to its loss.
    void fall()
    {
        interrupt();
        Body.Play("broken", loops: false);
        show(0);
    }

    /// <summary>Removes the part for good, with an effect, and notifies its twin.</summary>
    public override void DoDie()
    {
        fall();
        playDeathEffect(VFXType.OxHorseDie);
        unInit();
        face.OnPartDeath();
    }
}
