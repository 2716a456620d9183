namespace Vorlane;

/// Where the next blow will land: strokes of red close round the place, and a wash runs in from the side of whoever strikes and fills it until then.
/// Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowWash : Component
{
    const float SoakTime = .3f, DryTime = .6f;

    [Authored] readonly Line wash = null!;
    [Authored] readonly Sprite strokes = null!;

    /// So much wider than the place they begin.
    [Authored] readonly float widest = 1.45f;

    /// Units from her: nobody nearer than this is shown, and so far the wash reaches towards him, and beyond her.
    [Authored] readonly float nearest = 8, towards = 8, beyond = 3.2f;

    /// From 0 to 1: how far it has soaked in.
    float shown;
    Vector2 feet;

    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { hasInit: true } hero } game) return;
        bool runs = feet != hero.getFootPos();
        feet = hero.getFootPos();
        var blow = runs ? null : StatusBar.First(nearest);
        float rest = blow is null ? 0 : Math.Min(blow.secondsLeft / game.metronome.getRoundTime(), 1);
        if (blow is not null) lay(hero, blow.Object.Place);
        shown = Math.Clamp(shown + Time.Delta / (blow is not null ? SoakTime : -DryTime), 0, 1);
        wash.Object.Active = strokes.Object.Active = shown > 0;
        wash.Alpha = strokes.Alpha = shown;
        wash.Values.Set("full", 1 - rest);
        strokes.Object.LocalScale = new(1 + (widest - 1) * rest);
    }

    /// Along the ground, or through the air where she has none below her.
    void lay(Hero hero, Vector2 from)
    {
        bool stands = TerrainBlockManager.blockBelow(feet + Vector2.UnitY, 2, out var place) is not null;
        if (!stands) place = hero.getAimPos().AsVector2();
        var way = stands ? new(MathF.CopySign(1, from.X - place.X), 0) : Vector2.Normalize(from - place);
        wash.SetPoints(place + towards * way, place - beyond * way);
        strokes.Object.Place = place;
    }
}
