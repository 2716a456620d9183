namespace Vorlane.Engine;

/// <summary>
/// A tween defined in content: what changes on its object, and how. All changes start from the state that the object has when the
/// tween is first used.
/// </summary>
public sealed class TweenAnimation : Component
{
    /// <summary>Offset by which the object moves, relative to its parent. Null: no such movement.</summary>
    [Authored] public Vector2? Move;

    /// <summary>Degrees by which the object rotates from its first angle, counter-clockwise if above 0. Null: no rotation.</summary>
    [Authored] public float? Turn;

    /// <summary>Position relative to the parent to which the object moves. Its depth becomes 0. Null: no such movement.</summary>
    [Authored] public Vector2? MoveTo;

    /// <summary>Points through which the object moves on a smooth curve, as offsets from its first position. Null: no such movement.</summary>
    [Authored] public Vector2[]? Path;

    /// <summary>Scale of the object at the end of the change, as a factor of its first scale. Null: the scale stays.</summary>
    [Authored] public Vector2? Scale;

    /// <summary>Opacity of the object at the end of the change, as a factor of its first opacity. Null: the opacity stays.</summary>
    [Authored] public float? Fade;

    /// <summary>Colour by which the object's first colour is multiplied at the end of the change. Null: the colour stays.</summary>
    [Authored] public Color? Tint;

    /// <summary>Whether the change is reversed: from the values set here back to the object's first state.</summary>
    [Authored] public bool From;

    /// <summary>Seconds that the change takes. If it plays back and forth, each direction takes this long.</summary>
    [Authored(Main = true)] public float Duration = 1;

    /// <summary>Seconds before the first round.</summary>
    [Authored] public float Delay;

    /// <summary>How the change progresses over time, unless Curve is set.</summary>
    [Authored] public Ease Ease = Ease.OutQuad;

    /// <summary>How the change progresses over time, in place of Ease.</summary>
    [Authored] public Curve? Curve;

    /// <summary>Number of times that the change plays. 0 repeats it without end.</summary>
    [Authored] public int Rounds = 1;

    /// <summary>Whether every second round plays in reverse.</summary>
    [Authored] public bool BackAndForth;

    /// <summary>If true, the tween runs at normal speed even while the game is in slow motion or paused.</summary>
    [Authored] public bool Unscaled;

    /// <summary>Whether the tween restarts whenever the object is enabled.</summary>
    [Authored] public bool Auto;

    /// <summary>Called when the tween reaches the end of its last round.</summary>
    [Authored] public Action? OnComplete;

    /// <summary>Called when the tween is back at its start, after playing backward or by Rewind.</summary>
    [Authored] public Action? OnRewind;

    /// <summary>
    /// The tween that plays. It is created when this is first read. All changes then start from the object's state at that
    /// moment, and settings that change later have no effect.
    /// </summary>
    public Tween Tween => field ??= Make();

    /// <summary>Plays the tween towards its end from where it is.</summary>
    public void PlayForward() => Tween.PlayForward();

    /// <summary>Plays the tween towards its start from where it is, without the delay.</summary>
    public void PlayBackward() => Tween.PlayBackward();

    /// <summary>Plays the tween from its start, with the delay.</summary>
    public void Restart() => Tween.Restart();

    /// <summary>Returns the object to its first state and stops the tween there.</summary>
    public void Rewind() => Tween.Rewind();

    /// <summary>Stops the tween where it is, until it is played again.</summary>
    public void Pause() => Tween.Pause();

    /// <summary>Restarts the tween if Auto is set.</summary>
    protected override void OnEnabled()
    {
        if (Auto) Restart();
    }

    /// <summary>Pauses the tween if Auto is set.</summary>
    protected override void OnDisabled()
    {
        if (Auto) Pause();
    }

    Tween Make()
    {
        var all = App.Current.Tweens.Sequence(this);
        if (Move is { } offset) Join(all, Object.MoveLocalTo(Object.LocalPosition + new Vector3(offset, 0), Duration));
        if (MoveTo is { } position) Join(all, Object.MoveLocalTo(new(position, 0), Duration));
        if (Path is { } points) Join(all, Object.MoveAlong([.. points.Select(point => Object.Position2D + point)], Duration));
        if (Turn is { } degrees) Join(all, Object.TurnBy(degrees, Duration));
        if (Scale is { } factor) Join(all, Object.ScaleTo(Object.LocalScale * factor, Duration));
        if (Fade is { } part && Get<IHasAlpha>() is { } shown) Join(all, shown.FadeTo(shown.Alpha * part, Duration));
        if (Tint is { } color && Get<Drawable>() is { } drawn) Join(all, drawn.TintTo(drawn.Tint * color, Duration));
        all.Delay(Delay).Loop(Rounds, BackAndForth).Keep().Pause();
        all.OnComplete(() => OnComplete?.Invoke()).OnRewind(() => OnRewind?.Invoke());
        return Unscaled ? all.Unscaled() : all;
    }

    void Join(Sequence all, Tween part)
    {
        if (Curve is null) part.Ease(Ease);
        else part.Ease(Curve);
        all.Join(From ? part.From() : part);
    }
}
