namespace Vorlane;

/// <summary>Manages the items for the player in a level. Sword streams aim at them, too.</summary>
public sealed class PropsManager : BaseActorManager, IManager
{
    static PropsFactory factory => GamePlay.instance!.propsFactory;

    /// <summary>Does nothing.</summary>
    public void afterLevelLoad() { }

    /// <summary>Returns all items that are in the level now.</summary>
    public IReadOnlyList<BaseActor> getPropsSet() => activeActors;

    /// <summary>Creates an item at this position in the world, as a child of parent. Returns null if there is no prefab for its type.</summary>
    public BaseProps? GenerateProps(BaseProps.PropsType type, SceneObject parent, Vector2 position)
    {
        if (factory.getObject(type, parent, new(position, 0), isLocalPos: false) is not { } props) return null;
        addActor(props);
        return props;
    }

    /// <summary>Removes all items.</summary>
    public override void unInit()
    {
        base.unInit();
        removeAllActor();
    }

    /// <summary>Returns a removed item to its pool.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        var props = (BaseProps)actor;
        factory.returnObject(props.PPropsType, props);
    }
}
