namespace Vorlane;

/// <summary>
/// Creates items for the player in a level: one on each beat (every few seconds), chosen at random. Creates none while an item of
/// the chosen type is still there. Doesn't depend on talismans.
/// </summary>
public sealed class LevelPropsGenerator : Component
{
    [Authored(Main = true)] readonly LevelPropsConfig[] _LevelPropsConfigs = [];

    /// <summary>An item that can be created, and how often. The type None stands for no item on this beat.</summary>
    public sealed class LevelPropsConfig
    {
        public BaseProps.PropsType PropsType;

        /// <summary>Relative probability that this item is chosen.</summary>
        public int Weight = 1;

        /// <summary>Position of the item, relative to the generator.</summary>
        public Vector2 SpawnPoints;
    }

    readonly EventHelper eventHelper = new();
    readonly ProbabilityHelper probabilityHelper = new();
    readonly HashSet<BaseProps.PropsType> currentProps = [];

    /// <summary>Subscribes to the beat.</summary>
    protected override void Wake()
    {
        foreach (var config in _LevelPropsConfigs) probabilityHelper.Weights.Add(config.Weight);
        eventHelper.addListener(CommonEvent.ID.onTurn, OnTurn);
    }

    /// <summary>Unsubscribes from the beat.</summary>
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
