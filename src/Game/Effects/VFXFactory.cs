namespace Vorlane;

public sealed class VFXFactory : BaseActorFactory<VFXActor, VFXType>
{
    protected override VFXType typeOf(VFXActor template) => template.type;
}
