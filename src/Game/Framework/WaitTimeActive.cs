namespace Vorlane;

/// Switches other objects on after a while, in their order.
public sealed class WaitTimeActive : Component
{
    [Authored(Main = true)] readonly float waitTime;
    [Authored] readonly SceneObject[] waitTimeActiveObs = [];

    protected override void Start() => StartRoutine(wait());

    IEnumerator<Wait> wait()
    {
        yield return Wait.Seconds(waitTime);
        foreach (var one in waitTimeActiveObs) one.Active = true;
    }
}
