namespace Vorlane;

/// Covers the screen and uncovers it.
public sealed class ScreenFadeController : SceneSingleton<ScreenFadeController>
{
    public IEnumerator<Wait> FadeIn() { yield break; }
    public IEnumerator<Wait> FadeOut() { yield break; }
}
