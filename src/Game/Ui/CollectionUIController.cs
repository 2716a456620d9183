using static Vorlane.CollectionDataJudge;
using static Vorlane.CollectionDataJudge.CollectionGainInfo;

namespace Vorlane;

/// At the end of a stretch the player sees what it has brought, one thing after the other. Of each a mark stays until the next fire.
public sealed class CollectionUIController : Component
{
    /// How far the tree of skills has grown when a soul comes to it.
    public enum SoulShowType { juniorLeft, juniorRight, middleOpen, middleGet, highOpen, highGet, none }

    [Authored] readonly Template<GainCollectionPanel> gainPanelPreafab = null!, gainTalismanPreafab = null!;
    [Authored] readonly Template<GainCollectionPanel>[] gainSoulPanels = []; // one for each of these

    [Authored] readonly Template<CollectionMarkItem> collectMarkPreafab = null!;

    /// Keeps the marks in order, but for those that are on their way back.
    [Authored] readonly Layout markLayout = null!;

    /// At the fire.
    [Authored] readonly SceneObject markBackPos = null!;
    [Authored] readonly float markBackDuration = 1;

    readonly List<GainCollectionPanel> allCollectPanel = [];
    readonly List<CollectionMarkItem> collectionMarkItems = [];
    readonly EventHelper eventHelper = new();

    static UserDataManager save => UserDataManager.Instance;

    public void showGainPanels(List<CollectionGainInfo> gainList) => StartRoutine(CoShow(gainList));

    IEnumerator<Wait> CoShow(List<CollectionGainInfo> gainList)
    {
        markLayout.Enabled = true;
        foreach (var gain in gainList)
        {
            bool isSoul = gain.type is not (collectType.fragment or collectType.talisman);
            if (isSoul) showSkillsAndBars(false);
            if (templateFor(gain.type)?.Spawn(Object).Get<GainCollectionPanel>() is { } panel)
            {
                allCollectPanel.Add(panel);
                var corner = panel.Object.ToWorld(panel.Get<Box>()!.Area.High); // from the middle it would cross the next name
                yield return StartRoutine(panel.show(gain));
                createShowMark().comeFrom(corner, gain.Name);
            }
            if (isSoul) showSkillsAndBars(true);
        }
        clearPanel();
        eventHelper.fireEvent(CommonEvent.ID.onShowCollectionsDone);
    }

    /// A soul rises from her, and its words stand where the bar over her head is.
    void showSkillsAndBars(bool shown)
    {
        eventHelper.fireEvent(CommonEvent.ID.onShowHideSkillBtnUI, shown);
        CameraManager.instance?.ShowMarks(shown);
    }

    public void clearPanel()
    {
        foreach (var panel in allCollectPanel) panel.Object.Destroy();
        allCollectPanel.Clear();
    }

    public CollectionMarkItem createShowMark()
    {
        var panel = (UI_InGamePanel)UIPanelManager.Instance.Get(UIPanelType.InGame)!;
        var mark = collectMarkPreafab.Spawn(panel.CollectionCacheMarkParent).Get<CollectionMarkItem>()!;
        collectionMarkItems.Add(mark);
        markLayout.Arrange();
        mark.show();
        return mark;
    }

    public void takeBackMark()
    {
        markLayout.Enabled = false;
        foreach (var mark in collectionMarkItems) mark.disAppear(markBackPos, markBackDuration);
        collectionMarkItems.Clear();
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
