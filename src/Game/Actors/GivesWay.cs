namespace Vorlane;

/// <summary>Makes a sword that nobody holds paler while the hero is close, so that it doesn't cover her.</summary>
public sealed class GivesWay : Component
{
    // Speed of the change: at 1 it takes a second.
    const float Pace = 4;

    // How much of the air's colour covers the sword when it is palest, from 0 to 1.
    const float Palest = .3f;

    // Distances from the hero's centre, in world units: the sword is palest within the first, and unchanged beyond the second.
    const float Near = .9f, Far = 2.6f;

    [Authored] readonly Sprite look = null!;

    float degree;

    /// <summary>Restores the sword's normal colour.</summary>
    protected override void OnDisabled() => show(0);

    /// <summary>Changes the paleness gradually, depending on the distance to the hero.</summary>
    protected override void Animate()
    {
        float step = Pace * Time.Delta, next = Math.Clamp(aimed, degree - step, degree + step);
        if (next != degree) show(next);
    }

    // The paleness to change to, from 0 to 1.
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
        look.Fill = App.Current.Shared<RigLibrary>().Air.Below.WithAlpha(Palest * degree);
    }
}
