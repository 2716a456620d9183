namespace Vorlane;

/// The game service that keeps a copy of the save.
public sealed class KorraController : ApplicationSingleton<KorraController>
{
    public void OnSceneLoaded() { }
}
