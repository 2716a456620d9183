using static Vorlane.CollectionDataJudge;
using static Vorlane.CollectionDataJudge.CollectionGainInfo;

namespace Vorlane;

/// At the end of a stretch the player sees what it has brought, one thing after the other.
public sealed class CollectionUIController : Component
{
    /// How far the tree of skills has grown when a soul comes to it.
    public enum SoulShowType { juniorLeft, juniorRight, middleOpen, middleGet, highOpen, highGet, none }

    [Authored] readonly Template<GainCollectionPanel> gainPanelPreafab = null!, gainTalismanPreafab = null!;
    [Authored] readonly Template<GainCollectionPanel>[] gainSoulPanels = []; // one for each of these

    readonly EventHelper _eventHelper = new();

    static UserDataManager save => UserDataManager.Instance;

    public void showGainPanels(List<CollectionGainInfo> gainList) => StartRoutine(CoShow(gainList));

    IEnumerator<Wait> CoShow(List<CollectionGainInfo> gainList)
    {
        foreach (var gain in gainList)
        {
            bool isSoul = gain.type is not (collectType.fragment or collectType.talisman);
            if (isSoul) _eventHelper.fireEvent(CommonEvent.ID.onShowHideSkillBtnUI, false);
            if (templateFor(gain.type)?.Spawn(Object).Get<GainCollectionPanel>() is { } panel) yield return StartRoutine(panel.show(gain));
            if (isSoul) _eventHelper.fireEvent(CommonEvent.ID.onShowHideSkillBtnUI, true);
        }
        _eventHelper.fireEvent(CommonEvent.ID.onShowCollectionsDone);
    }

    Template<GainCollectionPanel>? templateFor(collectType type) => type switch
    {
        collectType.fragment => gainPanelPreafab,
        collectType.talisman => gainTalismanPreafab,
        _ => gainSoulPanels.ElementAtOrDefault((int)judgeSoulShowType(type)),
    };

    public static SoulShowType judgeSoulShowType(collectType type) => type switch
    {
        collectType.soulSoulPowerOpen => SoulShowType.middleOpen,
        collectType.soulSoulDiskOpen => SoulShowType.highOpen,
        collectType.soul when save.TotalSoul == 1 => SoulShowType.juniorLeft,
        collectType.soul when save.TotalSoul == 2 => SoulShowType.juniorRight,
        collectType.soul when save.IsUnlockSoulDisk => SoulShowType.highGet,
        collectType.soul when save.IsUnlockSwordSoul => SoulShowType.middleGet,
        _ => SoulShowType.none,
    };
}
