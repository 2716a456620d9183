namespace Vorlane;

/// <summary>Creates effects from their prefabs, and reuses those that have ended.</summary>
public sealed class VFXFactory : BaseActorFactory<VFXActor, VFXType>
{
    /// <summary>Kinds of effects without a prefab of their own, listed under the kind whose prefab they use.</summary>
    [Authored] readonly Dictionary<VFXType, VFXType[]> borrowed = [];

    readonly Dictionary<VFXType, VFXType> kindsWithPrefab = [];

    /// <summary>Sorts the prefabs by kind. Also reads the list of kinds that have no prefab of their own and use that of another kind.</summary>
    protected override void Wake()
    {
        base.Wake();
        foreach (var (source, kinds) in borrowed)
            foreach (var kind in kinds) kindsWithPrefab[kind] = source;
        reportDuplicates();
    }

    // Reports kinds with several prefabs. One of these is picked at random each time, which is hardly ever intended.
    void reportDuplicates()
    {
        Dictionary<VFXType, string> first = [];
        foreach (var prefab in templateList)
        {
            var kind = prefab.Sample.type;
            if (!first.TryAdd(kind, prefab.Key)) ZLog.error(StringHelper.Format("{0} 特效类型有多个特效Prefab  {1}  {2}", kind, first[kind], prefab.Key));
        }
    }

    /// <summary>Returns the kind of effect that the prefab shows.</summary>
    protected override VFXType typeOf(VFXActor template) => template.type;

    /// <summary>Random numbers that don't influence the simulation, because effects are cosmetic.</summary>
    protected override RandomSource random => App.Current.CosmeticRandom;

    /// <summary>Returns type itself if this kind of effect has a prefab. Otherwise returns the kind whose prefab is used instead.</summary>
    public VFXType kindWithPrefab(VFXType type) => hasTemplate(type) ? type : kindsWithPrefab.GetValueOrDefault(type, type);
}
