namespace Vorlane;

/// <summary>A talisman that the player owns (data, from the save), and its effect in the current level.</summary>
public sealed class TalismanStats(UserDataManager.TalismanData data)
{
    readonly TalismanBase? config = ConfigManager.Instance.GetTalismanConfig(data.TalismanType);

    /// <summary>True if the talisman is equipped and the scene allows talismans. Only changed by UpdateStats and TempDisable.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Sets IsActive to whether the save says that the talisman is equipped.</summary>
    public void UpdateStats() => IsActive = data.EquipIndex >= 0;

    /// <summary>Sets IsActive to false until the next UpdateStats, although the talisman may be equipped.</summary>
    public void TempDisable() => IsActive = false;

    /// <summary>
    /// Despite its name, call this both when the talisman was equipped and when it was taken off. Updates the talisman's effect
    /// on the hero, such as additional health. Call UpdateStats first.
    /// </summary>
    public void Equip()
    {
        setHealthLimit(heals: true);
        if (data.TalismanType == TalismanType.Qingsui && ConfigManager.Instance.CheckIsRestLevel(GameManager.Instance.CurJumpLevel))
            UserDataManager.Instance.QingsuiHasBeenUsed = false;
    }

    /// <summary>
    /// Called when the talisman has risen to its next level. Updates the hero's maximum health, if the talisman adds to it. No
    /// other effect needs an update.
    /// </summary>
    public void ApplyLevel() => setHealthLimit(heals: false);

    void setHealthLimit(bool heals)
    {
        if (data.TalismanType == TalismanType.Gourd && GamePlay.instance?.hero is { hasInit: true } hero)
            hero.SetHealthLimit(IsActive ? Config<GourdLvConfig>()?.ExtraHealthLimit ?? 0 : 0, heals);
    }

    /// <summary>
    /// Returns the talisman's values at its current level. T: the class of these values. Returns null if they are of another
    /// class.
    /// </summary>
    public T? Config<T>() where T : TalismanLvConfig => config?.GetExConfig<T>(data.Level);

    /// <summary>Decides at random whether the talisman takes effect now. Always false if it isn't active.</summary>
    public bool JudgeProbability() => IsActive && Config<TalismanLvConfig>() is { } level && App.Current.Random.Range(0, 100) < level.Chance;
}
