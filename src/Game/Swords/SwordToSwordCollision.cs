namespace Vorlane;

/// <summary>Detects collisions between things that cut like swords. Notifies its own sword, as the other side does.</summary>
public sealed class SwordToSwordCollision : Component, IContactListener
{
    public ISword? sword { get; set; }
    public Team team => sword?.curTeam ?? Team.neutral;
    public SwordType type => sword?.type ?? SwordType.none;

    public void init(ISword owner) => sword = owner;

    protected override void Wake() => Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.SWORD_TO_SWORD);

    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (other.Get<SwordToSwordCollision>() is { } met) sword?.performSwordCollision(met, this);
    }
}
