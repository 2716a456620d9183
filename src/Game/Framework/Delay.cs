namespace Vorlane;

/// <summary>Deactivates its object at the start and activates it again after some seconds.</summary>
public sealed class Delay : Component
{
    [Authored(Main = true)] readonly float delayTime = 1;

    /// <summary>Deactivates the object and activates it again after delayTime seconds.</summary>
    protected override void Start()
    {
        // The routine belongs to no component, because those of an inactive object don't run.
        Object.Active = false;
        App.Current.Routines.Start(come(Object, delayTime));
    }

    static IEnumerator<Wait> come(SceneObject late, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (!late.IsDestroyed) late.Active = true;
    }
}
