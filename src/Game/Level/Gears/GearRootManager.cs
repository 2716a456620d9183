namespace Vorlane;

/// <summary>
/// Manages the mechanisms of all levels that were entered in this scene. They stay in play until they end, or until their level
/// is unloaded.
/// </summary>
public sealed class GearRootManager : BaseActorManager, IManager
{
    SceneObject? levelGearRoot;

    static GearFactory factory => GamePlay.instance!.gearFactory;

    /// <summary>Puts the active mechanisms of the new level into play. Those of earlier levels stay in play.</summary>
    public void afterLevelLoad()
    {
        levelGearRoot = GamePlay.instance!.getLevelRoot(LevelRootType.gear);
        addActor(GamePlay.instance.levelManager.getLevelGears());
    }

    /// <summary>Returns all mechanisms that are in play.</summary>
    public IReadOnlyList<BaseActor> getGearSet() => activeActors;

    /// <summary>Activates mechanisms that were inactive so far, and puts them into play. Null counts as none.</summary>
    public void addInactiveGear(IEnumerable<BaseGearRoot>? gears) => addActor(gears);

    /// <summary>
    /// Creates a mechanism of this kind in the current level and puts it into play. The caller has to move it to its position.
    /// Returns null, and logs an error, if there is no prefab of this kind.
    /// </summary>
    public BaseGearRoot? generateGear(GearRootType type)
    {
        var gear = factory.getObject(type, levelGearRoot, default, isLocalPos: true);
        if (gear is not null) addActor(gear);
        return gear;
    }

    /// <summary>Deactivates a mechanism that has ended, and gives it back to the factory for reuse.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        var root = (BaseGearRoot)actor;
        factory.returnObject(root.gearRootType, root);
    }
}
