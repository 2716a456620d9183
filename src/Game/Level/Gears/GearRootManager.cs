namespace Vorlane;

/// <summary>Manages the mechanisms of all levels of the scene that were entered so far.</summary>
public sealed class GearRootManager : BaseActorManager, IManager
{
    SceneObject? levelGearRoot;

    static GearFactory factory => GamePlay.instance!.gearFactory;

    /// <summary>Puts the mechanisms of the loaded level into play. Those of earlier levels stay.</summary>
    public void afterLevelLoad()
    {
        levelGearRoot = GamePlay.instance!.getLevelRoot(LevelRootType.gear);
        addActor(GamePlay.instance.levelManager.getLevelGears());
    }

    /// <summary>Returns all mechanisms that are in play.</summary>
    public IReadOnlyList<BaseActor> getGearSet() => activeActors;

    /// <summary>Activates and adds mechanisms that were inactive until the script needed them.</summary>
    public void addInactiveGear(IEnumerable<BaseGearRoot>? gears) => addActor(gears);

    /// <summary>Creates a mechanism of this kind in the current level. Returns null if the kind has no prefab.</summary>
    public BaseGearRoot? generateGear(GearRootType type)
    {
        var made = factory.getObject(type, levelGearRoot, default, isLocalPos: true);
        if (made is not null) addActor(made);
        return made;
    }

    /// <summary>Returns the mechanism to the factory's pool.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        var root = (BaseGearRoot)actor;
        factory.returnObject(root.gearRootType, root);
    }
}
