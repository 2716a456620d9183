namespace Vorlane;

/// When the next blow will land, and from where it comes: thorns of ink break out of the ground one after the other, from there to her feet,
/// and the blow is the next in their rhythm. Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowSign : Component
{
    const float ComeTime = .1f, DryTime = .4f;

    /// How wet they are at most; below 1 they fade. So they stay for a moment more, in which what is thrown leaves the hand.
    const float Wettest = 1.4f;

    /// How much of the beat is left when the first one comes, and how much of the time until the next it takes to rise.
    const float Begin = .7f, Quick = .3f;

    /// They lean to the right. Each is laid out as far away as it will stand from her.
    [Authored] readonly SceneObject thorns = null!;

    /// How near to her nobody is shown any more, in units.
    [Authored] readonly float nearest = 8;

    /// How large the first one is, as a part of the last.
    [Authored] readonly float smallest = .4f;

    /// How far above her feet and below them ground is looked for.
    const float Reach = 2;

    /// How far before her feet they end, and how far behind her back, beyond the end of her sash: red would lie on red.
    const float Nearer = .28f, Sash = 2;

    /// How far from her each thorn stands, in units.
    float[] stands = [];

    /// How wet they are; fully seen from 1 on.
    float shown;

    /// The part of a beat that is left until the blow.
    float rest;

    /// Where her feet are now, and where they were when the first one came: if she leaves they dry where they stand.
    Vector2 feet, place;

    /// Where the blow comes from: 1 is to her right.
    float side;

    /// How far from her the nearest weapon is.
    float distance;

    protected override void Wake() => stands = [.. thorns.Children.Select(static thorn => thorn.LocalPosition.X)];

    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { } hero } game) return;
        bool waits = feet == hero.getFootPos() && hero.fsm?.isInState<HeroFSM.DeadState>() == false;
        feet = hero.getFootPos();
        bool isComing = waits && (StatusBar.First(nearest) is { } blow ? runsOn(blow, hero, game) : shown > 0 && comesNearer(game));
        shown = Math.Clamp(shown + Time.Delta / (isComing ? ComeTime : -DryTime), 0, Wettest);
        thorns.Active = shown > 0;
        if (shown == 0) return;
        (Object.Position2D, Object.Scale) = (place, Vector2.One); // she may turn
        int count = thorns.Children.Count;
        for (int i = 0; i < count; i++)
        {
            float risen = Math.Clamp((count * (1 - rest / Begin) - i) / Quick, 0, 1), near = i / (count - 1f);
            float size = float.Lerp(smallest, 1, near * near);
            thorns.Children[i].LocalScale = new(-side * size, risen * size);
            thorns.Children[i].Get<Sprite>()!.Alpha = Math.Min(shown, 1);
        }
    }

    /// What was shown of another blow dries first.
    bool runsOn(StatusBar blow, Hero hero, GamePlay game)
    {
        float left = blow.secondsLeft / game.metronome.getRoundTime(), from = MathF.CopySign(1, blow.Object.Position2D.X - feet.X);
        if (left > Begin || shown > 0 && (left > rest || from != side)) return false;
        rest = left;
        if (shown == 0) begin(from, hero.Object.Scale.X * from < 0 ? Sash : 0);
        return true;
    }

    /// Where neither ground is nor water, none comes.
    void begin(float from, float away)
    {
        (Object.Position2D, Object.Scale, side) = (place = feet, Vector2.One, from);
        var water = GamePlay.instance!.levelManager.CurrentLevelData?.Object.GetInChildren<Water>();
        for (int i = 0; i < thorns.Children.Count; i++)
        {
            var (thorn, at) = (thorns.Children[i], feet + new Vector2(side * (away + stands[i]), 0));
            thorn.Active = TerrainBlockManager.blockBelow(at + new Vector2(0, Reach), 2 * Reach, out var ground) is not null;
            if (!thorn.Active && water is { Object.Position2D.Y: var surface } && feet.Y - surface is > 0 and < Reach)
                (thorn.Active, ground.Y) = (true, surface);
            thorn.Position2D = ground - new Vector2(0, Nearer);
        }
    }

    /// Something that was thrown from there is still on its way.
    bool comesNearer(GamePlay game)
    {
        float before = distance;
        var way = game.enemyWeaponManager.WayFrom(place);
        distance = way.Length();
        return distance < before && way.X * side > 0;
    }
}
