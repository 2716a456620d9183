using static Vorlane.CollectionDataJudge;
using static Vorlane.CollectionDataJudge.CollectionGainInfo;

namespace Vorlane;

/// <summary>
/// Shows the player what he has gained, such as a sword soul or a talisman, one gain after the other. Each leaves a mark on the
/// screen until the next campfire.
/// </summary>
public sealed class CollectionUIController : Component
{
    /// <summary>
    /// How a new sword soul is presented. juniorLeft, juniorRight: the first and the second one. middleOpen: the one that unlocks
    /// the skill tree. highOpen: the one that unlocks the soul disk. middleGet, highGet: each one after that. none: any other
    /// gain.
    /// </summary>
    public enum SoulShowType { juniorLeft, juniorRight, middleOpen, middleGet, highOpen, highGet, none }

    [Authored] readonly Prefab<GainCollectionPanel> gainPanelPreafab = null!, gainTalismanPreafab = null!;
    [Authored] readonly Prefab<GainCollectionPanel>[] gainSoulPanels = []; // one for each SoulShowType

    [Authored] readonly Prefab<CollectionMarkItem> collectMarkPreafab = null!;

    /// <summary>Arranges the marks. Disabled while they fly back to the campfire.</summary>
    [Authored] readonly Layout markLayout = null!;

    /// <summary>The campfire, where the marks fly to.</summary>
    [Authored] readonly SceneObject markBackPos = null!;

    /// <summary>Seconds until a mark reaches the campfire.</summary>
    [Authored] readonly float markBackDuration = 1;

    readonly List<GainCollectionPanel> allCollectPanel = [];
    readonly List<CollectionMarkItem> collectionMarkItems = [];
    readonly EventHelper eventHelper = new();

    static UserDataManager save => UserDataManager.Instance;

    /// <summary>Presents these gains one after the other, then raises the event onShowCollectionsDone.</summary>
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
                var corner = panel.Object.ToWorld(panel.Get<Box>()!.Area.Max); // starting in the middle, the mark would cross the next name
                yield return StartRoutine(panel.show(gain));
                createShowMark().flyFrom(corner, gain.Name);
            }
            if (isSoul) showSkillsAndBars(true);
        }
        clearPanel();
        eventHelper.fireEvent(CommonEvent.ID.onShowCollectionsDone);
    }

    // Hidden for a sword soul, which rises from the hero: its text is where the bar above her head is.
    void showSkillsAndBars(bool shown)
    {
        eventHelper.fireEvent(CommonEvent.ID.onShowHideSkillBtnUI, shown);
        CameraManager.instance?.ShowMarks(shown);
    }

    /// <summary>Removes all panels that present gains, even one that is still visible. The marks in the corner stay.</summary>
    public void clearPanel()
    {
        foreach (var panel in allCollectPanel) panel.Object.Destroy();
        allCollectPanel.Clear();
    }

    /// <summary>Adds a mark for a gain to the corner of the screen, shows it and returns it.</summary>
    public CollectionMarkItem createShowMark()
    {
        var panel = (UI_InGamePanel)UIPanelManager.Instance.Get(UIPanelType.InGame)!;
        var mark = collectMarkPreafab.Spawn(panel.CollectionCacheMarkParent).Get<CollectionMarkItem>()!;
        collectionMarkItems.Add(mark);
        markLayout.Arrange();
        mark.show();
        return mark;
    }

    /// <summary>
    /// Lets the marks in the corner of the screen fly to the campfire and disappear. Each mark stands for something that the
    /// player has gained.
    /// </summary>
    public void takeBackMark()
    {
        markLayout.Enabled = false;
        foreach (var mark in collectionMarkItems) mark.disAppear(markBackPos, markBackDuration);
        collectionMarkItems.Clear();
    }

    Prefab<GainCollectionPanel>? templateFor(collectType type) => type switch
    {
        collectType.fragment => gainPanelPreafab,
        collectType.talisman => gainTalismanPreafab,
        _ => gainSoulPanels.ElementAtOrDefault((int)judgeSoulShowType(type)),
    };

    /// <summary>
    /// Returns how to present something that the player has gained. For a sword soul, this depends on how many he has found: add
    /// the new one before you call this. Returns SoulShowType.none for other gains.
    /// </summary>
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
