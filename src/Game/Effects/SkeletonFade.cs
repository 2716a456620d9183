namespace Vorlane;

/// <summary>Fades a figure in and out.</summary>
public sealed class SkeletonFade : Component
{
    [Authored(Main = true)] readonly Figure _Renderer = null!;

    /// <summary>If true, the figure fades in when it is created.</summary>
    [Authored] readonly bool auto = true;

    /// <summary>Fades the figure in within a second, unless content sets "auto" to false.</summary>
    protected override void Start()
    {
        if (auto) fadein(1);
    }

    /// <summary>Fades the figure in within this many seconds, starting invisible.</summary>
    public void fadein(float time) => fade(0, 1, time);

    /// <summary>Fades the figure out within this many seconds, starting fully visible.</summary>
    public void fadeout(float time) => fade(1, 0, time);

    void fade(float from, float to, float time)
    {
        App.Current.Tweens.Kill(this);
        App.Current.Tweens.Number(this, from, to, time, show);
        show(from);
    }

    void show(float alpha) => _Renderer.Values.Set("_Alpha", alpha);
}
