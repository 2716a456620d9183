namespace Vorlane.Engine;

/// Advances all tweens of a running game. A new one never stops an older one on the same value: the later one has the last word.
public sealed class Tweens
{
    readonly App app;
    readonly List<Tween> all = [];

    internal Tweens(App app) => this.app = app;

    public int Count => all.Count;

    /// Any number, handed to the action as it changes. The tween ends with its target, an object or a component.
    public Tween Number(object? target, float from, float to, float seconds, Action<float> set) =>
        Add(new NumberTween(target, from, to, seconds, set));

    /// Empty; its parts are added to it.
    public Sequence Sequence(object? target = null) => Add(new Sequence(target));

    /// Ends all tweens of an object or component where they are. None of them completes.
    public void Kill(object target)
    {
        foreach (var tween in all)
            if (tween.Target == target) tween.Kill();
    }

    internal T Add<T>(T tween) where T : Tween
    {
        all.Add(tween);
        return tween;
    }

    /// What is made in here advances the next time.
    internal void Advance(bool inStep)
    {
        int count = all.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = all[i];
            if (tween.InStep == inStep) Advance(tween, tween.IsUnscaled ? Time.UnscaledDelta : Time.Delta);
        }
        all.RemoveAll(static tween => tween.IsOver || tween.IsInSequence);
    }

    /// One that fails on its way is over; the others go on.
    void Advance(Tween tween, float delta)
    {
        try
        {
            if (delta > 0) tween.Advance(delta);
        }
        catch (Exception fault)
        {
            app.Journal.Fault(fault);
            if (tween.IsRunning) tween.Kill();
        }
    }
}
