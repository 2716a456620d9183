namespace Vorlane;

/// Its object, with all below it, comes only after a while.
public sealed class Delay : Component
{
    [Authored(Main = true)] readonly float delayTime = 1;

    /// The time has to run elsewhere: here nothing does until then.
    protected override void Start()
    {
        Object.Active = false;
        App.Current.Routines.Start(come(Object, delayTime));
    }

    static IEnumerator<Wait> come(SceneObject late, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (!late.IsDestroyed) late.Active = true;
    }
}
