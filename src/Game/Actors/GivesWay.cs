namespace Vorlane;

/// Close to the hero a sword that nobody holds is paler, so that it doesn't lie over her.
public sealed class GivesWay : Component
{
    /// How fast it changes: 1 takes a second.
    const float Pace = 4;

    /// How much air lies over it then.
    const float Palest = .3f;

    /// How far from her middle the change is complete, and where it begins, in world units.
    const float Near = .9f, Far = 2.6f;

    [Authored] readonly Sprite look = null!;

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
            if (GamePlay.instance?.hero is not { hasInit: true } hero) return 0;
            if (Object.GetInParents<Sword>() is not { hasInit: true, CurHolder: Sword.Holder.None }) return 0;
            return 1 - Noise.SmoothStep(Near, Far, Vector2.Distance(hero.getAimPos().AsVector2(), look.Object.Position2D));
        }
    }

    void show(float degree)
    {
        this.degree = degree;
        look.Fill = App.Current.Shared<Rigs>().Air.Below.WithAlpha(Palest * degree);
    }
}
