namespace Vorlane;

/// The burst of a burning sword. Enemies whom it reaches burn on.
public sealed class ExplodeFire : Blast
{
    const float Delay = .1f, Duration = .7f;

    protected override IEnumerator<Wait> CoBurst()
    {
        yield return Wait.Seconds(Delay);
        touches(true);
        yield return Wait.Seconds(Duration);
        dispose();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        ExplodeVFX.SetAlight(other);
    }
}
