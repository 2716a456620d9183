namespace Vorlane;

/// <summary>Base class for effects that cover the whole screen in a level.</summary>
public abstract class ScreenEffect : Component
{
    /// <summary>Called once when the level starts. Effects that are created later don't get this call.</summary>
    public virtual void Init() { }
}
