namespace Vorlane;

/// <summary>
/// A visual effect of particles and animations. It plays once, or repeats until it is ended. With autoDispose, it then returns to
/// its pool by itself.
/// </summary>
public class VFXActor : BaseActor
{
    /// <summary>If true, the effect has trails, which shrink when it ends by DieDelay.</summary>
    [Authored] readonly bool _FadeOut;

    /// <summary>The part of the effect that lies on the ground below it. Hidden if no ground is near.</summary>
    [Authored] readonly SceneObject? _OnGround;

    /// <summary>Largest distance to the ground, in units, at which the part on the ground is shown.</summary>
    [Authored] readonly float groundWithin = 5;

    Particles[] particles = [];
    (Drawable Part, Color Tint)[] parts = [];
    KeyframePlayer[] anims = [];
    Trail[] trails = [];
    float[] rendererSaveTimes = [];
    Routine? delayCall;
    Vector2 scale;
    bool initOnce;

    /// <summary>The kind of effect that this is. Code requests the effect by its kind.</summary>
    [field: Authored(Main = true)] public VFXType type { get; }

    /// <summary>Puts the effect into play with its original size and colours. Doesn't start it: call playOnce or playLoop.</summary>
    public override void init()
    {
        base.init();
        if (!initOnce) initOnlyOnce();
        Object.LocalScale = scale; // the effect may have been larger when it was last used
        shrinkTrails(1);
        setTint(Color.White);
    }

    /// <summary>Tints the whole effect: multiplies the colours of all its parts by this one, until the effect is reused.</summary>
    public void setTint(Color color)
    {
        foreach (var (part, tint) in parts) part.Tint = (tint * color).WithAlpha(part.Alpha); // the current opacity is kept, because it may be fading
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

    /// <summary>
    /// Plays the effect once, then calls onComplete. duration: seconds until then, or 0 to wait for the longest particles.
    /// autoDispose: if true, the effect then returns to its pool.
    /// </summary>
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
            foreach (var particles in particles)
            {
                longest = Math.Max(longest, particles.Length);
                particles.Loops = false;
            }
            playAll();
        }
        else if (duration == 0) ZLog.error(Object.Name, type.ToString(), "need asign duration > 0");
        endAfter(duration > 0 ? duration : longest, onComplete, autoDispose);
    }

    /// <summary>
    /// Plays the effect for duration seconds, or endlessly if that is 0. Then calls onComplete and, if autoDispose is true,
    /// returns the effect to its pool. Does nothing if the effect is playing already.
    /// </summary>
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
        foreach (var player in particles) player.Play();
        foreach (var player in anims) player.Play();
    }

    void layOnGround(SceneObject part)
    {
        var below = App.Current.Physics.RayCast(Object.Position2D, -Vector2.UnitY, groundWithin, App.Current.Layers.Mask("TerrainBlock"));
        if (below is not { } found)
        {
            part.Active = false;
            return;
        }
        var position = found.Point with { Y = Ground.Near(found.Point, 1) ?? found.Point.Y }; // the tip of a sword is already inside the ground
        part.Position2D = position;
        part.Up = found.Collider.Get<CollideAbility>()?.owner is TerrainBlock ground ? ground.upperDir : Vector2.UnitY;
        var thrown = Get<VFXRotation>();
        float side = thrown is { PointsLeft: true } ? -1 : 1, room = roomOnGround(position, part.Up, side);
        part.Active = room > 0;
        part.LocalScale = new(side * room, room); // mirrored instead of rotated, because this part lies flat
        thrown?.ReflectUpwards();
    }

    // Returns the scale, up to 1, at which the part fits on the ground before that ends or bends. 0 if there is no room at all.
    static float roomOnGround(Vector2 position, Vector2 up, float side)
    {
        const float ahead = 6, behind = 2.5f, smallest = .25f;
        for (float room = 1; room > smallest; room -= .1f)
            if (goesOn(ahead * side * room) && goesOn(-behind * side * room)) return room;
        return 0;

        bool goesOn(float far) => Ground.Near(position + far * new Vector2(1, -up.X / up.Y), .5f) is not null;
    }

    // The routine runs without an owner, so that the effect also ends if the object that it is attached to was deactivated before.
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

    /// <summary>Returns true while any particles or animations of the effect play.</summary>
    public bool isPlaying() => Array.Exists(particles, static player => player.IsPlaying) || Array.Exists(anims, static player => player.IsPlaying);

    // ---- pausing

    /// <summary>Returns true if no particles are moving: the effect is paused, or has ended.</summary>
    public bool isPaused() => Array.TrueForAll(particles, static particles => particles.IsPaused || !particles.IsPlaying);

    /// <summary>Pauses particles and animations. The effect still ends at the time that playOnce or playLoop has set.</summary>
    public void pause() => setPaused(true);

    /// <summary>Continues an effect that was paused.</summary>
    public void resume() => setPaused(false);

    void setPaused(bool paused)
    {
        if (!isPlaying()) return;
        foreach (var player in particles) player.IsPaused = paused && player.IsPlaying;
        foreach (var player in anims) player.IsPaused = paused;
    }

    /// <summary>
    /// Shows the particles as they are this many seconds after their start. Despite its name, doesn't start the effect: particles
    /// must be playing.
    /// </summary>
    public void setTimeAndPlay(float time)
    {
        foreach (var particles in particles) particles.JumpTo(time);
    }

    /// <summary>Returns the name under which the material's shader gets its colour, or null if the material has none.</summary>
    public static string? GetMaterialColorName(Material? mat)
    {
        foreach (string name in (ReadOnlySpan<string>)["_Color", "_TintColor", "_EmisColor"])
            if (mat?.Values.Find(name) is not null) return name;
        return null;
    }

    // ---- for code that only switches the effect on and off

    /// <summary>
    /// Only activates the effect's object. That starts the particles for which content sets Auto. To start all others, call
    /// playOnce or playLoop instead.
    /// </summary>
    public void Play() => Object.Active = true;

    /// <summary>Returns the effect to its pool immediately. The method stop, in lower case, only stops its particles and animations.</summary>
    public void Stop() => dispose();

    // ---- ending

    /// <summary>Takes the effect out of play. The callback of playOnce or playLoop is no longer called.</summary>
    public override void unInit()
    {
        delayCall?.Stop();
        base.unInit();
    }

    /// <summary>
    /// Stops the effect and removes its particles, but doesn't return it to its pool. The callback of playOnce or playLoop isn't
    /// called.
    /// </summary>
    public void stop()
    {
        foreach (var particles in particles) particles.StopAndClear();
        endMotions();
    }

    void endMotions()
    {
        foreach (var player in anims) player.Stop();
        delayCall?.Stop();
    }

    /// <summary>Stops the effect at once and returns it to its pool. The callback of playOnce or playLoop isn't called.</summary>
    public virtual void die()
    {
        stop();
        dispose();
    }

    /// <summary>
    /// Ends the effect gradually: no new particles are emitted, and the trails shrink within this many seconds. Then the effect
    /// returns to its pool. The callback of playOnce or playLoop isn't called.
    /// </summary>
    public void DieDelay(float delayTime)
    {
        if (Utils.FuzzyEquals(delayTime, 0)) die();
        else StartRoutine(CoFadeOut(delayTime));
    }

    IEnumerator<Wait> CoFadeOut(float seconds)
    {
        foreach (var particles in particles) particles.Stop();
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
        for (int i = 0; i < trails.Length; i++) (trails[i].Time, trails[i].IsPointedAtBothEnds) = (rendererSaveTimes[i] * part, part < 1);
    }

    /// <summary>Removes the trails that are visible now; moving parts leave new ones. Does nothing if FadeOut isn't set in content.</summary>
    public void ClearTrail()
    {
        foreach (var trail in trails) trail.Clear();
    }

    // ---- direction

    /// <summary>
    /// Turns those parts of the effect that show a direction. They then point in the direction of vector, or in a random one if
    /// vector is zero. Does nothing for effects without such parts.
    /// </summary>
    public void Rotate(Vector2 vector) => Get<VFXRotation>()?.Rotate(vector);
}
