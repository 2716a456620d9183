namespace Vorlane;

/// The talismans that the hero wears.
public sealed class TalismanManager : SceneSingleton<TalismanManager>
{
    public void Init() { }

    /// Whether the talisman of revival saves the hero this once.
    public bool TryRecover() => false;

    public float GetRecoverPercentage() => 0;
    public float GetCritMutiplier() => 0;

    /// Whether the talisman of fire sets a sword alight this once.
    public bool IsCanGenerateFire() => false;
}
