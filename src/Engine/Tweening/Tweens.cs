namespace Vorlane.Engine;

/// <summary>Advances all tweens of an app. Several tweens may change the same value: the one created last wins.</summary>
public sealed class Tweens
{
    readonly App app;
    readonly List<Tween> all = [];

    internal Tweens(App app) => this.app = app;

    /// <summary>Number of tweens that can still play, paused ones included.</summary>
    public int Count => all.Count;

    /// <summary>
    /// Calls an action in each frame with the next value on the way from one number to another. target: an object or component
    /// whose destruction ends the tween, or null.
    /// </summary>
    public Tween Number(object? target, float from, float to, float seconds, Action<float> set) =>
        Add(new NumberTween(target, from, to, seconds, set));

    /// <summary>
    /// Creates an empty sequence, to which tweens can be added. It plays from the next frame on. target: an object or component
    /// whose destruction ends the sequence, or null.
    /// </summary>
    public Sequence Sequence(object? target = null) => Add(new Sequence(target));

    /// <summary>Ends all tweens whose Target is exactly this object or component. They stop where they are, without calling OnComplete.</summary>
    public void Kill(object target)
    {
        foreach (var tween in all)
            if (tween.Target == target) tween.Kill();
    }

    /// <summary>Registers a new tween, so that time advances it from the next frame or physics step on, and returns it.</summary>
    internal T Add<T>(T tween) where T : Tween
    {
        all.Add(tween);
        return tween;
    }

    /// <summary>
    /// Advances the tweens that run in physics steps, if inStep is true, otherwise those that run once a frame. Tweens that are
    /// created meanwhile wait for the next call.
    /// </summary>
    internal void Advance(bool inStep)
    {
        int count = all.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = all[i];
            if (tween.IsInPhysicsStep == inStep) Advance(tween, tween.IsUnscaled ? Time.UnscaledDelta : Time.Delta);
        }
        all.RemoveAll(static tween => tween.IsOver || tween.IsInSequence);
    }

    // Reports an exception and ends that tween, so that the others still advance.
    void Advance(Tween tween, float delta)
    {
        try
        {
            if (delta > 0) tween.Advance(delta);
        }
        catch (Exception fault)
        {
            app.Journal.Exception(fault);
            if (tween.IsRunning) tween.Kill();
        }
    }
}
