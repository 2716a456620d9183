namespace Vorlane;

/// <summary>The pair of twins in the current level, two bosses who fight together.</summary>
public sealed class OxHorseGroup
{
    OxHorseBoss? firstBoss, secondBoss;

    /// <summary>The pair of the current game. Empty if no twins are in play.</summary>
    public static OxHorseGroup Current => App.Current.Shared<OxHorseGroup>();

    /// <summary>Adds a twin. Does nothing if there are already two.</summary>
    public void AddToGroup(OxHorseBoss boss)
    {
        if (!firstBoss.Exists()) firstBoss = boss;
        else if (!secondBoss.Exists() && boss != firstBoss) secondBoss = boss;
    }

    /// <summary>Removes both twins from the pair.</summary>
    public void Clear() => firstBoss = secondBoss = null;

    /// <summary>Returns the other twin. Null if there is none.</summary>
    public OxHorseBoss? Brother(OxHorseBoss me) => me == firstBoss ? secondBoss : me == secondBoss ? firstBoss : null;

    /// <summary>True if both twins are idle, or if one is missing.</summary>
    public bool AllInIdle() => firstBoss is null || secondBoss is null || firstBoss.IsInIdleState() && secondBoss.IsInIdleState();
}
