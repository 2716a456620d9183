namespace Vorlane;

/// Hands the player's touches to whoever handles them now.
public sealed class InputManager : IManager
{
    public void init() { }
    public void unInit() { }
    public void afterLevelLoad() { }
    public void update() { }
}
