namespace Vorlane;

/// Effects over the whole screen.
public sealed class ScreenEffectController : SceneSingleton<ScreenEffectController>
{
    public void Init() { }
}
