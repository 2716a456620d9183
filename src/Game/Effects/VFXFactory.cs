namespace Vorlane;

/// Makes effects, and uses those again that are over.
public sealed class VFXFactory : BaseActorFactory<VFXActor, VFXType>
{
    /// Kinds that look like another one.
    [Authored] readonly Dictionary<VFXType, VFXType> looksLike = [];

    protected override VFXType typeOf(VFXActor template) => template.type;

    /// Looks never change the course of play.
    protected override Dice dice => App.Current.LooksDice;

    public VFXType lookOf(VFXType type) => looksLike.GetValueOrDefault(type, type);
}
