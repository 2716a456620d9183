namespace Vorlane;

/// Lays out things for the player's swords in a level of its own accord: on each beat one, drawn by weight, as long as none of its kind lies there.
public sealed class LevelPropsGenerator : Component
{
    [Authored(Main = true)] readonly LevelPropsConfig[] _LevelPropsConfigs = [];

    /// None stands for a beat without anything. The point counts from the generator.
    public sealed class LevelPropsConfig
    {
        public BaseProps.PropsType PropsType;
        public int Weight = 1;
        public Vector2 SpawnPoints;
    }

    readonly EventHelper eventHelper = new();
    readonly ProbabilityHelper probabilityHelper = new();
    readonly HashSet<BaseProps.PropsType> currentProps = [];

    protected override void Wake()
    {
        foreach (var config in _LevelPropsConfigs) probabilityHelper.Weights.Add(config.Weight);
        eventHelper.addListener(CommonEvent.ID.onTurn, OnTurn);
    }

    protected override void OnDestroyed() => eventHelper.removeAllListener();

    static GamePlay game => GamePlay.instance!;
    bool isInPlay => game.levelManager.CurrentLevelData is { } level && Object.IsPartOf(level.Object);

    bool OnTurn(CommonEvent eventObj)
    {
        if (!isInPlay) return false;
        int index = probabilityHelper.Choose();
        if (index < 0 || _LevelPropsConfigs[index] is not { PropsType: not BaseProps.PropsType.None } config
            || currentProps.Contains(config.PropsType)) return false;
        if (game.propsManager.GenerateProps(config.PropsType, Object, Object.ToWorld(config.SpawnPoints)) is not { } props) return false;
        currentProps.Add(config.PropsType);
        props.actorRemoveEvent += OnPropsRemove;
        return false;
    }

    void OnPropsRemove(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnPropsRemove;
        currentProps.Remove(((BaseProps)actor).PPropsType);
    }
}
