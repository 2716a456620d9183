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

    /// From the side they come at least so steeply, or the lowest would lie on what stands in the ground. Somebody who stands so near to them would
    /// seem to wear them: then they lie above him.
    [Authored] readonly Vector2 slanting = new(.7f, .71f), steep = new(.41f, .91f);
    [Authored] readonly float room = 4;

    /// What comes from further below is shown there.
    const float Below = -.4f;

    /// How fast they give way, as a part of the difference in each frame.
    const float Yield = .15f;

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
        if (blow is not null)
        {
            var way = clearOfBodies(Vector2.Normalize(blow.Object.Place - Object.Place), game);
            Object.Right = shown > 0 ? Vector2.Lerp(Object.Right, way, Yield) : way;
        }
        bool isComing = blow is not null || waits && shown > 0 && comesNearer(game);
        shown = Math.Clamp(shown + Time.Delta / (isComing ? ComeTime : -DryTime), 0, Wettest);
        sign.Object.Active = shown > 0;
        sign.Alpha = Math.Min(shown, 1);
        Object.LocalScale = new(1 + (widest - 1) * rest);
    }

    Vector2 clearOfBodies(Vector2 way, GamePlay game)
    {
        if (way.Y < Below) return way;
        way = atLeast(slanting, way);
        var place = Object.Place + Vector2.Distance(Object.Place, sign.Object.Place) * way;
        var enemies = game.enemyManager.getEnemySet();
        for (int i = 0; i < enemies.Count; i++)
            if (Vector2.Distance(enemies[i].getAimPos().AsVector2(), place) < room) return atLeast(steep, way);
        return way;
    }

    static Vector2 atLeast(Vector2 least, Vector2 way) => way.Y > least.Y ? way : least with { X = MathF.CopySign(least.X, way.X) };

    /// Something that was thrown is still on its way.
    bool comesNearer(GamePlay game)
    {
        float before = distance;
        distance = game.enemyWeaponManager.DistanceFrom(Object.Place);
        return distance < before;
    }
}
