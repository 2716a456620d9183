namespace Vorlane.Engine;

/// <summary>A tween defined in content: what changes on its object, and how. All values are relative to the object's first state.</summary>
public sealed class TweenAnimation : Component
{
    /// <summary>Offset by which the object moves, relative to its parent.</summary>
    [Authored] public Vector2? Move;

    /// <summary>Degrees by which the object rotates.</summary>
    [Authored] public float? Turn;

    /// <summary>Position relative to the parent to which the object moves. Its depth becomes 0.</summary>
    [Authored] public Vector2? MoveTo;

    /// <summary>Offsets from the object's position through which it moves on a smooth curve.</summary>
    [Authored] public Vector2[]? Path;

    /// <summary>Factor for the object's scale. 1 changes nothing.</summary>
    [Authored] public Vector2? Scale;

    /// <summary>Factor for the object's opacity. 1 changes nothing.</summary>
    [Authored] public float? Fade;

    /// <summary>Factor for the object's colour. White changes nothing.</summary>
    [Authored] public Color? Tint;

    /// <summary>Whether the object starts at these values and changes back to its first state.</summary>
    [Authored] public bool From;

    /// <summary>Seconds for one round.</summary>
    [Authored(Main = true)] public float Duration = 1;

    /// <summary>Seconds before the first round.</summary>
    [Authored] public float Delay;

    /// <summary>How the change progresses over time, unless Curve is set.</summary>
    [Authored] public Ease Ease = Ease.OutQuad;

    /// <summary>How the change progresses over time, in place of Ease.</summary>
    [Authored] public Curve? Curve;

    /// <summary>Number of rounds. 0 repeats without end.</summary>
    [Authored] public int Rounds = 1;

    /// <summary>Whether every second round plays in reverse.</summary>
    [Authored] public bool BackAndForth;

    /// <summary>Whether the tween ignores time scale and pauses.</summary>
    [Authored] public bool Unscaled;

    /// <summary>Whether the tween restarts whenever the object is enabled.</summary>
    [Authored] public bool Auto;

    /// <summary>Called when the tween reaches its end.</summary>
    [Authored] public Action? OnComplete;

    /// <summary>Called when the tween returns to its start.</summary>
    [Authored] public Action? OnRewind;

    /// <summary>The tween itself, for waiting and for its state. Created at first use, which also fixes the object's first state.</summary>
    public Tween Tween => field ??= Make();

    /// <inheritdoc cref="Engine.Tween.PlayForward"/>
    public void PlayForward() => Tween.PlayForward();

    /// <inheritdoc cref="Engine.Tween.PlayBackward"/>
    public void PlayBackward() => Tween.PlayBackward();

    /// <inheritdoc cref="Engine.Tween.Restart"/>
    public void Restart() => Tween.Restart();

    /// <inheritdoc cref="Engine.Tween.Rewind"/>
    public void Rewind() => Tween.Rewind();

    /// <inheritdoc cref="Engine.Tween.Pause"/>
    public void Pause() => Tween.Pause();

    protected override void OnEnabled()
    {
        if (Auto) Restart();
    }

    protected override void OnDisabled()
    {
        if (Auto) Pause();
    }

    Tween Make()
    {
        var all = App.Current.Tweens.Sequence(this);
        if (Move is { } offset) Join(all, Object.MoveLocalTo(Object.LocalPosition + new Vector3(offset, 0), Duration));
        if (MoveTo is { } place) Join(all, Object.MoveLocalTo(new(place, 0), Duration));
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
