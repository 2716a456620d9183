namespace Vorlane;

/// Scenery that gives way to what passes through it.
public abstract class BaseEnvironment : BaseActor
{
    /// affectEndMaxSecond: how long the strongest push is felt after it has gone.
    public abstract void addAffect(IEnvironmentAffectHandler affectHandler, float affectEndMaxSecond);
    public abstract void removeAffect(IEnvironmentAffectHandler affectHandler);
}

/// Tall grass. The hero who runs through it, swords and gusts of wind bend it, and it swings back.
public sealed class GrassBehaviour : BaseEnvironment
{
    const float LongestEcho = 2;

    [Authored(Main = true)] readonly Reed spriteRoot = null!;

    /// The part of its width and height that feels the whole push.
    [Authored] readonly float bodyInCollideRatio = 1;

    /// How a push dies away once its cause has gone: from 0 to 1.
    [Authored] readonly Curve affectStartEndCurve = new([0, 1]);

    /// What falls off when something goes right through it.
    [Authored] readonly Particles? blades;

    GrassAffectProcessor? grassAffectProcessor;
    Hero? heroWithin;

    public override void init()
    {
        base.init();
        grassAffectProcessor ??= new(Get<Collider>()!, bodyInCollideRatio, affectStartEndCurve, onGrassDestory);
        pass();
    }

    /// How little it bends, from 0 to 1.
    [field: Authored]
    public float hardness
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            pass();
        }
    }

    /// How much it springs, from 0 to 1.
    [field: Authored]
    public float elasticity
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            pass();
        }
    }

    void pass()
    {
        grassAffectProcessor?.amplitudeNormali = 1 - hardness;
        grassAffectProcessor?.frequencyNormali = elasticity;
    }

    public void setAffectHardness(float value) => hardness = value;
    public void setAffectElasticity(float value) => elasticity = value;

    public override void addAffect(IEnvironmentAffectHandler affectHandler, float affectEndMaxSecond) =>
        grassAffectProcessor?.addAffectElement(affectHandler, affectEndMaxSecond);

    public override void removeAffect(IEnvironmentAffectHandler affectHandler) => grassAffectProcessor?.checkAffectEnd(affectHandler);

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is IEnvironmentAffectHandler pusher) addAffect(pusher, LongestEcho);
    }

    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other.owner is IEnvironmentAffectHandler pusher) removeAffect(pusher);
    }

    void onGrassDestory() => blades?.Play();

    /// Between fights nothing touches her: it has to look where she is.
    void feelHero()
    {
        var hero = GamePlay.instance?.hero is { } running && Get<Collider>()!.Bounds.Contains(running.getFootPos() + Vector2.UnitY) ? running : null;
        if (hero == heroWithin) return;
        if (heroWithin is not null) removeAffect(heroWithin);
        heroWithin = hero;
        if (hero is not null) addAffect(hero, LongestEcho);
    }

    protected override void Update()
    {
        if (!hasInit) return;
        feelHero();
        if (grassAffectProcessor!.isAtRest) return;
        spriteRoot.affectParameter = grassAffectProcessor.affectUpdate(Time.Delta, out float rotate).X;
        spriteRoot.Object.Rotation = rotate;
    }
}

/// Grass as it is drawn: pushed aside at the top, on top of what the air of the place does to it.
public sealed class Reed : Drawable
{
    [Authored(Main = true)] readonly Picture picture = null!;

    readonly Daylight light = App.Current.Shared<Daylight>();
    Weather? weather;

    public float affectParameter { get; set; }

    protected override void Start() => weather = App.Current.Find<Weather>();

    public override Area Bounds => Area.Around(Object.World, -picture.Painted.Foot - new Vector2(1), picture.Painted.Size + new Vector2(2));

    public override void Draw(Batch batch)
    {
        var painted = picture.Painted;
        batch.Use(LookOf(painted.Texture));
        batch.Tint = Tint * light.Tint;
        float aside = affectParameter + (weather?.Wind.At(Object.Position2D.X) ?? 0) * .3f * Math.Sign(Object.Scale.X);
        painted.Draw(batch, new Matrix3x2(1, 0, aside, 1, 0, 0) * Object.World);
    }
}
