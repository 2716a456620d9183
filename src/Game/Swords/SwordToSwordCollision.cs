namespace Vorlane;

/// <summary>Detects when a sword touches another one, and notifies its own sword. The other side does the same.</summary>
public sealed class SwordToSwordCollision : Component, IContactListener
{
    /// <summary>The sword to which this detector belongs.</summary>
    public ISword? sword { get; set; }

    /// <summary>The side of the sword to which this detector belongs. Neutral if there is no sword.</summary>
    public Team team => sword?.curTeam ?? Team.neutral;

    /// <summary>The type of the sword to which this detector belongs. none if there is no sword.</summary>
    public SwordType type => sword?.type ?? SwordType.none;

    /// <summary>Sets the sword that is notified of collisions.</summary>
    public void init(ISword owner) => sword = owner;

    /// <summary>Puts the object on the physics layer on which swords touch only each other.</summary>
    protected override void Wake() => Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.SWORD_TO_SWORD);

    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (other.Get<SwordToSwordCollision>() is { } met) sword?.performSwordCollision(met, this);
    }
}
