namespace Vorlane;

/// A talisman that the player owns, as it acts in a level.
public sealed class TalismanStats(UserDataManager.TalismanData data)
{
    readonly TalismanBase? config = ConfigManager.Instance.GetTalismanConfig(data.TalismanType);

    /// Worn, and not switched off by the place.
    public bool IsActive { get; private set; }

    public void UpdateStats() => IsActive = data.EquipIndex >= 0;
    public void TempDisable() => IsActive = false;

    /// What changes as soon as it is worn or taken off.
    public void Equip()
    {
        setHealthLimit(heals: true);
        if (data.TalismanType == TalismanType.Qingsui && ConfigManager.Instance.CheckIsRestLevel(GameManager.Instance.CurJumpLevel))
            UserDataManager.Instance.QingsuiHasBeenUsed = false;
    }

    /// All else is asked for when it is needed.
    public void Grow() => setHealthLimit(heals: false);

    void setHealthLimit(bool heals)
    {
        if (data.TalismanType == TalismanType.Gourd && GamePlay.instance?.hero is { hasInit: true } hero)
            hero.SetHealthLimit(IsActive ? Config<GourdLvConfig>()?.ExtraHealthLimit ?? 0 : 0, heals);
    }

    /// Its values at the level it has reached.
    public T? Config<T>() where T : TalismanLvConfig => config?.GetExConfig<T>(data.Level);

    /// Whether it acts this once.
    public bool JudgeProbability() => IsActive && Config<TalismanLvConfig>() is { } level && App.Current.Random.Range(0, 100) < level.Chance;
}
