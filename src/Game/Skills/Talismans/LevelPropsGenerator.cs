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

    readonly EventHelper _EventHelper = new();
    readonly ProbabilityHelper _ProbabilityHelper = new();
    readonly HashSet<BaseProps.PropsType> _CurrentProps = [];

    protected override void Wake()
    {
        foreach (var config in _LevelPropsConfigs) _ProbabilityHelper.Weights.Add(config.Weight);
        _EventHelper.addListener(CommonEvent.ID.onTurn, OnTurn);
    }

    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    static GamePlay game => GamePlay.instance!;
    bool isInPlay => game.levelManager.CurrentLevelData is { } level && Object.IsPartOf(level.Object);

    bool OnTurn(CommonEvent eventObj)
    {
        if (!isInPlay) return false;
        int index = _ProbabilityHelper.Choose();
        if (index < 0 || _LevelPropsConfigs[index] is not { PropsType: not BaseProps.PropsType.None } config
            || _CurrentProps.Contains(config.PropsType)) return false;
        if (game.propsManager.GenerateProps(config.PropsType, Object, Object.ToWorld(config.SpawnPoints)) is not { } props) return false;
        _CurrentProps.Add(config.PropsType);
        props.actorRemoveEvent += OnPropsRemove;
        return false;
    }

    void OnPropsRemove(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnPropsRemove;
        _CurrentProps.Remove(((BaseProps)actor).PPropsType);
    }
}
