namespace Vorlane;

/// The two who fight as one. They find each other here as their level begins.
public sealed class OxHorseGroup
{
    OxHorseBoss? firstBoss, secondBoss;

    public static OxHorseGroup Current => App.Current.Shared<OxHorseGroup>();

    /// Takes in the first two, and nobody else.
    public void AddToGroup(OxHorseBoss boss)
    {
        if (!firstBoss.Exists()) firstBoss = boss;
        else if (!secondBoss.Exists() && boss != firstBoss) secondBoss = boss;
    }

    public void Clear() => firstBoss = secondBoss = null;

    public OxHorseBoss? Brother(OxHorseBoss me) => me == firstBoss ? secondBoss : me == secondBoss ? firstBoss : null;

    public bool AllInIdle() => firstBoss is null || secondBoss is null || firstBoss.IsInIdleState() && secondBoss.IsInIdleState();
}
