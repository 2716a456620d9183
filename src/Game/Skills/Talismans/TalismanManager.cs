using static Vorlane.BaseProps;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// The player's talismans at work: those that answer when they are asked, and those that lay something out on a beat.
public sealed class TalismanManager : SceneSingleton<TalismanManager>
{
    readonly EventHelper eventHelper = new();
    readonly Dictionary<TalismanType, TalismanStats> talismanStatsDic = [];

    /// What lies there now; one of each kind.
    readonly Dictionary<PropsType, BaseProps> currentProps = [];

    static GamePlay game => GamePlay.instance!;
    static UserDataManager save => UserDataManager.Instance;

    /// With the level, after the hero.
    public void Init()
    {
        eventHelper.addListener(ID.OnTalismanEquip, OnTalismanEquip);
        eventHelper.addListener(ID.onTurn, OnTurn);
        eventHelper.addListener(ID.OnRestEvent, OnRestEvent);
        foreach (var owned in save.TalismanDatas) update(owned);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        eventHelper.removeAllListener();
    }

    // ---- worn or not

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

    /// It has reached its next level.
    public void Grow(TalismanType type) => stats(type)?.Grow();

    TalismanStats? stats(TalismanType type) => talismanStatsDic.GetValueOrDefault(type);

    // ---- asked by others

    /// By how much this one hit strikes harder; 0 when it does not.
    public float GetCritMutiplier() =>
        stats(TalismanType.Crit) is { } crit && crit.JudgeProbability() ? crit.Config<CritLvConfig>()?.DamageMutiplier ?? 0 : 0;

    /// Whether a sword is set alight this once.
    public bool IsCanGenerateFire() => stats(TalismanType.Fire)?.JudgeProbability() == true;

    /// Whether the hero is saved from death this once.
    public bool TryRecover()
    {
        if (stats(TalismanType.Qingsui)?.IsActive != true || save.QingsuiHasBeenUsed) return false;
        return save.QingsuiHasBeenUsed = true;
    }

    public float GetRecoverPercentage() => stats(TalismanType.Qingsui)?.Config<QingsuiLvConfig>()?.Percentage ?? 0;

    /// The one that the save has; below 0 for one that the player has not found.
    public int GetTalismanLevel(TalismanType type)
    {
        if (save.GetTalismanData(type) is { } owned) return owned.Level;
        App.Current.Journal.Error(StringHelper.Format("还没有获得{0}法定!", type));
        return -1;
    }

    /// Owned, also if it is not worn.
    public bool HaveBagua() => save.GetTalismanData(TalismanType.BaGua) is not null;

    /// One revival for each rest.
    bool OnRestEvent(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) save.QingsuiHasBeenUsed = false;
        return false;
    }

    // ---- laid out on a beat

    bool OnTurn(CommonEvent eventObj)
    {
        if (rolls(TalismanType.CureMedicine, PropsType.HealthPotion) is { } cure)
        {
            var config = cure.Config<CureMedicineLevelConfig>()!;
            var place = game.levelManager.CurrentLevelData?.GetRandomPotionPos();
            var potion = (HealthProps?)layOut(PropsType.HealthPotion, place, besideHero: new(-5, 9));
            potion?.Setup(GetTalismanLevel(TalismanType.CureMedicine), (float)config.StayDuration, config.CureHPNum);
        }
        if (rolls(TalismanType.BaGua, PropsType.TaiJiDish) is { } bagua)
            ((TaijiDiskProps?)layOut(PropsType.TaiJiDish, game.levelManager.CurrentLevelData?.GetBaguaPos(), besideHero: new(5, 5)))
                ?.Setup(bagua.Config<BaGuaLvConfig>()!);
        return false;
    }

    TalismanStats? rolls(TalismanType type, PropsType laidOut) =>
        !currentProps.ContainsKey(laidOut) && stats(type) is { } talisman && talisman.JudgeProbability() ? talisman : null;

    /// Over the hero, to one side, where the level has no place for it.
    BaseProps? layOut(PropsType type, Vector2? place, Vector2 besideHero)
    {
        if (place is null || place == Vector2.Zero) place = game.hero!.getFootPos() + besideHero;
        if (game.propsManager.GenerateProps(type, Object, place.Value) is not { } laidOut) return null;
        laidOut.actorRemoveEvent += OnPropsRemove;
        return currentProps[type] = laidOut;
    }

    void OnPropsRemove(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnPropsRemove;
        currentProps.Remove(((BaseProps)actor).PPropsType);
    }
}
