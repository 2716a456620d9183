namespace Vorlane;

/// <summary>Activates other objects after some seconds.</summary>
public sealed class WaitTimeActive : Component
{
    [Authored(Main = true)] readonly float waitTime;
    [Authored] readonly SceneObject[] waitTimeActiveObs = [];

    /// <summary>Activates the objects waitTime seconds from now.</summary>
    protected override void Start() => StartRoutine(wait());

    IEnumerator<Wait> wait()
    {
        yield return Wait.Seconds(waitTime);
        foreach (var one in waitTimeActiveObs) one.Active = true;
    }
}
