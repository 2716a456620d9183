namespace Vorlane;

/// <summary>A piece of crumbling ground. It falls shortly after an actor has stepped on it. If the hero still stands there, she dies.</summary>
public sealed class InstableGround : GroundGear
{
    const float FallHeight = 20, ShakeTime = .03f;

    static readonly Vector2[] shakes = [new(0, .035f), new(.035f, 0), new(0, -.035f), new(-.035f, 0)];

    [Authored] readonly SceneObject sprite = null!;

    BoxCollider collider = null!;
    bool isCrumbling;

    /// <summary>The stretch of ground that the piece belongs to.</summary>
    public InstableGroundRoot gearRoot { get; set; } = null!;

    /// <summary>Returns the area of the piece in the world. It stays the same after the piece has fallen.</summary>
    public Rect getColliderBounds() => collider.Bounds;

    /// <summary>Prepares the piece, so that the hero dies if she stands on it when it falls.</summary>
    protected override void Wake()
    {
        base.Wake();
        collider = Get<BoxCollider>()!;
        onHeroInDestroy += dropHero;
    }

    static void dropHero()
    {
        if (!GamePlay.instance!.swordManager.isRiding) new EventHelper().fireEvent(CommonEvent.ID.onHeroDieReq, HeroDeathType.Fall);
    }

    /// <summary>Lets the piece shake after the first contact, and then fall. Later contacts don't restart this.</summary>
    public override void onDetectionEnter()
    {
        base.onDetectionEnter();
        if (isCrumbling) return;
        isCrumbling = true;
        StartRoutine(crumble());
    }

    IEnumerator<Wait> crumble()
    {
        var origin = sprite.Position2D;
        double end = Time.Now + gearRoot.disAppearDelaySecond / UserDataManager.Instance.OnGearSpeedScale();
        for (int i = 0; Time.Now < end; i++)
        {
            sprite.Position2D = origin + shakes[i % shakes.Length];
            yield return Wait.Seconds(ShakeTime);
        }
        sprite.Position2D = origin;
        destroy();
        collider.Enabled = false;
        gearRoot.instableGroundBreak(this);
        sprite.MoveTo(origin - new Vector2(0, FallHeight), gearRoot.fallDuration).Ease(Ease.InQuad);
        if (GamePlay.instance!.swordManager.getSceneToWorldRect().Contains(origin))
            SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_BrickFall);
    }
}
