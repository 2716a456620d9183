namespace Vorlane;

/// <summary>
/// Computes how a tuft of grass bends while objects push it, and how it swings back. affectCollider: the area of the grass.
/// bodyInCollideRatio: size of the area's middle part, from 0 to 1, in which a push has its full strength. affectStartEndCurve:
/// how a push fades, from 0 (full push) to 1 (none). destoryEvent: called when an object reaches the middle part.
/// </summary>
public sealed class GrassAffectProcessor(Collider affectCollider, float bodyInCollideRatio, Curve affectStartEndCurve, Action? destoryEvent = null)
{
    const float MaxSpeed = .2f, Friction = .05f;

    readonly List<affectElement> affectElementSet = [];

    // How far the grass is bent, and how much that changes per frame.
    Vector2 updateAffectResultNormali, updateAffect;
    float swingPhase;

    /// <summary>How far pushes bend the grass, from 0 (hardly at all) to 1. Other values are clamped.</summary>
    public float amplitudeNormali { get; set => field = Math.Clamp(value, 0, 1); }

    /// <summary>Relative speed with which the bent grass swings, from 0 (not at all) to 1 (fastest). Other values are clamped.</summary>
    public float frequencyNormali { get; set => field = Math.Clamp(value, 0, 1); }

    /// <summary>True if nothing pushes the grass and it stands still, so that no update is needed.</summary>
    public bool isAtRest => affectElementSet.Count == 0 && updateAffectResultNormali == default && updateAffect == default;

    /// <summary>
    /// Lets an object push the grass until checkAffectEnd is called with the same object. affectEndMaxSecond: seconds in which a
    /// full push then fades.
    /// </summary>
    public void addAffectElement(IEnvironmentAffectHandler affectFactorHandler, float affectEndMaxSecond) =>
        affectElementSet.Add(new(affectFactorHandler, affectEndMaxSecond));

    /// <summary>Ends the push of an object that has left the grass: from now on it fades out. Does nothing if the object wasn't pushing.</summary>
    public void checkAffectEnd(IEnvironmentAffectHandler affectFactorHandler)
    {
        foreach (var element in affectElementSet) element.leave(affectFactorHandler);
    }

    /// <summary>
    /// Advances the motion by one frame: call this once per frame. deltaTime: seconds since the last frame. Returns how far the
    /// top is from its rest position, as a part of the grass's height. rotate: by how many degrees to turn the grass,
    /// counter-clockwise.
    /// </summary>
    public Vector2 affectUpdate(float deltaTime, out float rotate)
    {
        Vector2 push = default;
        foreach (var element in affectElementSet) push += element.update(this, deltaTime);
        affectElementSet.RemoveAll(static element => element.isOver);
        bend(push);
        return calculOffset(out rotate);
    }

    void bend(Vector2 push)
    {
        var before = updateAffectResultNormali;
        updateAffect = push == default ? friction(before) : Vector2.Clamp(updateAffect + push, new(-MaxSpeed), new(MaxSpeed));
        var bent = before + updateAffect;
        if (push == default && bent.X * before.X < 0) bent = updateAffect = default; // back in its rest position
        if (push == default && bent.Length() < .001f) bent = updateAffect = default;
        updateAffectResultNormali = Vector2.Clamp(bent, new(-1, -.5f), new(1, .8f));
    }

    static Vector2 friction(Vector2 bent) => -Friction * bent.Length() * new Vector2(MathF.Sign(bent.X), MathF.Sign(bent.Y));

    Vector2 calculOffset(out float rotate)
    {
        var bent = updateAffectResultNormali;
        float amplitude = amplitudeNormali, far = Math.Abs(bent.X);
        var (sin, cos) = asymmetrySinCos(frequencyNormali * .5f * far, far);
        rotate = -bent.X * (sin + amplitude * 60);
        return new(bent.X * (amplitude * .5f + sin * amplitude * .3f), (cos * amplitude * .08f - amplitude * .1f) * Math.Abs(bent.Y));
    }

    // The grass swings back faster than it was bent, and less far.
    (float, float) asymmetrySinCos(float step, float far)
    {
        float sin = MathF.Sin(swingPhase), haste = sin < 0 ? 2 * far + 1 : 1;
        swingPhase += haste * step;
        return (sin / haste, MathF.Cos(swingPhase));
    }

    // Returns how much of a push the grass feels: 1 in its core, 0 at the edge of its collider and beyond. Circular objects can also fly
    // over the grass, so their height counts, too.
    float strengthAt(Vector2 position, float radius, bool isCircular)
    {
        if (bodyInCollideRatio >= 1) return 1;
        var body = affectCollider.Bounds;
        var (middle, core) = (body.Center, body.Size / 2 * bodyInCollideRatio);
        float horizontal = Math.Max(middle.X - core.X - (position.X + radius), position.X - radius - (middle.X + core.X));
        float margin = body.Width / 2 - core.X;
        float far = Math.Max(horizontal, 0) / margin, above = position.Y - radius - (middle.Y + core.Y);
        if (isCircular && above > 0 && horizontal > 0) far = Math.Max(far, above / (body.Height / 2 - core.Y));
        return 1 - Math.Clamp(far, 0, 1);
    }

    // An object that pushes the grass, and the rest of its push after it has left.
    sealed class affectElement(IEnvironmentAffectHandler handler, float affectEndMaxSecond)
    {
        IEnvironmentAffectHandler? affectFactorHandler = handler;
        Vector2 factorDireNormali;
        float distResultMaxNormali, affectEndSecond, affectEndCurTime;
        bool hasStruck;

        /// <summary>True once the push has faded out completely.</summary>
        public bool isOver { get; private set; }

        /// <summary>Starts to fade the push out, if departed is the object that causes it.</summary>
        public void leave(IEnvironmentAffectHandler departed)
        {
            if (departed != affectFactorHandler) return;
            affectFactorHandler = null;
            affectEndSecond = affectEndMaxSecond * (distResultMaxNormali * factorDireNormali).Length();
        }

        /// <summary>
        /// Advances the push by one frame. Returns its direction and strength as one vector. The push gets weaker only after its
        /// object has left the grass. deltaTime: seconds since the last frame.
        /// </summary>
        public Vector2 update(GrassAffectProcessor grass, float deltaTime)
        {
            float left = 1;
            if (affectFactorHandler is { } pusher)
            {
                bool isCircular = pusher.getAffectInfo(out var position, out factorDireNormali, out float radius, out _);
                if (factorDireNormali.X > 1 || factorDireNormali.Y > 1) ZLog.error("_factorDireNormali.x and .y must < 1.0f!");
                distResultMaxNormali = Math.Max(distResultMaxNormali, grass.strengthAt(position.AsVector2(), radius, isCircular));
                if (distResultMaxNormali == 1 && !hasStruck) grass.onAffectDestory();
                hasStruck |= distResultMaxNormali == 1;
            }
            else
            {
                affectEndCurTime += deltaTime;
                isOver = affectEndCurTime >= affectEndSecond; // immediately if it never pushed, even while paused
                left = isOver ? 0 : 1 - grass.fadingAt(affectEndCurTime / affectEndSecond);
            }
            return distResultMaxNormali * factorDireNormali * left;
        }
    }

    // Called once for each object that passes through the core of the grass.
    void onAffectDestory() => destoryEvent?.Invoke();

    float fadingAt(float time) => affectStartEndCurve.At(time);
}
