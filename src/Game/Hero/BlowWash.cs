namespace Vorlane;

/// Where the next blow will land: strokes of red close round the place, and a wash runs in from the side of whoever strikes and fills it until then.
/// Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowWash : Component
{
    const float SoakTime = .3f, DryTime = .6f;

    /// It dries only after a moment, in which what is thrown leaves the hand.
    const float Wettest = 1.25f;

    [Authored] readonly Line wash = null!;
    [Authored] readonly Sprite strokes = null!;

    /// So much wider than the place they begin.
    [Authored] readonly float widest = 1.45f;

    /// Units from her: nobody nearer than this is shown, and so far the wash reaches towards him, and beyond her.
    [Authored] readonly float nearest = 8, towards = 8, beyond = 3.2f;

    /// Paler by this much until the last part of the beat, so that her feet and her sash stand out from it.
    [Authored] readonly float paler = .35f, lastPart = .15f;

    /// How far it has soaked in: seen from 0 to 1.
    float shown;
    Vector2 feet;

    /// From the place to the nearest weapon.
    float distance;

    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { hasInit: true } hero } game) return;
        bool runs = feet != hero.getFootPos();
        feet = hero.getFootPos();
        var blow = runs ? null : StatusBar.First(nearest);
        float rest = blow is null ? 0 : Math.Min(blow.secondsLeft / game.metronome.getRoundTime(), 1);
        if (blow is not null) lay(hero, blow.Object.Place);
        shown = Math.Clamp(shown + Time.Delta / (blow is not null || !runs && shown > 0 && comesNearer(game) ? SoakTime : -DryTime), 0, Wettest);
        wash.Object.Active = strokes.Object.Active = shown > 0;
        wash.Alpha = strokes.Alpha = Math.Min(shown, 1) * (1 - paler * Math.Min(rest / lastPart, 1));
        wash.Values.Set("full", 1 - rest);
        strokes.Object.LocalScale = new(1 + (widest - 1) * rest);
    }

    /// Something that was thrown is still on its way.
    bool comesNearer(GamePlay game)
    {
        float before = distance;
        distance = game.enemyWeaponManager.DistanceFrom(strokes.Object.Place);
        return distance < before;
    }

    /// Along the ground, or through the air where she has none below her.
    void lay(Hero hero, Vector2 from)
    {
        bool stands = TerrainBlockManager.blockBelow(feet + Vector2.UnitY, 2, out var place) is not null;
        if (!stands) place = hero.getAimPos().AsVector2();
        var way = stands ? new(MathF.CopySign(1, from.X - place.X), 0) : Vector2.Normalize(from - place);
        wash.SetPoints(place + towards * way, place - beyond * way);
        wash.Values.Set("beyond", beyond);
        strokes.Object.Place = place;
    }
}
