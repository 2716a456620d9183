namespace Vorlane;

/// Makes what swords can open, and uses it again.
public sealed class PropsFactory : BaseActorFactory<BaseProps, BaseProps.PropsType>
{
    protected override BaseProps.PropsType typeOf(BaseProps template) => template.PPropsType;
}
