namespace Vorlane;

/// <summary>Manages the mechanisms of all levels that were entered so far.</summary>
public sealed class GearRootManager : BaseActorManager, IManager
{
    SceneObject? levelGearRoot;

    static GearFactory factory => GamePlay.instance!.gearFactory;

    public void afterLevelLoad()
    {
        levelGearRoot = GamePlay.instance!.getLevelRoot(LevelRootType.gear);
        addActor(GamePlay.instance.levelManager.getLevelGears());
    }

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

    protected override void destroyActor(BaseActor actor)
    {
        var root = (BaseGearRoot)actor;
        factory.returnObject(root.gearRootType, root);
    }
}
