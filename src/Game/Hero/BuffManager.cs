namespace Vorlane;

/// What burns, hurts or protects actors for a while.
public sealed class BuffManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
    public void update() { }
}
