namespace Vorlane;

/// Images that a figure leaves in the air behind it: one at each moment that its motions name "ghost", or many, until told to stop.
public sealed class MotionGhost : Component
{
    [Authored(Main = true)] readonly Color tint;
    [Authored] readonly float _FadeDuration = .3f;

    readonly Stack<MotionGhostObject> freeGhosts = [];
    Action<MotionGhostObject>? takeBack;
    Routine? motionGhostCo;

    protected override void Wake()
    {
        if (Get<Animator>() is { } animator) animator.Happened += onHappened;
        else Get<Figure>()!.Happened += onHappened;
    }

    void onHappened(string name)
    {
        if (name == "ghost") leave(_FadeDuration);
    }

    /// One each interval. fadeDuration: how long each is seen.
    public void StartMotionGhost(float interval, float fadeDuration)
    {
        StopGhost();
        motionGhostCo = StartRoutine(CoMotionGhost(interval, fadeDuration));
    }

    public void StopGhost() => motionGhostCo?.Stop();

    IEnumerator<Wait> CoMotionGhost(float interval, float fadeDuration)
    {
        while (true)
        {
            leave(fadeDuration);
            yield return Wait.Seconds(interval);
        }
    }

    void leave(float fadeDuration)
    {
        var figure = Get<Figure>()!;
        var ghost = freeGhosts.TryPop(out var used) && used.Exists() ? used : make(figure);
        ghost.Object.Active = true;
        ghost.Image.StandLike(figure);
        ghost.StartFade(fadeDuration, takeBack ??= giveBack);
    }

    void giveBack(MotionGhostObject ghost)
    {
        ghost.Object.Active = false;
        freeGhosts.Push(ghost);
    }

    MotionGhostObject make(Figure figure)
    {
        var home = new SceneObject("Ghost") { Layer = Object.Layer };
        home.Add(new Figure { File = figure.File, Order = figure.Order - 1, Fill = tint.WithAlpha(1), Alpha = tint.A, Border = 0 });
        Object.Scene!.Add(home);
        return home.Add<MotionGhostObject>();
    }
}
