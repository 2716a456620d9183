namespace Vorlane;

/// When the next blow will land, and from where it comes: red ink runs over the ground from there, and has reached her feet by then.
/// Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowSign : Component
{
    const float ComeTime = .3f, DryTime = .6f;

    /// It dries only after a moment, in which what is thrown leaves the hand.
    const float Wettest = 1.25f;

    [Authored] readonly Sprite sign = null!;

    /// Units from her: nobody nearer than this is shown.
    [Authored] readonly float nearest = 8;

    /// Units from her: where the ink comes from, and where its head is a beat before the blow and when it lands.
    [Authored] readonly float source = 9.5f, first = 6.5f, last = 1.2f;

    /// How far above her feet and below them ground is looked for.
    const float Reach = 2;

    /// The ink runs on this side of her feet, or it would merge with the end of her sash.
    const float Nearer = .28f;

    /// How far it has come: seen from 0 to 1.
    float shown;

    /// Of the beat, until the blow.
    float rest;
    Vector2 feet;

    /// Where it runs to, and the way there backwards: when she leaves it dries where it lies.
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
        float head = float.Lerp(last, first, rest);
        sign.Object.LocalPosition = new((source + head) / 2, 0, 0);
        float grown = (source - head) / sign.Picture.Painted.Size.X;
        sign.Object.LocalScale = new(grown, MathF.Sqrt(grown));
    }

    /// What was shown of another blow dries first.
    bool runsOn(StatusBar blow, Hero hero, GamePlay game)
    {
        float left = Math.Min(blow.secondsLeft / game.metronome.getRoundTime(), 1);
        var her = hero.getAimPos().AsVector2();
        var way = blow.Object.Place - her;
        if (shown > 0 && (left > rest || Vector2.Dot(way, run.Back) < 0)) return false;
        rest = left;
        if (shown == 0) begin(her, way);
        return true;
    }

    /// Where no ground is, it runs through the air.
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
