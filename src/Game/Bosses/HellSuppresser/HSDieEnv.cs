namespace Vorlane;

/// What the altar looks like when the king is gone.
public sealed class HSDieEnv : Component
{
    [Authored(Main = true)] readonly SceneObject envActiveOb = null!;

    public void appear(DirectorTask task)
    {
        envActiveOb.Active = true;
        task.onSubTaskComplete();
    }
}
