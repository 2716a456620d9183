using static Vorlane.CollectionDataJudge;
using static Vorlane.CollectionDataJudge.CollectionGainInfo;

namespace Vorlane;

/// At the end of a stretch the player sees what it has brought, one thing after the other.
public sealed class CollectionUIController : Component
{
    [Authored] readonly Template<GainCollectionPanel> gainPanelPreafab = null!, gainTalismanPreafab = null!, gainSoulPanelPreafab = null!;

    readonly EventHelper _eventHelper = new();

    public void showGainPanels(List<CollectionGainInfo> gainList) => StartRoutine(CoShow(gainList));

    IEnumerator<Wait> CoShow(List<CollectionGainInfo> gainList)
    {
        foreach (var gain in gainList)
        {
            bool isSoul = gain.type is not (collectType.fragment or collectType.talisman);
            if (isSoul) _eventHelper.fireEvent(CommonEvent.ID.onShowHideSkillBtnUI, false);
            var panel = templateFor(gain.type).Spawn(Object).Get<GainCollectionPanel>()!;
            yield return StartRoutine(panel.show(gain));
            if (isSoul) _eventHelper.fireEvent(CommonEvent.ID.onShowHideSkillBtnUI, true);
        }
        _eventHelper.fireEvent(CommonEvent.ID.onShowCollectionsDone);
    }

    Template<GainCollectionPanel> templateFor(collectType type) => type switch
    {
        collectType.fragment => gainPanelPreafab,
        collectType.talisman => gainTalismanPreafab,
        _ => gainSoulPanelPreafab,
    };
}
