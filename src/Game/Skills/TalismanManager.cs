using static Vorlane.CommonEvent;

namespace Vorlane;

/// The talismans that the hero wears.
public sealed class TalismanManager : SceneSingleton<TalismanManager>
{
    readonly EventHelper _eventHelper = new();

    static UserDataManager save => UserDataManager.Instance;
    static UserDataManager.TalismanData? qingsui => save.GetTalismanData(TalismanType.Qingsui);

    public void Init() => _eventHelper.addListener(ID.OnRestEvent, OnRestEvent);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _eventHelper.removeAllListener();
    }

    /// One revival for each rest.
    bool OnRestEvent(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) save.QingsuiHasBeenUsed = false;
        return false;
    }

    /// Whether the talisman of revival saves the hero this once.
    public bool TryRecover()
    {
        if (qingsui is not { EquipIndex: >= 0 } || save.QingsuiHasBeenUsed) return false;
        return save.QingsuiHasBeenUsed = true;
    }

    public float GetRecoverPercentage() => qingsui is { } worn && ConfigManager.Instance.GetTalismanConfig(TalismanType.Qingsui) is QingsuiConfig config
        ? config.QingsuiLvConfigs[worn.Level].Percentage : 0;

    public bool HaveBagua() => save.GetTalismanData(TalismanType.BaGua) is not null;
    public float GetCritMutiplier() => 0;

    /// Whether the talisman of fire sets a sword alight this once.
    public bool IsCanGenerateFire() => false;
}
