namespace Vorlane;

/// Close to the hero only she has many tones: an enemy is one dark shape with a mask there, and a sword that nobody holds is paler.
public sealed class GivesWay : Component
{
    /// Part of the change in a second.
    const float Pace = 4;

    /// So much air then lies over a sword.
    const float Palest = .3f;

    /// From her middle to his, in world units: the change is complete up to the one, and begins at the other.
    [Authored] readonly float near = 5, far = 6.5f;

    [Authored] readonly Figure? figure;
    [Authored] readonly Sprite? look; // of a sword

    float degree;

    protected override void OnDisabled() => show(0);

    protected override void Animate()
    {
        float step = Pace * Time.Delta, next = Math.Clamp(aimed, degree - step, degree + step);
        if (next != degree) show(next);
    }

    float aimed
    {
        get
        {
            if (GamePlay.instance?.hero is not { hasInit: true } hero || Object.GetAbove<BaseActor>() is not { hasInit: true } actor) return 0;
            if (actor is Sword { CurHolder: not Sword.Holder.None }) return 0;
            var place = look?.Object.Place ?? actor.getAimPos().AsVector2();
            return 1 - Noise.SmoothStep(near, far, Vector2.Distance(hero.getAimPos().AsVector2(), place));
        }
    }

    void show(float degree)
    {
        this.degree = degree;
        if (look is null) figure!.Calm = degree;
        else look.Fill = App.Current.Shared<Rigs>().Air.Below.WithAlpha(Palest * degree);
    }
}
