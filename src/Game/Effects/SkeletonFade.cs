namespace Vorlane;

/// Lets somebody appear and vanish.
public sealed class SkeletonFade : Component
{
    [Authored(Main = true)] readonly Figure _Renderer = null!;

    /// Appears by itself.
    [Authored] readonly bool auto = true;

    protected override void Start()
    {
        if (auto) fadein(1);
    }

    public void fadein(float time) => fade(0, 1, time);
    public void fadeout(float time) => fade(1, 0, time);

    void fade(float from, float to, float time)
    {
        App.Current.Tweens.Kill(this);
        App.Current.Tweens.Number(this, from, to, time, show);
        show(from);
    }

    void show(float alpha) => _Renderer.Values.Set("_Alpha", alpha);
}
