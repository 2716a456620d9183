namespace Vorlane;

/// <summary>Creates items for the player and reuses them.</summary>
public sealed class PropsFactory : BaseActorFactory<BaseProps, BaseProps.PropsType>
{
    /// <summary>Returns the type of an item. Callers request items by this type.</summary>
    protected override BaseProps.PropsType typeOf(BaseProps template) => template.PPropsType;
}
