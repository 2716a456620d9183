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
        tellDoubles();
    }

    /// One of them is chosen by chance each time, which is hardly ever meant.
    void tellDoubles()
    {
        Dictionary<VFXType, string> first = [];
        foreach (var template in templateList)
        {
            var kind = template.Sample.type;
            if (!first.TryAdd(kind, template.Key)) ZLog.error(StringHelper.Format("{0} 特效类型有多个特效Prefab  {1}  {2}", kind, first[kind], template.Key));
        }
    }

    protected override VFXType typeOf(VFXActor template) => template.type;

    /// Looks never change the course of play.
    protected override RandomSource dice => App.Current.CosmeticRandom;

    public VFXType lookOf(VFXType type) => hasTemplate(type) ? type : lenders.GetValueOrDefault(type, type);
}
