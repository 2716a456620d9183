namespace Vorlane;

/// When the next blow will land, and from where it comes: thorns of ink break out of the ground one after the other, from there to her feet,
/// and the blow is the next in their rhythm. Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowSign : Component
{
    const float AppearTime = .1f, DryTime = .4f;

    /// How wet they are at most; below 1 they fade. So they stay for a moment more, in which what is thrown leaves the hand.
    const float MaxInk = 1.4f;

    /// How much of the beat is left when the first one comes, and how much of the time until the next it takes to rise.
    const float StartFraction = .7f, RiseFraction = .3f;

    /// They lean to the right. Each is laid out as far away as it will stand from her.
    [Authored] readonly SceneObject thorns = null!;

    /// How near to her nobody is shown any more, in units.
    [Authored] readonly float nearest = 8;

    /// How large the first one is, as a part of the last.
    [Authored] readonly float smallest = .4f;

    /// How far above her feet and below them ground is looked for.
    const float GroundSearchHeight = 2;

    /// How far before her feet they end, and how far behind her back, beyond the end of her sash: red would lie on red.
    const float RootDepth = .28f, SashLength = 2;

    /// How far from her each thorn stands, in units.
    float[] thornDistances = [];

    /// How wet they are; fully seen from 1 on.
    float ink;

    /// The part of a beat that is left until the blow.
    float beatLeft;

    /// Where her feet are now, and where they were when the first one came: if she leaves they dry where they stand.
    Vector2 heroFeet, origin;

    /// Where the blow comes from: 1 is to her right.
    float side;

    /// How far from her the nearest weapon is.
    float weaponDistance;

    protected override void Wake() => thornDistances = [.. thorns.Children.Select(static thorn => thorn.LocalPosition.X)];

    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { } hero } game) return;
        bool isStandingStill = heroFeet == hero.getFootPos() && hero.fsm?.isInState<HeroFSM.DeadState>() == false;
        heroFeet = hero.getFootPos();
        bool isAttackComing = isStandingStill && (StatusBar.First(nearest) is { } attack ? trackAttack(attack, hero, game) : ink > 0 && isWeaponApproaching(game));
        ink = Math.Clamp(ink + Time.Delta / (isAttackComing ? AppearTime : -DryTime), 0, MaxInk);
        thorns.Active = ink > 0;
        if (ink == 0) return;
        (Object.Position2D, Object.Scale) = (origin, Vector2.One); // she may turn
        int count = thorns.Children.Count;
        for (int i = 0; i < count; i++)
        {
            float risen = Math.Clamp((count * (1 - beatLeft / StartFraction) - i) / RiseFraction, 0, 1), progress = i / (count - 1f);
            float size = float.Lerp(smallest, 1, progress * progress);
            thorns.Children[i].LocalScale = new(-side * size, risen * size);
            thorns.Children[i].Get<Sprite>()!.Alpha = Math.Min(ink, 1);
        }
    }

    /// What was shown of another blow dries first.
    bool trackAttack(StatusBar attack, Hero hero, GamePlay game)
    {
        float beatsLeft = attack.secondsLeft / game.metronome.getRoundTime(), attackSide = MathF.CopySign(1, attack.Object.Position2D.X - heroFeet.X);
        if (beatsLeft > StartFraction || ink > 0 && (beatsLeft > beatLeft || attackSide != side)) return false;
        beatLeft = beatsLeft;
        if (ink == 0) placeThorns(attackSide, hero.Object.Scale.X * attackSide < 0 ? SashLength : 0);
        return true;
    }

    /// Where neither ground is nor water, none comes.
    void placeThorns(float attackSide, float distance)
    {
        (Object.Position2D, Object.Scale, side) = (origin = heroFeet, Vector2.One, attackSide);
        var water = GamePlay.instance!.levelManager.CurrentLevelData?.Object.GetInChildren<Water>();
        for (int i = 0; i < thorns.Children.Count; i++)
        {
            var (thorn, position) = (thorns.Children[i], heroFeet + new Vector2(side * (distance + thornDistances[i]), 0));
            thorn.Active = TerrainBlockManager.blockBelow(position + new Vector2(0, GroundSearchHeight), 2 * GroundSearchHeight, out var ground) is not null;
            if (!thorn.Active && water is { Object.Position2D.Y: var surface } && heroFeet.Y - surface is > 0 and < GroundSearchHeight)
                (thorn.Active, ground.Y) = (true, surface);
            thorn.Position2D = ground - new Vector2(0, RootDepth);
        }
    }

    /// Something that was thrown from there is still on its way.
    bool isWeaponApproaching(GamePlay game)
    {
        float lastDistance = weaponDistance;
        var offset = game.enemyWeaponManager.WayFrom(origin);
        weaponDistance = offset.Length();
        return weaponDistance < lastDistance && offset.X * side > 0;
    }
}
