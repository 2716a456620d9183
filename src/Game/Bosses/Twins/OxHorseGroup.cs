namespace Vorlane;

/// The two who fight as one. They find each other here as their level begins.
public sealed class OxHorseGroup
{
    OxHorseBoss? _FirstBoss, _SecondBoss;

    public static OxHorseGroup Current => App.Current.Shared<OxHorseGroup>();

    /// Takes in the first two, and nobody else.
    public void AddToGroup(OxHorseBoss boss)
    {
        if (!_FirstBoss.Exists()) _FirstBoss = boss;
        else if (!_SecondBoss.Exists() && boss != _FirstBoss) _SecondBoss = boss;
    }

    public void Clear() => _FirstBoss = _SecondBoss = null;

    public OxHorseBoss? Brother(OxHorseBoss me) => me == _FirstBoss ? _SecondBoss : me == _SecondBoss ? _FirstBoss : null;

    public bool AllInIdle() => _FirstBoss is null || _SecondBoss is null || _FirstBoss.IsInIdleState() && _SecondBoss.IsInIdleState();
}
