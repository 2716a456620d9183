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
    /// Called after UpdateStats, when the talisman was equipped or taken off. Sets the hero's maximum health and heals her, if
    /// the talisman changes her health. At a campfire, the reviving talisman can work again.
    /// </summary>
    public void Equip()
    {
        setHealthLimit(heals: true);
        if (data.TalismanType == TalismanType.Qingsui && ConfigManager.Instance.CheckIsRestLevel(GameManager.Instance.CurJumpLevel))
            UserDataManager.Instance.QingsuiHasBeenUsed = false;
    }

    /// <summary>
    /// Called when the talisman has risen to its next level. Sets the hero's maximum health, if the talisman changes that. All
    /// its other effects use the new level by themselves.
    /// </summary>
    public void ApplyLevel() => setHealthLimit(heals: false);

    void setHealthLimit(bool heals)
    {
        if (data.TalismanType == TalismanType.Gourd && GamePlay.instance?.hero is { hasInit: true } hero)
            hero.SetHealthLimit(IsActive ? Config<GourdLvConfig>()?.ExtraHealthLimit ?? 0 : 0, heals);
    }

    /// <summary>Returns the values of the talisman's current level. Null if they have another type.</summary>
    public T? Config<T>() where T : TalismanLvConfig => config?.GetExConfig<T>(data.Level);

    /// <summary>Decides at random whether the talisman takes effect now. Always false if it isn't active.</summary>
    public bool JudgeProbability() => IsActive && Config<TalismanLvConfig>() is { } level && App.Current.Random.Range(0, 100) < level.Chance;
}
