namespace Vorlane.Engine;

/// A tween laid out in content: what changes, and how. All values count from how the object was laid out.
public sealed class TweenAnimation : Component
{
    /// By how much it is moved and turned.
    [Authored] public Vector2? Move;
    [Authored] public float? Turn;

    /// Moved to this place within its parent, whichever that is by then.
    [Authored] public Vector2? MoveTo;

    /// Moved along a smooth curve through these offsets.
    [Authored] public Vector2[]? Path;

    /// Factors: 1 is as laid out.
    [Authored] public Vector2? Scale;
    [Authored] public float? Fade;
    [Authored] public Color? Tint;

    /// Comes from these values to how it was laid out, instead of leaving for them.
    [Authored] public bool From;

    [Authored(Main = true)] public float Duration = 1;
    [Authored] public float Delay;
    [Authored] public Ease Ease = Ease.OutQuad;

    /// In place of the ease.
    [Authored] public Curve? Curve;

    /// 0: without end.
    [Authored] public int Rounds = 1;
    [Authored] public bool BackAndForth;

    /// Goes on while play stands still.
    [Authored] public bool Unscaled;

    /// Starts anew whenever the object is switched on.
    [Authored] public bool Auto;

    [Authored] public Action? OnComplete;
    [Authored] public Action? OnRewind;

    /// For waiting and asking. Made when it is first needed.
    public Tween Tween => field ??= Make();

    public void PlayForward() => Tween.PlayForward();
    public void PlayBackward() => Tween.PlayBackward();
    public void Restart() => Tween.Restart();
    public void Rewind() => Tween.Rewind();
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
        if (Fade is { } part && Get<IFading>() is { } shown) Join(all, shown.FadeTo(shown.Alpha * part, Duration));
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
