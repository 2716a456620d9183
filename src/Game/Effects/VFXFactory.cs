namespace Vorlane;

/// Makes effects, and uses those again that are over.
public sealed class VFXFactory : BaseActorFactory<VFXActor, VFXType>
{
    /// Looks, and the kinds that borrow them for as long as they have none of their own.
    [Authored] readonly Dictionary<VFXType, VFXType[]> borrowed = [];

    readonly Dictionary<VFXType, VFXType> lenders = [];

    protected override void Wake()
    {
        base.Wake();
        foreach (var (look, kinds) in borrowed)
            foreach (var kind in kinds) lenders[kind] = look;
    }

    protected override VFXType typeOf(VFXActor template) => template.type;

    /// Looks never change the course of play.
    protected override Dice dice => App.Current.LooksDice;

    public VFXType lookOf(VFXType type) => hasTemplate(type) ? type : lenders.GetValueOrDefault(type, type);
}
