namespace Vorlane;

/// Fits the picture's quality to the machine.
public sealed class PerformanceFit : ApplicationSingleton<PerformanceFit>
{
    public void OnEnterGameScene() { }
}
