namespace Vorlane;

/// <summary>Shows the altar as it looks after the light king's death.</summary>
public sealed class HSDieEnv : Component
{
    [Authored(Main = true)] readonly SceneObject envActiveOb = null!;

    /// <summary>Script step: shows the changed altar. Completes at once.</summary>
    public void appear(DirectorTask task)
    {
        envActiveOb.Active = true;
        task.onSubTaskComplete();
    }
}
