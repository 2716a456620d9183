namespace Vorlane;

/// <summary>Creates items for the player and reuses them.</summary>
public sealed class PropsFactory : BaseActorFactory<BaseProps, BaseProps.PropsType>
{
    protected override BaseProps.PropsType typeOf(BaseProps template) => template.PPropsType;
}
