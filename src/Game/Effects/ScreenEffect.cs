namespace Vorlane;

/// An effect over the whole screen, in the interface of a level.
public abstract class ScreenEffect : Component
{
    public virtual void Init() { }
}
