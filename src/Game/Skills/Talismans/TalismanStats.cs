namespace Vorlane;

/// A talisman that the player owns, as it acts in a level.
public sealed class TalismanStats(UserDataManager.TalismanData data)
{
    readonly TalismanBase? config = ConfigManager.Instance.GetTalismanConfig(data.TalismanType);

    /// Worn, and not switched off by the place.
    public bool IsActive { get; private set; }

    public void UpdateStats() => IsActive = data.EquipIndex >= 0;
    public void TempDisable() => IsActive = false;

    /// Its values at the level it has reached.
    public T? Config<T>() where T : TalismanLvConfig => config?.GetLevel(data.Level) as T;

    /// Whether it acts this once.
    public bool JudgeProbability() => IsActive && config?.GetLevel(data.Level) is { } level && App.Current.Dice.Range(0, 100) < level.Chance;
}
