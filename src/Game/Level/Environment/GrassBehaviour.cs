namespace Vorlane;

/// <summary>Base class for scenery that bends when something passes through it.</summary>
public abstract class BaseEnvironment : BaseActor
{
    /// <summary>
    /// Lets an object push the scenery until removeAffect is called with the same object. affectEndMaxSecond: seconds in which a
    /// full push then fades.
    /// </summary>
    public abstract void addAffect(IEnvironmentAffectHandler affectHandler, float affectEndMaxSecond);

    /// <summary>Ends the push of an object that has left the scenery: from now on it fades out.</summary>
    public abstract void removeAffect(IEnvironmentAffectHandler affectHandler);
}

/// <summary>Tall grass that bends when the hero, a sword or a gust of wind passes through it, and then swings back.</summary>
public sealed class GrassBehaviour : BaseEnvironment
{
    const float LongestEcho = 2;

    [Authored(Main = true)] readonly Reed spriteRoot = null!;

    /// <summary>The part of the collider's width and height in which a push is felt fully.</summary>
    [Authored] readonly float bodyInCollideRatio = 1;

    /// <summary>How a push fades after its cause has left, from 0 (full push) to 1 (none).</summary>
    [Authored] readonly Curve affectStartEndCurve = new([0, 1]);

    /// <summary>Played when something passes through the middle of the grass.</summary>
    [Authored] readonly Particles? blades;

    GrassAffectProcessor? grassAffectProcessor;
    Hero? heroWithin;

    /// <summary>Puts the grass into play. Before that, contacts don't bend it.</summary>
    public override void init()
    {
        base.init();
        grassAffectProcessor ??= new(Get<Collider>()!, bodyInCollideRatio, affectStartEndCurve, onGrassDestory);
        applySettings();
    }

    /// <summary>Resistance against bending, from 0 (soft) to 1 (hardly bends). Other values are clamped.</summary>
    [field: Authored]
    public float hardness
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            applySettings();
        }
    }

    /// <summary>How fast the bent grass swings, from 0 (not at all) to 1. Other values are clamped.</summary>
    [field: Authored]
    public float elasticity
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            applySettings();
        }
    }

    void applySettings()
    {
        grassAffectProcessor?.amplitudeNormali = 1 - hardness;
        grassAffectProcessor?.frequencyNormali = elasticity;
    }

    /// <summary>Sets hardness: the resistance against bending, from 0 (soft) to 1 (hardly bends).</summary>
    public void setAffectHardness(float value) => hardness = value;

    /// <summary>Sets elasticity: how fast the bent grass swings, from 0 (not at all) to 1.</summary>
    public void setAffectElasticity(float value) => elasticity = value;

    /// <summary>
    /// Lets an object push the grass until removeAffect is called with the same object. affectEndMaxSecond: seconds in which a
    /// full push then fades.
    /// </summary>
    public override void addAffect(IEnvironmentAffectHandler affectHandler, float affectEndMaxSecond) =>
        grassAffectProcessor?.addAffectElement(affectHandler, affectEndMaxSecond);

    /// <summary>Ends the push of an object that has left the grass: from now on it fades out.</summary>
    public override void removeAffect(IEnvironmentAffectHandler affectHandler) => grassAffectProcessor?.checkAffectEnd(affectHandler);

    /// <summary>Called when something touches the grass. An object such as a sword or a gust of wind bends the grass from now on.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is IEnvironmentAffectHandler pusher) addAffect(pusher, LongestEcho);
    }

    /// <summary>Fades out the push of an object that has left the grass.</summary>
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other.owner is IEnvironmentAffectHandler pusher) removeAffect(pusher);
    }

    void onGrassDestory() => blades?.Play();

    // The hero has no collisions between fights, so her position is checked instead.
    void updateHeroContact()
    {
        var hero = GamePlay.instance?.hero is { } running && Get<Collider>()!.Bounds.Contains(running.getFootPos() + Vector2.UnitY) ? running : null;
        if (hero == heroWithin) return;
        if (heroWithin is not null) removeAffect(heroWithin);
        heroWithin = hero;
        if (hero is not null) addAffect(hero, LongestEcho);
    }

    /// <summary>Bends the grass, and checks whether the hero stands in it.</summary>
    protected override void Update()
    {
        if (!hasInit) return;
        updateHeroContact();
        if (grassAffectProcessor!.isAtRest) return;
        spriteRoot.lean = grassAffectProcessor.affectUpdate(Time.Delta, out float rotate).X;
        spriteRoot.Object.Rotation = rotate;
    }
}

/// <summary>Draws a tuft of grass that bends in the wind. Set <see cref="lean"/> to bend it further.</summary>
public sealed class Reed : Drawable
{
    [Authored(Main = true)] readonly ImageAsset picture = null!;

    readonly SceneryTint light = App.Current.Shared<SceneryTint>();
    Weather? weather;

    /// <summary>How far the top of the grass leans to the right, as a part of its height. The wind is added to this.</summary>
    public float lean { get; set; }

    /// <summary>Finds the weather of the scene, whose wind bends the grass.</summary>
    protected override void Start() => weather = App.Current.Find<Weather>();

    /// <summary>The world area of the image, with room for its bending.</summary>
    public override Rect Bounds => Rect.Around(Object.World, -picture.Image.Pivot - new Vector2(1), picture.Image.Size + new Vector2(2));

    /// <summary>Draws the grass with its top pushed aside and its foot in place.</summary>
    public override void Draw(Batch batch)
    {
        var painted = picture.Image;
        batch.Use(GetRenderState(painted.Texture));
        batch.Tint = Tint * light.Tint;
        float bend = lean + (weather?.Wind.At(Object.Position2D.X) ?? 0) * .3f * Math.Sign(Object.Scale.X);
        painted.Draw(batch, new Matrix3x2(1, 0, bend, 1, 0, 0) * Object.World);
    }
}
