namespace Vorlane;

/// When the next blow will land, and from where it comes: thorns of ink break out of the ground one after the other, from there to her feet,
/// and the blow is the next in their rhythm. Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowSign : Component
{
    const float ComeTime = .1f, DryTime = .6f;

    /// They dry only after a moment, in which what is thrown leaves the hand.
    const float Wettest = 1.25f;

    /// So many stand side by side in the picture. When the first one comes, so much of the beat is left; and each is there in so much of the
    /// time until the next.
    const float Thorns = 5, Begin = .7f, Quick = .3f;

    [Authored] readonly Sprite sign = null!;

    /// Units from her: nobody nearer than this is shown.
    [Authored] readonly float nearest = 8;

    /// Units from her: where they come from, and where the last one ends.
    [Authored] readonly float source = 11, last = 1.2f;

    /// How far above her feet and below them ground is looked for.
    const float Reach = 2;

    /// They stand on this side of her feet, clear of the end of her sash.
    const float Nearer = .28f;

    /// Seen from 0 to 1.
    float shown;

    /// Of the beat, until the blow.
    float rest;
    Vector2 feet;

    /// Where they run to, and the way there backwards: when she leaves they dry where they stand.
    (Vector2 To, Vector2 Back) run;

    /// From her to the nearest weapon.
    float distance;

    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { } hero } game) return;
        bool waits = feet == hero.getFootPos() && hero.fsm?.isInState<HeroFSM.DeadState>() == false;
        feet = hero.getFootPos();
        bool isComing = waits && (StatusBar.First(nearest) is { } blow ? runsOn(blow, hero, game) : shown > 0 && comesNearer(game));
        shown = Math.Clamp(shown + Time.Delta / (isComing ? ComeTime : -DryTime), 0, Wettest);
        sign.Object.Active = shown > 0;
        if (shown == 0) return;
        (Object.Place, Object.Right) = run;
        sign.Alpha = Math.Min(shown, 1);
        float painted = sign.Picture.Painted.Size.X;
        sign.Object.LocalPosition = new((source + last) / 2, 0, 0);
        sign.Object.LocalScale = new Vector2(-1, run.Back.X < 0 ? -1 : 1) * ((source - last) / painted);
        float come = Thorns * (1 - rest / Begin), whole = MathF.Floor(come);
        sign.SeenTo = painted * ((whole + Math.Min((come - whole) / Quick, 1)) / Thorns - .5f);
    }

    /// What was shown of another blow dries first.
    bool runsOn(StatusBar blow, Hero hero, GamePlay game)
    {
        float left = Math.Min(blow.secondsLeft / game.metronome.getRoundTime(), 1);
        var her = hero.getAimPos().AsVector2();
        var way = blow.Object.Place - her;
        if (left > Begin || shown > 0 && (left > rest || Vector2.Dot(way, run.Back) < 0)) return false;
        rest = left;
        if (shown == 0) begin(her, way);
        return true;
    }

    /// Where no ground is, they run through the air.
    void begin(Vector2 her, Vector2 way)
    {
        bool lies = hasGround(feet, out var here) & hasGround(feet with { X = feet.X + MathF.CopySign(source, way.X) }, out var there);
        run = lies ? (here - new Vector2(0, Nearer), there - here) : (her, way);
    }

    static bool hasGround(Vector2 place, out Vector2 ground) =>
        TerrainBlockManager.blockBelow(place + new Vector2(0, Reach), 2 * Reach, out ground) is not null;

    /// Something that was thrown from there is still on its way.
    bool comesNearer(GamePlay game)
    {
        float before = distance;
        var way = game.enemyWeaponManager.WayFrom(run.To);
        distance = way.Length();
        return distance < before && Vector2.Dot(way, run.Back) > 0;
    }
}
