namespace Vorlane;

/// Where the next blow will land: the ground below her is washed with red, drawn out towards whoever strikes. It fills until then, and dries up.
/// Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowWash : Component
{
    const float SoakTime = .3f, DryTime = .6f;

    [Authored(Main = true)] readonly Line line = null!;

    /// Units from her: nobody nearer than this is shown, and so far the wash reaches towards him, and beyond her.
    [Authored] readonly float nearest = 8, towards = 8, beyond = 3.2f;

    /// From 0 to 1: how far it has soaked in, and how near the blow is.
    float shown, full;
    Vector2 feet;

    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { hasInit: true } hero } game) return;
        bool runs = feet != hero.getFootPos();
        feet = hero.getFootPos();
        var blow = runs ? null : StatusBar.First(nearest);
        full = blow is null ? 1 : 1 - blow.secondsLeft / game.metronome.getRoundTime();
        if (blow is not null) lay(hero, blow.Object.Place);
        shown = Math.Clamp(shown + Time.Delta / (blow is not null ? SoakTime : -DryTime), 0, 1);
        line.Object.Active = shown > 0;
        line.Alpha = shown;
        line.Values.Set("full", full);
    }

    /// Along the ground, or through the air where she has none below her.
    void lay(Hero hero, Vector2 from)
    {
        bool stands = TerrainBlockManager.blockBelow(feet + Vector2.UnitY, 2, out var place) is not null;
        if (!stands) place = hero.getAimPos().AsVector2();
        var way = stands ? new(MathF.CopySign(1, from.X - place.X), 0) : Vector2.Normalize(from - place);
        line.SetPoints(place + towards * way, place - beyond * way);
    }
}
