namespace Vorlane;

/// A short-lived effect: plays once, or on and on until it is told to end, and goes back to its pool.
public class VFXActor : BaseActor
{
    /// It draws trails, which shrink away when it ends slowly.
    [Authored] readonly bool _FadeOut;

    /// Lies on the ground below it, and is left out where that is further away than this.
    [Authored] readonly SceneObject? _OnGround;
    [Authored] readonly float groundWithin = 5;

    Particles[] particles = [];
    (Drawable Part, Color Tint)[] parts = [];
    KeyframePlayer[] anims = [];
    Trail[] trails = [];
    float[] rendererSaveTimes = [];
    Routine? delayCall;
    Vector2 scale;
    bool initOnce;

    [field: Authored(Main = true)] public VFXType type { get; }

    public override void init()
    {
        base.init();
        if (!initOnce) initOnlyOnce();
        Object.LocalScale = scale; // its last life may have been a larger one
        shrinkTrails(1);
        setTone(Color.White);
    }

    /// The same in other colours, for this time.
    public void setTone(Color tone)
    {
        foreach (var (part, tint) in parts) part.Tint = (tint * tone).WithAlpha(part.Alpha); // which may be on its way
    }

    void initOnlyOnce()
    {
        initOnce = true;
        scale = Object.LocalScale;
        particles = [.. Object.GetAllInChildren<Particles>(withInactive: true)];
        parts = [.. Object.GetAllInChildren<Drawable>(withInactive: true).Select(static part => (part, part.Tint))];
        anims = [.. Object.GetAllInChildren<KeyframePlayer>(withInactive: true)];
        if (!_FadeOut) return;
        trails = [.. Object.GetAllInChildren<Trail>(withInactive: true)];
        rendererSaveTimes = [.. trails.Select(trail => trail.Time)];
    }

    // ---- playing

    /// With a duration of 0 it takes as long as its longest particles.
    public void playOnce(float duration, Action<VFXActor>? onComplete, bool autoDispose)
    {
        if (!Object.ActiveInHierarchy)
        {
            onComplete?.Invoke(this);
            if (autoDispose) dispose();
            ZLog.error(StringHelper.Format("{0} {1} active==false，不应该播放特效！", Object.Name, type));
            return;
        }
        float longest = 0;
        if (!isPlaying())
        {
            foreach (var one in particles)
            {
                longest = Math.Max(longest, one.Length);
                one.Loops = false;
            }
            playAll();
        }
        else if (duration == 0) ZLog.error(Object.Name, type.ToString(), "need asign duration > 0");
        endAfter(duration > 0 ? duration : longest, onComplete, autoDispose);
    }

    /// With a duration of 0 it goes on until somebody ends it.
    public void playLoop(float duration, Action<VFXActor>? onComplete, bool autoDispose)
    {
        if (!hasInit) ZLog.error(Object.Name, "has not init!");
        if (isPlaying()) return;
        playAll();
        if (duration > 0) endAfter(duration, onComplete, autoDispose);
        else delayCall?.Stop();
    }

    void playAll()
    {
        if (_OnGround is not null) layOnGround(_OnGround);
        foreach (var one in particles) one.Play();
        foreach (var one in anims) one.Play();
    }

    void layOnGround(SceneObject part)
    {
        var below = App.Current.Physics.RayCast(Object.Position2D, -Vector2.UnitY, groundWithin, App.Current.Layers.Mask("TerrainBlock"));
        if (below is not { } found)
        {
            part.Active = false;
            return;
        }
        var place = found.Point with { Y = Ground.Near(found.Point, 1) ?? found.Point.Y }; // a sword's tip is in the ground already
        part.Position2D = place;
        part.Up = found.Collider.Get<CollideAbility>()?.owner is TerrainBlock ground ? ground.upperDir : Vector2.UnitY;
        var thrown = Get<VFXRotation>();
        float way = thrown is { PointsLeft: true } ? -1 : 1, room = roomOnGround(place, part.Up, way);
        part.Active = room > 0;
        part.LocalScale = new(way * room, room); // it lies flat, so that it can't turn there
        thrown?.Rebound();
    }

    /// How large it may be, as a part of its size, where the ground ends or bends: it must not lie on air. 0: nothing has room there.
    static float roomOnGround(Vector2 place, Vector2 up, float way)
    {
        const float ahead = 6, behind = 2.5f, smallest = .25f;
        for (float room = 1; room > smallest; room -= .1f)
            if (goesOn(ahead * way * room) && goesOn(-behind * way * room)) return room;
        return 0;

        bool goesOn(float far) => Ground.Near(place + far * new Vector2(1, -up.X / up.Y), .5f) is not null;
    }

    /// Also when whoever it hangs on has vanished before.
    void endAfter(float seconds, Action<VFXActor>? onComplete, bool autoDispose)
    {
        delayCall?.Stop();
        delayCall = App.Current.Routines.Start(CoEnd(seconds, onComplete, autoDispose));
    }

    IEnumerator<Wait> CoEnd(float seconds, Action<VFXActor>? onComplete, bool autoDispose)
    {
        yield return Wait.Seconds(seconds);
        onComplete?.Invoke(this);
        if (autoDispose) dispose();
    }

    public bool isPlaying() => Array.Exists(particles, static one => one.IsPlaying) || Array.Exists(anims, static one => one.IsPlaying);

    // ---- standing still

    /// Also when all of it is over.
    public bool isPaused() => Array.TrueForAll(particles, static one => one.IsPaused || !one.IsPlaying);

    /// Its end comes in time all the same.
    public void pause() => setPaused(true);
    public void resume() => setPaused(false);

    void setPaused(bool paused)
    {
        if (!isPlaying()) return;
        foreach (var one in particles) one.IsPaused = paused && one.IsPlaying;
        foreach (var one in anims) one.IsPaused = paused;
    }

    /// Shows what plays as it is at this time after its start. It starts nothing.
    public void setTimeAndPlay(float time)
    {
        foreach (var one in particles) one.JumpTo(time);
    }

    /// Under which name a material has its colour, if it has one.
    public static string? GetMaterialColorName(Material? mat)
    {
        foreach (string name in (ReadOnlySpan<string>)["_Color", "_TintColor", "_EmisColor"])
            if (mat?.Values.Find(name) is not null) return name;
        return null;
    }

    // ---- for those who only switch it on and off

    public void Play() => Object.Active = true;
    public void Stop() => dispose();

    // ---- its end

    public override void unInit()
    {
        delayCall?.Stop();
        base.unInit();
    }

    public void stop()
    {
        foreach (var one in particles) one.StopAndClear();
        endMotions();
    }

    void endMotions()
    {
        foreach (var one in anims) one.Stop();
        delayCall?.Stop();
    }

    public virtual void die()
    {
        stop();
        dispose();
    }

    /// What is in the air stays there and fades.
    public void DieDelay(float delayTime)
    {
        if (Utils.FuzzyEquals(delayTime, 0)) die();
        else StartRoutine(CoFadeOut(delayTime));
    }

    IEnumerator<Wait> CoFadeOut(float seconds)
    {
        foreach (var one in particles) one.Stop();
        endMotions();
        for (float left = seconds; left > 0; left -= Time.Delta)
        {
            shrinkTrails(left / seconds);
            yield return Wait.Frame;
        }
        dispose();
    }

    void shrinkTrails(float part)
    {
        for (int i = 0; i < trails.Length; i++) (trails[i].Time, trails[i].IsLeft) = (rendererSaveTimes[i] * part, part < 1);
    }

    public void ClearTrail()
    {
        foreach (var trail in trails) trail.Clear();
    }

    // ---- where it points

    /// Only effects with parts that can turn do.
    public void Rotate(Vector2 vector) => Get<VFXRotation>()?.Rotate(vector);
}
