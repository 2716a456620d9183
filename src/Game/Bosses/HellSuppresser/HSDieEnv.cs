namespace Vorlane;

/// What the altar looks like when the king is gone.
public sealed class HSDieEnv : Component
{
    [Authored(Main = true)] readonly SceneObject _envActiveOb = null!;

    public void appear(DirectorTask task)
    {
        _envActiveOb.Active = true;
        task.onSubTaskComplete();
    }
}
