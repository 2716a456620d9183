namespace Vorlane;

/// Where the next blow will land: three red strokes beside her close in on her until then.
/// Of who stands beside her it shows nothing: his pose says it all.
public sealed class BlowSign : Component
{
    const float ComeTime = .3f, DryTime = .6f;

    /// It dries only after a moment, in which what is thrown leaves the hand.
    const float Wettest = 1.25f;

    [Authored] readonly Sprite sign = null!;

    /// So much wider than at the blow it begins.
    [Authored] readonly float widest = 1.45f;

    /// Units from her: nobody nearer than this is shown.
    [Authored] readonly float nearest = 8;

    /// How far it has come: seen from 0 to 1.
    float shown;
    Vector2 feet;

    /// From her to the nearest weapon.
    float distance;

    protected override void LateUpdate()
    {
        if (GamePlay.instance is not { hero: { } hero } game) return;
        bool waits = feet == hero.getFootPos() && hero.fsm?.isInState<HeroFSM.DeadState>() == false;
        feet = hero.getFootPos();
        var blow = waits ? StatusBar.First(nearest) : null;
        float rest = blow is null ? 0 : Math.Min(blow.secondsLeft / game.metronome.getRoundTime(), 1);
        Object.Place = hero.getAimPos().AsVector2();
        if (blow is not null) Object.Right = blow.Object.Place - Object.Place;
        bool isComing = blow is not null || waits && shown > 0 && comesNearer(game);
        shown = Math.Clamp(shown + Time.Delta / (isComing ? ComeTime : -DryTime), 0, Wettest);
        sign.Object.Active = shown > 0;
        sign.Alpha = Math.Min(shown, 1);
        Object.LocalScale = new(1 + (widest - 1) * rest);
    }

    /// Something that was thrown is still on its way.
    bool comesNearer(GamePlay game)
    {
        float before = distance;
        distance = game.enemyWeaponManager.DistanceFrom(Object.Place);
        return distance < before;
    }
}
