namespace Vorlane;

/// <summary>
/// Leaves fading afterimages behind a moving figure: one at each animation event named "ghost", or a series from StartMotionGhost to
/// StopGhost.
/// </summary>
public sealed class MotionGhost : Component
{
    [Authored(Main = true)] readonly Color tint;
    [Authored] readonly float _FadeDuration = .3f;

    readonly Stack<MotionGhostObject> freeGhosts = [];
    Action<MotionGhostObject>? takeBack;
    Routine? motionGhostCo;

    /// <summary>Subscribes to the animation events of the figure.</summary>
    protected override void Wake()
    {
        if (Get<Animator>() is { } animator) animator.EventReached += onHappened;
        else Get<Figure>()!.EventReached += onHappened;
    }

    void onHappened(string name)
    {
        if (name == "ghost") leave(_FadeDuration);
    }

    /// <summary>Leaves an afterimage every interval seconds until StopGhost is called. Each fades within fadeDuration seconds.</summary>
    public void StartMotionGhost(float interval, float fadeDuration)
    {
        StopGhost();
        motionGhostCo = StartRoutine(CoMotionGhost(interval, fadeDuration));
    }

    /// <summary>Ends the series that StartMotionGhost began. Visible afterimages fade out as usual.</summary>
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
        ghost.Image.CopyFrom(figure);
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
