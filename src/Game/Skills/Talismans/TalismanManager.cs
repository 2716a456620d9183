using static Vorlane.BaseProps;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Applies the talismans that the player has equipped. Some take effect when other code calls a method here, others create an
/// item on a beat (every few seconds).
/// </summary>
public sealed class TalismanManager : SceneSingleton<TalismanManager>
{
    readonly EventHelper eventHelper = new();
    readonly Dictionary<TalismanType, TalismanStats> talismanStatsDic = [];

    /// <summary>The items that talismans have created and that are still there, at most one of each type.</summary>
    readonly Dictionary<PropsType, BaseProps> currentProps = [];

    static GamePlay game => GamePlay.instance!;
    static UserDataManager save => UserDataManager.Instance;

    /// <summary>
    /// Starts to apply the talismans that the player has equipped, and those that he equips later. In scenes that teach skills,
    /// no talisman has an effect. Called once in each level scene, after the hero's init.
    /// </summary>
    public void Init()
    {
        eventHelper.addListener(ID.OnTalismanEquip, OnTalismanEquip);
        eventHelper.addListener(ID.onTurn, OnTurn);
        eventHelper.addListener(ID.OnRestEvent, OnRestEvent);
        foreach (var owned in save.TalismanDatas) update(owned);
    }

    /// <summary>Unsubscribes from all events.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        eventHelper.removeAllListener();
    }

    // ---- equipping

    bool OnTalismanEquip(CommonEvent eventObj)
    {
        update((UserDataManager.TalismanData)eventObj.eventData!);
        return false;
    }

    void update(UserDataManager.TalismanData owned)
    {
        if (!talismanStatsDic.TryGetValue(owned.TalismanType, out var stats)) talismanStatsDic[owned.TalismanType] = stats = new(owned);
        stats.UpdateStats();
        if (GameManager.Instance.IsGuideScene) stats.TempDisable();
        else stats.Equip();
    }

    /// <summary>Called when a talisman has risen to its next level. Applies that level, but doesn't raise it.</summary>
    public void ApplyLevel(TalismanType type) => stats(type)?.ApplyLevel();

    TalismanStats? stats(TalismanType type) => talismanStatsDic.GetValueOrDefault(type);

    // ---- effects that other code asks for

    /// <summary>
    /// Decides at random whether a hit is critical. Returns the damage that this adds, as a fraction of the hit's usual damage,
    /// or 0 if the hit isn't critical.
    /// </summary>
    public float GetCritMutiplier() =>
        stats(TalismanType.Crit) is { } crit && crit.JudgeProbability() ? crit.Config<CritLvConfig>()?.DamageMutiplier ?? 0 : 0;

    /// <summary>Decides at random whether a sword catches fire. Always returns false without the fire talisman.</summary>
    public bool IsCanGenerateFire() => stats(TalismanType.Fire)?.JudgeProbability() == true;

    /// <summary>
    /// Returns true if the reviving talisman is equipped and hasn't been used since the last rest. Marks it as used then, so call
    /// it only to revive the hero.
    /// </summary>
    public bool TryRecover()
    {
        if (stats(TalismanType.Qingsui)?.IsActive != true || save.QingsuiHasBeenUsed) return false;
        return save.QingsuiHasBeenUsed = true;
    }

    /// <summary>Returns the fraction of her health, from 0 to 1, with which the hero is revived.</summary>
    public float GetRecoverPercentage() => stats(TalismanType.Qingsui)?.Config<QingsuiLvConfig>()?.Percentage ?? 0;

    /// <summary>
    /// Returns a talisman's level in the save, counted from 0. If the player hasn't found the talisman, logs an error and returns
    /// -1.
    /// </summary>
    public int GetTalismanLevel(TalismanType type)
    {
        if (save.GetTalismanData(type) is { } owned) return owned.Level;
        App.Current.Journal.Error(StringHelper.Format("还没有获得{0}法定!", type));
        return -1;
    }

    /// <summary>Returns true if the player owns the talisman that creates disks, even if it isn't equipped.</summary>
    public bool HaveBagua() => save.GetTalismanData(TalismanType.BaGua) is not null;

    // After each rest the hero can be revived once more.
    bool OnRestEvent(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) save.QingsuiHasBeenUsed = false;
        return false;
    }

    // ---- items on beats

    bool OnTurn(CommonEvent eventObj)
    {
        if (rollForItem(TalismanType.CureMedicine, PropsType.HealthPotion) is { } cure)
        {
            var config = cure.Config<CureMedicineLevelConfig>()!;
            var position = game.levelManager.CurrentLevelData?.GetRandomPotionPos();
            var potion = (HealthProps?)createItem(PropsType.HealthPotion, position, besideHero: new(-5, 9));
            potion?.Setup(GetTalismanLevel(TalismanType.CureMedicine), (float)config.StayDuration, config.CureHPNum);
        }
        if (rollForItem(TalismanType.BaGua, PropsType.TaiJiDish) is { } bagua)
            ((TaijiDiskProps?)createItem(PropsType.TaiJiDish, game.levelManager.CurrentLevelData?.GetBaguaPos(), besideHero: new(5, 5)))
                ?.Setup(bagua.Config<BaGuaLvConfig>()!);
        return false;
    }

    /// <summary>
    /// Decides at random whether a talisman creates an item now. Returns the talisman, or null if it doesn't or the item is still there.
    /// </summary>
    TalismanStats? rollForItem(TalismanType type, PropsType itemType) =>
        !currentProps.ContainsKey(itemType) && stats(type) is { } talisman && talisman.JudgeProbability() ? talisman : null;

    /// <summary>Creates an item at a position. If the level has none for it, the item appears above the hero, to one side.</summary>
    BaseProps? createItem(PropsType type, Vector2? position, Vector2 besideHero)
    {
        if (position is null || position == Vector2.Zero) position = game.hero!.getFootPos() + besideHero;
        if (game.propsManager.GenerateProps(type, Object, position.Value) is not { } laidOut) return null;
        laidOut.actorRemoveEvent += OnPropsRemove;
        return currentProps[type] = laidOut;
    }

    void OnPropsRemove(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnPropsRemove;
        currentProps.Remove(((BaseProps)actor).PPropsType);
    }
}
