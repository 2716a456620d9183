namespace Vorlane;

/// The swing of a tuft of grass: what pushes it, what has passed by, and how it comes back. All of it counts frames.
public sealed class GrassAffectProcessor(Collider affectCollider, float bodyInCollideRatio, Curve affectStartEndCurve, Action? destoryEvent = null)
{
    const float MaxSpeed = .2f, Friction = .05f;

    readonly List<affectElement> affectElementSet = [];

    /// How far it is bent, and how fast that changes.
    Vector2 updateAffectResultNormali, updateAffect;
    float fStep;

    public float amplitudeNormali { get; set => field = Math.Clamp(value, 0, 1); }
    public float frequencyNormali { get; set => field = Math.Clamp(value, 0, 1); }
    public bool isAtRest => affectElementSet.Count == 0 && updateAffectResultNormali == default && updateAffect == default;

    public void addAffectElement(IEnvironmentAffectHandler affectFactorHandler, float affectEndMaxSecond) =>
        affectElementSet.Add(new(affectFactorHandler, affectEndMaxSecond));

    public void checkAffectEnd(IEnvironmentAffectHandler affectFactorHandler)
    {
        foreach (var element in affectElementSet) element.leave(affectFactorHandler);
    }

    /// Where its top has moved to, and by how many degrees it is turned.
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
        if (push == default && bent.X * before.X < 0) bent = updateAffect = default; // it has come back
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

    /// It swings back faster than it was bent, and less far.
    (float, float) asymmetrySinCos(float step, float far)
    {
        float sin = MathF.Sin(fStep), haste = sin < 0 ? 2 * far + 1 : 1;
        fStep += haste * step;
        return (sin / haste, MathF.Cos(fStep));
    }

    /// How much of a push it feels: 1 within its core, 0 beside it. Round ones also fly over it.
    float strengthAt(Vector2 place, float radius, bool isCircular)
    {
        if (bodyInCollideRatio >= 1) return 1;
        var body = affectCollider.Bounds;
        var (middle, core) = (body.Middle, body.Size / 2 * bodyInCollideRatio);
        float aside = Math.Max(middle.X - core.X - (place.X + radius), place.X - radius - (middle.X + core.X)), margin = body.Width / 2 - core.X;
        float far = Math.Max(aside, 0) / margin, above = place.Y - radius - (middle.Y + core.Y);
        if (isCircular && above > 0 && aside > 0) far = Math.Max(far, above / (body.Height / 2 - core.Y));
        return 1 - Math.Clamp(far, 0, 1);
    }

    /// One thing that passes through it, and its echo.
    sealed class affectElement(IEnvironmentAffectHandler handler, float affectEndMaxSecond)
    {
        IEnvironmentAffectHandler? affectFactorHandler = handler;
        Vector2 factorDireNormali;
        float distResultMaxNormali, affectEndSecond, affectEndCurTime;
        bool hasStruck;

        public bool isOver { get; private set; }

        public void leave(IEnvironmentAffectHandler left)
        {
            if (left != affectFactorHandler) return;
            affectFactorHandler = null;
            affectEndSecond = affectEndMaxSecond * (distResultMaxNormali * factorDireNormali).Length();
        }

        /// As long as it is there, its push never weakens.
        public Vector2 update(GrassAffectProcessor grass, float deltaTime)
        {
            float left = 1;
            if (affectFactorHandler is { } pusher)
            {
                bool isCircular = pusher.getAffectInfo(out var place, out factorDireNormali, out float radius, out _);
                if (factorDireNormali.X > 1 || factorDireNormali.Y > 1) ZLog.error("_factorDireNormali.x and .y must < 1.0f!");
                distResultMaxNormali = Math.Max(distResultMaxNormali, grass.strengthAt(place.AsVector2(), radius, isCircular));
                if (distResultMaxNormali == 1 && !hasStruck) grass.onAffectDestory();
                hasStruck |= distResultMaxNormali == 1;
            }
            else
            {
                affectEndCurTime += deltaTime;
                isOver = affectEndCurTime >= affectEndSecond; // at once if it never pushed, also while time stands still
                left = isOver ? 0 : 1 - grass.fadingAt(affectEndCurTime / affectEndSecond);
            }
            return distResultMaxNormali * factorDireNormali * left;
        }
    }

    /// Something has gone right through its core: told once for each thing that does.
    void onAffectDestory() => destoryEvent?.Invoke();

    float fadingAt(float time) => affectStartEndCurve.At(time);
}
