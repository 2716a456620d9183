namespace Vorlane;

/// The level's flying swords.
public sealed class SwordManager : BaseActorManager, IManager
{
    /// The level is crossed riding on a sword.
    public bool IsYuJianSword;

    public void afterLevelLoad() { }
}
