namespace Vorlane;

/// <summary>Manages the items for the player in a level. Sword streams aim at them, too.</summary>
public sealed class PropsManager : BaseActorManager, IManager
{
    static PropsFactory factory => GamePlay.instance!.propsFactory;

    public void afterLevelLoad() { }
    public IReadOnlyList<BaseActor> getPropsSet() => activeActors;

    public BaseProps? GenerateProps(BaseProps.PropsType type, SceneObject parent, Vector2 position)
    {
        if (factory.getObject(type, parent, new(position, 0), isLocalPos: false) is not { } props) return null;
        addActor(props);
        return props;
    }

    public override void unInit()
    {
        base.unInit();
        removeAllActor();
    }

    protected override void destroyActor(BaseActor actor)
    {
        var props = (BaseProps)actor;
        factory.returnObject(props.PPropsType, props);
    }
}
