namespace Vorlane;

/// The mechanisms of the levels that were entered so far.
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

    /// Those that stood switched off until the script needs them.
    public void addInactiveGear(IEnumerable<BaseGearRoot>? gears) => addActor(gears);

    /// null for a kind without a template.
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
