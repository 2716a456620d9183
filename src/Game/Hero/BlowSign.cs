namespace Vorlane;

/// <summary>
/// Announces the next attack on the hero from a distance, while she stands still: thorns grow out of the ground one after the
/// other, from the attacker's side up to her feet, in a rhythm that ends with the hit.
/// </summary>
public sealed class BlowSign : Component
{
    const float AppearTime = .1f, DryTime = .4f;

    /// <summary>
    /// Highest value of ink. The thorns are opaque from 1 on. The rest delays their fading, so that they stay until a thrown
    /// weapon has left the attacker's hand.
    /// </summary>
    const float MaxInk = 1.4f;

    /// <summary>
    /// Time from the first thorn to the hit, in beats, and time that a thorn takes to grow, as a fraction of the time until the
    /// next one.
    /// </summary>
    const float StartFraction = .7f, RiseFraction = .3f;

    /// <summary>Parent of the thorns, which lean to the right. The x of each is its distance from the hero's feet.</summary>
    [Authored] readonly SceneObject thorns = null!;

    /// <summary>Attackers closer than this aren't shown, in units: their pose is telegraph enough.</summary>
    [Authored] readonly float nearest = 8;

    /// <summary>Size of the first thorn relative to the last.</summary>
    [Authored] readonly float smallest = .4f;

    /// <summary>Height above and below the hero's feet in which ground is searched for the thorns, in units.</summary>
    const float GroundSearchHeight = 2;

    /// <summary>
    /// Units by which the thorns start below the surface, and additional distance behind her back, where her red sash would hide
    /// them.
    /// </summary>
    const float RootDepth = .28f, SashLength = 2;

    /// <summary>Distance of each thorn from the hero's feet, in units.</summary>
    float[] thornDistances = [];

    /// <summary>Opacity of the thorns, from 0 to MaxInk. They are fully visible from 1 on.</summary>
    float ink;

    /// <summary>Time until the hit, in beats.</summary>
    float beatLeft;

    /// <summary>
    /// Position of the hero's feet now, and when the first thorn appeared. If she moves away, the thorns fade where they are.
    /// </summary>
    Vector2 heroFeet, origin;

    /// <summary>Side from which the attack comes: 1 is right, -1 is left.</summary>
    float side;

    /// <summary>Distance from origin to the nearest enemy weapon, in units.</summary>
    float weaponDistance;

    /// <summary>Reads from the scene how far each thorn stands from the hero's feet.</summary>
    protected override void Wake() => thornDistances = [.. thorns.Children.Select(static thorn => thorn.LocalPosition.X)];

    /// <summary>Lets the thorns grow towards the next attack, or fade if none is coming or the hero moves.</summary>
    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { } hero } game) return;
        bool isStandingStill = heroFeet == hero.getFootPos() && hero.fsm?.isInState<HeroFSM.DeadState>() == false;
        heroFeet = hero.getFootPos();
        bool isAttackComing = isStandingStill
            && (StatusBar.First(nearest) is { } attack ? trackAttack(attack, hero, game) : ink > 0 && isWeaponApproaching(game));
        ink = Math.Clamp(ink + Time.Delta / (isAttackComing ? AppearTime : -DryTime), 0, MaxInk);
        thorns.Active = ink > 0;
        if (ink == 0) return;
        (Object.Position2D, Object.Scale) = (origin, Vector2.One); // cancels the movement and the mirroring of the hero
        int count = thorns.Children.Count;
        for (int i = 0; i < count; i++)
        {
            float risen = Math.Clamp((count * (1 - beatLeft / StartFraction) - i) / RiseFraction, 0, 1), progress = i / (count - 1f);
            float size = float.Lerp(smallest, 1, progress * progress);
            thorns.Children[i].LocalScale = new(-side * size, risen * size);
            thorns.Children[i].Get<Sprite>()!.Alpha = Math.Min(ink, 1);
        }
    }

    /// <summary>
    /// Updates the time until this attack. Returns false if it is too early for thorns, or if those of another attack have to
    /// fade first.
    /// </summary>
    bool trackAttack(StatusBar attack, Hero hero, GamePlay game)
    {
        float beatsLeft = attack.secondsLeft / game.metronome.getRoundTime(), attackSide = MathF.CopySign(1, attack.Object.Position2D.X - heroFeet.X);
        if (beatsLeft > StartFraction || ink > 0 && (beatsLeft > beatLeft || attackSide != side)) return false;
        beatLeft = beatsLeft;
        if (ink == 0) placeThorns(attackSide, hero.Object.Scale.X * attackSide < 0 ? SashLength : 0);
        return true;
    }

    /// <summary>Places the thorns on ground or water. Those with neither below them are hidden.</summary>
    void placeThorns(float attackSide, float distance)
    {
        (Object.Position2D, Object.Scale, side) = (origin = heroFeet, Vector2.One, attackSide);
        var water = GamePlay.instance!.levelManager.CurrentLevelData?.Object.GetInChildren<Water>();
        for (int i = 0; i < thorns.Children.Count; i++)
        {
            var (thorn, position) = (thorns.Children[i], heroFeet + new Vector2(side * (distance + thornDistances[i]), 0));
            thorn.Active = TerrainBlockManager.blockBelow(
                position + new Vector2(0, GroundSearchHeight), 2 * GroundSearchHeight, out var ground) is not null;
            if (!thorn.Active && water is { Object.Position2D.Y: var surface } && heroFeet.Y - surface is > 0 and < GroundSearchHeight)
                (thorn.Active, ground.Y) = (true, surface);
            thorn.Position2D = ground - new Vector2(0, RootDepth);
        }
    }

    /// <summary>Returns true while a thrown weapon from the attacker's side still comes closer.</summary>
    bool isWeaponApproaching(GamePlay game)
    {
        float lastDistance = weaponDistance;
        var offset = game.enemyWeaponManager.VectorToNearest(origin);
        weaponDistance = offset.Length();
        return weaponDistance < lastDistance && offset.X * side > 0;
    }
}
